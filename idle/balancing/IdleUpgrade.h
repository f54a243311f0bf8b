/*
 * Names the upgrades that menu buttons, tab items and hard-currency items refer to, and repeats
 * the names in a macro.
 */
#pragma once

#include "engine/classes/Enumeration.h"

namespace Template {

// Everything that the player can upgrade. The names are part of the stored keys.
enum class IdleUpgrade {
    // As the zero value, this is also what the upgrade getters of the hard-currency item write
    // when they return false, so it does not prove that an upgrade was set.
    InputRate,
    InputCapacity1,
    InputCapacity2,
    Product,
    ProcessingRate,
    ProcessingCapacity1,
    ProcessingCapacity2,
    OutputRate,
    OutputCapacity1,
    OutputCapacity2,
    DeliveryRate,
    DeliveryCapacity1,
    DeliveryCapacity2,
    CraneRate,
    CarParkCapacity,
    WarehouseCapacity1,
    WarehouseCapacity2,
    ExtractionRate1,
    ExtractorModifiers,
    OrdersRate,
    OffersRate,
    BreakerCapacity,
    ExtractorCapacity,
    WorkshopQueueCapacity,
};
// A new enumerator must be added here as well as above.
ENUMERATION(IdleUpgrade, InputRate, InputCapacity1, InputCapacity2, Product, ProcessingRate,
            ProcessingCapacity1, ProcessingCapacity2, OutputRate, OutputCapacity1, OutputCapacity2,
            DeliveryRate, DeliveryCapacity1, DeliveryCapacity2, CraneRate, CarParkCapacity,
            WarehouseCapacity1, WarehouseCapacity2, ExtractionRate1, ExtractorModifiers, OrdersRate,
            OffersRate, BreakerCapacity, ExtractorCapacity, WorkshopQueueCapacity)

}  // namespace Template
