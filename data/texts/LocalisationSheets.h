#pragma once

#include "data/texts/LocalisationDataStorageNode.h"

namespace Corvane {

// The sheets of texts. If both tables have a sheet of the same name, the game's texts replace those of the
// template.
#define LOCALISATION_SHEET(Class, sheet)                          \
    class Class : public LocalisationDataStorageNode {            \
    private:                                                      \
        FIELDS(LocalisationDataStorageNode)                       \
        static void marks(Engine::Marks& on) { on.Sheet(sheet); } \
    }

LOCALISATION_SHEET(LocalisationGdpr, "GDPR");
LOCALISATION_SHEET(LocalisationIdle, "Idle");
LOCALISATION_SHEET(LocalisationItems, "Items");
LOCALISATION_SHEET(LocalisationLoading, "Loading");
LOCALISATION_SHEET(LocalisationLocalNotifications, "Notifications");
LOCALISATION_SHEET(LocalisationOrnaments, "Ornaments");
LOCALISATION_SHEET(LocalisationStations, "Stations");
LOCALISATION_SHEET(LocalisationTemplate, "Template");
LOCALISATION_SHEET(LocalisationWorlds, "Worlds");
LOCALISATION_SHEET(LocalisationZones, "Zones");

#undef LOCALISATION_SHEET

}  // namespace Corvane
