#pragma once

#include "engine/canvas/layout/LayoutElement.h"
#include "engine/controls/Button.h"
#include "engine/controls/Toggle.h"
#include "idle/reports/ReportEntry.h"

#include <string>
#include <vector>

namespace Template {

// The authored parts of two developer screens. No code fills them in this build.

class DebugProfileReport : public EngineBehaviour {
    FIELDS(EngineBehaviour, m_BusySprite, m_ReportEntryBGColor, m_ReportList, m_ReportListSpacer,
           m_ReportEntryPrefab, m_TabTitles, m_Tabs, m_TabsGroup, m_ScrollView, m_ReportInfoRichText)

    Ref<SceneObject> m_BusySprite;
    Colour m_ReportEntryBGColor{0.0f, 0.0f, 0.0f, 0.0f};
    Ref<Transform> m_ReportList, m_ReportListSpacer;
    Ref<ReportEntry> m_ReportEntryPrefab;
    std::vector<std::string> m_TabTitles{"TEXTURES", "MATERIALS", "MESHES", "MISSING"};
    std::vector<Ref<Image>> m_Tabs;
    Ref<SceneObject> m_TabsGroup, m_ScrollView;
    Ref<Label> m_ReportInfoRichText;
};

class DebugConsoleStreamer : public EngineBehaviour {
    FIELDS(EngineBehaviour, m_ConsoleWindow, m_ConsoleIcons, m_ScrollContent, m_ReportListSpacer,
           m_ReportEntryPrefab, m_ReportEntryBGColor, m_PopupDialog, m_PopupRichText, m_ContentSizeFitter,
           m_EncapsulatingLayoutElement, m_ToggleLabelFormat, m_ToggleLogs, m_ToggleLogsLabel,
           m_ToggleWarnings, m_ToggleWarningsLabel, m_ToggleErrors, m_ToggleErrorsLabel, m_ClearButton)

    Ref<SceneObject> m_ConsoleWindow;
    std::vector<Ref<Sprite>> m_ConsoleIcons;
    Ref<Transform> m_ScrollContent, m_ReportListSpacer;
    Ref<ReportEntry> m_ReportEntryPrefab;
    Colour m_ReportEntryBGColor{0.0f, 0.0f, 1.0f, 1.0f};
    Ref<SceneObject> m_PopupDialog;
    Ref<Label> m_PopupRichText;
    Ref<ContentFitter> m_ContentSizeFitter;
    Ref<LayoutElement> m_EncapsulatingLayoutElement;
    std::string m_ToggleLabelFormat = "<size=40><sprite index={0}></size>{1}";
    Ref<Toggle> m_ToggleLogs, m_ToggleWarnings, m_ToggleErrors;
    Ref<Label> m_ToggleLogsLabel, m_ToggleWarningsLabel, m_ToggleErrorsLabel;
    Ref<Button> m_ClearButton;
};

}  // namespace Template
