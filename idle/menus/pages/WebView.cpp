/*
 * Opens either a page from the game's content or an address in the browser, and reports both
 * through the same events. OpenWebView creates an object for each call and starts Report, which
 * raises HasOpened one frame later. A page then stays until its close button calls OnClose; a
 * browser address is closed at once. OnClose destroys the object, so callers must not keep the
 * returned reference beyond HasClosed.
 */
#include "idle/menus/pages/WebView.h"

#include "core/logging/DebugLogging.h"
#include "engine/canvas/Label.h"
#include "engine/content/Resources.h"
#include "engine/controls/ScrollView.h"
#include "engine/objects/Objects.h"
#include "engine/running/Routine.h"
#include "engine/running/Runtime.h"
#include "engine/system/Links.h"
#include "ui/model/controls/UiDataStorageNodeButton.h"
#include "ui/widgets/controls/UiButtonPopulator.h"

#include <fmt/format.h>

namespace Template {

WebView& WebView::OpenWebView(const std::string& url, const std::string& title,
                              const std::string& closeButtonText, bool displayTitleBar, bool allowScroll,
                              Orientation, bool) {
    WebView& view = CreateObject("WebView").Add<WebView>();
    // A colon marks a web address, as in one that begins with "https:". A path such as
    // "panels/main/privacy" has none and is loaded as a template, so content paths must not
    // contain a colon.
    const bool isOurs = url.find(':') == std::string::npos;
    if (isOurs) {
        view.ShowPage(url, title, closeButtonText, displayTitleBar, allowScroll);
    } else {
        Current().GetLinks().Open(url);
    }
    view.StartRoutine(view.Report(url, !isOurs));
    return view;
}

void WebView::Created() {
    EngineBehaviour::Created();
    DebugLogging::Log<WebView>("Created");
}

// Waits until the caller has added its handlers. The browser reports nothing, so its page counts as closed.
Routine WebView::Report(std::string url, bool isInBrowser) {
    // The address is passed by value because the routine resumes after the caller has returned,
    // when a reference could already be dangling.
    co_await NextFrame();
    OnOpen(url);
    if (isInBrowser)
        OnClose(url);
}

void WebView::ShowPage(const std::string& url, const std::string& title, const std::string& closeButtonText,
                       bool displayTitleBar, bool allowScroll) {
    SceneObject& page = Copy(*Current().GetResources().Load<SceneObject>(url), &GetSceneObject());
    const auto write = [&](std::string_view path, const std::string& text) {
        // A missing object is skipped, so a page may do without a title or a close text. If the
        // object exists, it must have a label on it or below it.
        if (SceneObject* object = page.Find(path))
            object->GetBelow<Label>(true)->SetText(text);
    };
    write("Card/Title", title);
    write("Card/Close", closeButtonText);
    // This runs after the title was written, so the text is in place even when the bar is switched
    // off.
    if (SceneObject* bar = page.Find("Card/Title"))
        bar->SetActive(displayTitleBar);
    if (auto* scroll = page.GetBelow<ScrollView>())
        scroll->Turn(allowScroll);
    // Unlike the title and the scroll view, the close button is required: its populator is used
    // unchecked, and a node of another type makes the cast throw. Without the button the player
    // could not leave the page.
    auto* close = page.GetBelow<UiButtonPopulator>();
    auto& button = dynamic_cast<UiDataStorageNodeButton&>(*close->Node());
    // The address is copied into the handler, which outlives this call.
    button.pressedAction.Add(*this, [this, url] { OnClose(url); });
}

void WebView::OnOpen(const std::string& parameter) {
    DebugLogging::Log<WebView>(fmt::format("OnOpen: parameter: {}", parameter));
    HasOpened(parameter);
}

void WebView::OnClose(const std::string& parameter) {
    DebugLogging::Log<WebView>(fmt::format("OnClose: parameter: {}", parameter));
    // Handlers run before the object is destroyed, so they can still use the view.
    HasClosed(parameter);
    Destroy(&GetSceneObject());
}

void WebView::OnStore(const std::string& parameter) {
    DebugLogging::Log<WebView>(fmt::format("OnStore: parameter: {}", parameter));
    StoreHasOpened(parameter);
}

void WebView::OnMailTo(const std::string& parameter) {
    DebugLogging::Log<WebView>(fmt::format("OnMailTo: parameter: {}", parameter));
    MailToHasOpened(parameter);
}

}  // namespace Template
