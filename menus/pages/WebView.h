#pragma once

#include "core/EngineBehaviour.h"
#include "engine/base/Event.h"

#include <string>

namespace Template {

// Shows a page over everything else until the player closes it. The game's own pages are templates of its
// content, named like any other file; an address on the web opens in the player's browser.
class WebView : public EngineBehaviour {
public:
    enum class Orientation { Unspecified = -1, Landscape = 0, Portrait = 1 };

    // Each with the address, or with what the page says.
    Event<const std::string&> HasOpened, HasClosed, StoreHasOpened, MailToHasOpened;

    // Title and button may be keys. A window on a desktop keeps its orientation, and follows mail links
    // itself.
    static WebView& OpenWebView(const std::string& url, const std::string& title,
                                const std::string& closeButtonText, bool displayTitleBar = true,
                                bool allowScroll = true, Orientation orientation = Orientation::Unspecified,
                                bool interceptMailTo = false);

    void OnOpen(const std::string& parameter);
    void OnClose(const std::string& parameter);  // and is gone
    void OnStore(const std::string& parameter);
    void OnMailTo(const std::string& parameter);

private:
    FIELDS(EngineBehaviour)
    void ShowPage(const std::string& url, const std::string& title, const std::string& closeButtonText,
                  bool displayTitleBar, bool allowScroll);
};

}  // namespace Template
