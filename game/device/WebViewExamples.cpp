/*
 * Two sample components that prepare a web view below their own object when they start, then load
 * inline text or an address into it. The view is shown by the load handler, so a page that fails
 * to load is logged and stays hidden.
 */
#include "game/device/WebViewExamples.h"

#include "game/device/IWebView.h"
#include "game/framework/kro/Debug.h"

namespace game::WebView {
namespace {

constexpr float WIDTH = 584, HEIGHT = 888, OFFSET_Y = -12;

// Adds handlers at each call, so a second call for the same view would log everything twice.
void Listen(IWebView& view)
{
    view.LoadComplete.Add([&view](bool success, std::string error) {
        if (success)
            view.Show();
        else
            Debug::Log("Something wrong in webview loading: " + error);
    });
    view.ReceivedMessage.Add([](MessageArgs arguments) {
        for (const auto& [key, value] : arguments)
            Debug::Log(fmt::format("{}={}", key, value));
    });
    view.EvalJavaScriptFinished.Add([](std::string result) { Debug::Log(result); });
}

// Hidden until its page has come.
IWebView& PrepareView(Object& parent)
{
    IWebView& view = Utility::CreateInstance(parent);
    view.SetAlpha(0);
    view.SetBackButtonEnable(false);
    view.SetHorizontalScrollBarShow(false);
    Listen(view);
    view.SetSize(WIDTH, HEIGHT);
    view.SetOffset(0, OFFSET_Y);
    view.Hide();
    // The margins are worked out from the view's size, so this has to follow SetSize.
    view.StretchWebView();
    view.Stop();
    return view;
}

} // namespace

REGISTER(InlinePageExample)
REGISTER(AddressExample)

void InlinePageExample::OnStart()
{
    PrepareView(Host()).LoadHTMLString(html, "");
}

void AddressExample::OnStart()
{
    PrepareView(Host()).LoadURL(url);
}

} // namespace game::WebView
