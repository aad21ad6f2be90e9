// Shows a page that the server sends, in a web view the size of "WebViewArea". It holds at most one page: closing it,
// or opening another, also ends the wait for one that has not come yet.
#pragma once

#include "engine/scene/Object.h"
#include "game/data/kinds/SubResult.h"
#include "game/device/IWebView.h"

namespace game {

class InfoWebArea : public Component {
public:
    void OpenDescription(int id);
    void CloseDescription();

protected:
    virtual Task CoOpenDescription(int id) = 0;
    // Opens the address of a link's "browser" argument.
    virtual void OnReceivedMessage(const WebView::MessageArgs& arguments);

    // Shows a reply's page. For one that has ended it tells the player so, and then calls `onEnded`.
    bool Present(SubResult subResult, const std::string& description, Callback<> onEnded);

private:
    void OnLoadComplete(bool success, const std::string& error);

    Ref<Object> webViewArea;
    Ref<WebView::IWebView> webView;
    TaskHandle opening;

    DESCRIBE(InfoWebArea, (Component), webViewArea)
};

} // namespace game
