#pragma once

#include "core/EngineBehaviour.h"

#include <functional>
#include <string>
#include <vector>

namespace Engine {
class Button;
class Label;
}  // namespace Engine

namespace Template {

// Covers the screen until the game is ready, and reports when it cannot start. It appears before any texts
// are loaded, so it contains its own translations.
class LogoSplash : public EngineBehaviour {
public:
    struct Translation {
        std::string language;  // "en"
        std::string text;
        RECORD(language, text)
    };

    void SetVersionText(const std::string& text);
    void BootError(std::function<void()> onButtonPressed);

protected:
    void Created() override;

private:
    FIELDS(EngineBehaviour, loadingText, versionText, loadingTextLocalisation, bootError, bootErrorButton,
           bootErrorText, bootErrorButtonText, bootErrorLocalisation, bootErrorButtonLocalisation)
    static void Translate(const Ref<Label>& label, const std::vector<Translation>& translations);

    Ref<Label> loadingText, versionText;
    std::vector<Translation> loadingTextLocalisation;
    Ref<SceneObject> bootError;
    Ref<Button> bootErrorButton;
    Ref<Label> bootErrorText, bootErrorButtonText;
    std::vector<Translation> bootErrorLocalisation, bootErrorButtonLocalisation;
};

}  // namespace Template
