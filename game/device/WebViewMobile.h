// The game's web view: passes everything on to the engine's, which it keeps on its own object. Nothing in the game uses
// it yet.
#pragma once

#include "engine/scene/Component.h"
#include "game/device/IWebView.h"

namespace engine {
class WebView;
}

namespace game::WebView {

class WebViewMobile : public Component, public IWebView {
public:
    // Makes the engine's view and listens to it, unless there is one already.
    void Initialize();

    Object& GameObject() const override { return Host(); }
    void SetSize(float width, float height) override;
    void SetOffset(float x, float y) override;
    void StretchWebView() override;

    bool BackButtonEnable() const override;
    void SetBackButtonEnable(bool enable) override;
    float Alpha() const override;
    void SetAlpha(float alpha) override;
    void SetHorizontalScrollBarShow(bool show) override;

    void Show(Callback<> finishAction) override;
    void Hide() override;

    void LoadHTMLString(const std::string& htmlString, const std::string& baseUrl) override;
    void LoadURL(const std::string& url) override;
    void Stop() override;
    void CleanCache() override;
    void CleanCookie() override;

    // Move the page from the middle of the screen, to the left and up. SetOffset leaves them alone.
    int OffsetX = 0, OffsetY = 0;

private:
    Ref<engine::WebView> instance;

    DESCRIBE(WebViewMobile, (Component), OffsetX, OffsetY)
};

} // namespace game::WebView
