#pragma once

#include "core/EngineBehaviour.h"
#include "engine/base/Event.h"

#include <string>

namespace Template {

// Displays a page on top of everything until the player closes it. Pages of the game are templates in its
// content; web addresses open in the player's browser.
class WebView : public EngineBehaviour {
public:
    enum class Orientation { Unspecified = -1, Landscape = 0, Portrait = 1 };

    // Raised with the address, or with a message from the page.
    Event<const std::string&> HasOpened, HasClosed, StoreHasOpened, MailToHasOpened;

    // Title and button can be text keys. Desktop windows keep their orientation and handle mail links
    // themselves.
    static WebView& OpenWebView(const std::string& url, const std::string& title,
                                const std::string& closeButtonText, bool displayTitleBar = true,
                                bool allowScroll = true, Orientation orientation = Orientation::Unspecified,
                                bool interceptMailTo = false);

    void OnOpen(const std::string& parameter);
    void OnClose(const std::string& parameter);  // and destroys this object
    void OnStore(const std::string& parameter);
    void OnMailTo(const std::string& parameter);

protected:
    void Created() override;

private:
    FIELDS(EngineBehaviour)
    Routine Report(std::string url, bool isInBrowser);
    void ShowPage(const std::string& url, const std::string& title, const std::string& closeButtonText,
                  bool displayTitleBar, bool allowScroll);
};

}  // namespace Template
