// A page shown inside the game, as the screens see it. Get one from Utility::CreateInstance; it goes with its object.
#pragma once

#include "engine/base/Event.h"
#include "game/Prelude.h"

#include <map>

namespace game::WebView {

using MessageArgs = std::map<std::string, std::string>;

class IWebView {
public:
    virtual ~IWebView() = default;

    virtual Object& GameObject() const = 0;

    // The rectangle, in interface units. The page follows it at the next StretchWebView.
    virtual void SetSize(float width, float height) = 0;
    virtual void SetOffset(float x, float y) = 0;
    // Gives the page the rectangle's size, in the middle of the screen.
    virtual void StretchWebView() = 0;

    virtual bool BackButtonEnable() const = 0;
    virtual void SetBackButtonEnable(bool enable) = 0;
    // Of the paper behind the page: at 0 the page lies directly on the window.
    virtual float Alpha() const = 0;
    virtual void SetAlpha(float alpha) = 0;
    virtual void SetHorizontalScrollBarShow(bool show) = 0;

    virtual void Show(Callback<> finishAction = {}) = 0;
    virtual void Hide() = 0;

    virtual void LoadHTMLString(const std::string& htmlString, const std::string& baseUrl) = 0;
    virtual void LoadURL(const std::string& url) = 0;
    virtual void Stop() = 0;
    virtual void CleanCache() = 0;
    virtual void CleanCookie() = 0;

    Event<bool, std::string> LoadComplete; // success, and else what went wrong
    Event<MessageArgs> ReceivedMessage; // the query of a tapped link of the game's own scheme
    Event<std::string> EvalJavaScriptFinished; // the desktop runs no scripts
};

namespace Utility {

constexpr int ScreenWidth = 640, ScreenHeight = 1136;

// The view below `parent`, which is made if there is none yet.
IWebView& CreateInstance(Object& parent);
Object& CreateInstanceObject(Object& parent);

} // namespace Utility
} // namespace game::WebView
