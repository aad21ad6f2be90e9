/*
 * Adapts the engine's web view to the game's interface. CreateInstance finds or makes the
 * component and initializes it, which creates the engine's view and forwards its load and message
 * events to the game's own. Methods that reach the engine's view need that step first. Size and
 * position are kept on the host object and reach the engine's view as margins when StretchWebView
 * is called.
 */
#include "game/device/WebViewMobile.h"

#include "engine/graphics/Screen.h"
#include "engine/scene/Object.h"
#include "engine/ui/WebView.h"

namespace game::WebView {

REGISTER(WebViewMobile)

namespace {

constexpr float SHOW_SECONDS = 0.4f;

} // namespace

IWebView& Utility::CreateInstance(Object& parent)
{
    // A view already below the parent is used again, so a second call returns the same one with
    // the handlers it has.
    auto* view = parent.FindBelow<WebViewMobile>();
    if (!view)
        view = &CreateInstanceObject(parent).Add<WebViewMobile>();
    view->Initialize();
    return *view;
}

Object& Utility::CreateInstanceObject(Object& parent)
{
    return NewObject("WebView", &parent);
}

void WebViewMobile::Initialize()
{
    // CreateInstance comes here each time; leaving early keeps the events from being forwarded
    // twice.
    instance = Find<engine::WebView>();
    if (instance)
        return;
    instance = Host().Add<engine::WebView>();
    instance->onLoaded.Add(Guard(this, [this](bool success, std::string error) { LoadComplete(success, error); }));
    instance->onMessage.Add(Guard(this, [this](MessageArgs arguments) { ReceivedMessage(arguments); }));
}

void WebViewMobile::SetSize(float width, float height)
{
    Host().size = {width, height};
}

void WebViewMobile::SetOffset(float x, float y)
{
    Host().SetLocalPosition({x, y, Host().depth});
}

void WebViewMobile::StretchWebView()
{
    const Screen& screen = Service<Screen>();
    // The smaller ratio makes the whole layout fit: with ratios of 1.5 and 2, one unit becomes 1.5
    // pixels both ways.
    float scale = std::min(float(screen.width) / Utility::ScreenWidth, float(screen.height) / Utility::ScreenHeight);
    auto pixels = [scale](int units) { return ToInt(scale * float(units)); };

    int halfWidth = pixels(ToInt(Host().Width() * 0.5f));
    int halfHeight = pixels(ToInt(Host().Height() * 0.5f));
    // At scale 1.5 on a screen 1920 high, a view of 888 units has a half height of 666 pixels, so
    // top and bottom are both 294. An OffsetY of 10 makes them 279 and 309, which moves the page
    // without resizing it.
    instance->SetMargins({
        .top = screen.height / 2 - pixels(OffsetY) - halfHeight,
        .left = screen.width / 2 - pixels(OffsetX) - halfWidth,
        .bottom = screen.height / 2 + pixels(OffsetY) - halfHeight,
        .right = screen.width / 2 + pixels(OffsetX) - halfWidth,
    });
}

bool WebViewMobile::BackButtonEnable() const
{
    return instance->backButtonHides;
}

void WebViewMobile::SetBackButtonEnable(bool enable)
{
    instance->backButtonHides = enable;
}

float WebViewMobile::Alpha() const
{
    return instance->paperOpacity;
}

void WebViewMobile::SetAlpha(float alpha)
{
    instance->paperOpacity = alpha;
}

// Pages are set to the view's width, so there is never a bar to show.
void WebViewMobile::SetHorizontalScrollBarShow(bool) {}

void WebViewMobile::Show(Callback<> finishAction)
{
    instance->Show(SHOW_SECONDS, std::move(finishAction));
}

void WebViewMobile::Hide()
{
    instance->Hide();
}

void WebViewMobile::LoadHTMLString(const std::string& htmlString, const std::string& baseUrl)
{
    instance->LoadText(htmlString, baseUrl);
}

void WebViewMobile::LoadURL(const std::string& url)
{
    instance->LoadAddress(url);
}

void WebViewMobile::Stop()
{
    instance->Stop();
}

// The engine's view keeps neither a cache nor cookies.
void WebViewMobile::CleanCache() {}
void WebViewMobile::CleanCookie() {}

} // namespace game::WebView
