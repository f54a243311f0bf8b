/*
 * Shows the loading text in the player's language and switches to an error panel when the game
 * cannot start. Created hides that panel; BootError shows it and translates its texts only then.
 * Parts that are not set are skipped.
 */
#include "idle/start/LogoSplash.h"

#include "core/text/Locale.h"
#include "engine/base/Text.h"
#include "engine/canvas/Label.h"
#include "engine/controls/Button.h"
#include "engine/objects/SceneObject.h"

#include <algorithm>

namespace Template {

// Keeps the authored text when there is no translation.
void LogoSplash::Translate(const Ref<Label>& label, const std::vector<Translation>& translations) {
    const std::string language = Locale::Language();
    const auto found = std::ranges::find_if(translations, [&](const Translation& translation) {
        // Only the authored code is lowered, so "EN" matches when Locale reports "en".
        return LowerAscii(translation.language) == language;
    });
    if (label && found != translations.end())
        label->SetText(found->text);
}

void LogoSplash::Created() {
    EngineBehaviour::Created();
    Translate(loadingText, loadingTextLocalisation);
    if (bootError)
        bootError->SetActive(false);
}

void LogoSplash::SetVersionText(const std::string& text) {
    if (versionText)
        versionText->SetText(text);
}

void LogoSplash::BootError(std::function<void()> onButtonPressed) {
    if (bootError)
        bootError->SetActive(true);
    Translate(bootErrorText, bootErrorLocalisation);
    // Without a button the callback is dropped.
    if (!bootErrorButton)
        return;
    Translate(bootErrorButtonText, bootErrorButtonLocalisation);
    // The callback may be empty, and calling an empty std::function would throw, hence the check
    // inside.
    bootErrorButton->Clicked().Add([action = std::move(onButtonPressed)] {
        if (action)
            action();
    });
}

}  // namespace Template
