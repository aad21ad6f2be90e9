// How a screen uses the web view: put either on an object below an interface root. They only log what the view tells.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game::WebView {

class InlinePageExample : public Component {
public:
    std::string html = "<h1>お知らせ</h1><p><a href='tandem://jump?dest_id=1'>ホームへ</a>";

private:
    void OnStart() override;

    DESCRIBE(InlinePageExample, (Component), html)
};

class AddressExample : public Component {
public:
    std::string url;

private:
    void OnStart() override;

    DESCRIBE(AddressExample, (Component), url)
};

} // namespace game::WebView
