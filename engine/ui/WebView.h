// Shows an HTML page (see WebPage.h for how much of it) inside the interface. Its object must be below a UiRoot; the
// page is drawn in that object's turn, but stands on the screen where the margins say. It is hidden until Show.
//
// A link of the scheme that the setting "webView.scheme" names becomes a message. A web link opens in the view and a
// mail link in the system's program; any other does nothing. There are no scripts, no cache and no cookies.
#pragma once

#include "engine/base/Event.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <map>

namespace engine {

class HttpTransfer;
class WebPanel;

class WebView : public Component {
public:
    // Pixels from the screen's edges.
    struct Margins {
        int top = 0, left = 0, bottom = 0, right = 0;
    };

    WebView();
    ~WebView() override;

    // Each load takes the place of one under way, and `onLoaded` comes in a later frame.
    // Relative links are read against `baseAddress`.
    void LoadText(std::string html, std::string baseAddress);
    void LoadAddress(const std::string& address);
    void Stop();

    // The page is there at once; `onShown` comes after that many real seconds, unless it is hidden before.
    void Show(float seconds, Callback<> onShown);
    void Hide();
    bool IsVisible() const;
    // The page keeps its place in the interface when the window changes its size later.
    void SetMargins(Margins margins);

    float paperOpacity = 1;
    bool backButtonHides = true;
    Event<bool, std::string> onLoaded; // success, and else what went wrong
    Event<std::map<std::string, std::string>> onMessage; // the link's query

private:
    void OnLateUpdate() override;
    WebPanel& Panel();
    void Place();
    void Present(const std::string& html, std::string address);
    void Follow(const std::string& link);

    Ref<WebPanel> panel;
    std::optional<Rect> area; // in interface units from the middle of the screen; without one, all of the screen
    std::string pageAddress;
    std::unique_ptr<HttpTransfer> transfer;
    int loadNumber = 0;
    TaskHandle showing;
};

} // namespace engine
