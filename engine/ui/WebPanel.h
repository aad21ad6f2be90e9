// Sets the blocks of a web page in a scroll view, and tells which link was tapped. Its look is the template
// "ui/WebView". Nothing that a page says is taken for one of a text's own tags.
#pragma once

#include "engine/base/Event.h"
#include "engine/controls/Pointer.h"
#include "engine/scene/Component.h"

namespace engine {

class Image;
class ScrollView;
class Text;
struct WebBlock;
struct WebRun;

class WebPanel : public Component, public PressHandler {
public:
    // Takes the place of the page before, and scrolls to the top.
    void SetPage(const std::vector<WebBlock>& blocks);
    void OnPointerClick(const PointerEvent& event) override;

    Ref<Image> paper;
    Event<std::string> onLink; // with the address as the page has it

private:
    struct Link {
        Ref<Text> text;
        int begin = 0, end = 0; // characters
        std::string address;

        // From a point on the screen to the nearest of its letters, in the text's units.
        float DistanceTo(Vec2 screenPoint) const;
    };

    void AddBlock(const WebBlock& block);
    void AddAction(const WebRun& run);
    void Write(Text& text, const std::vector<WebRun>& runs);
    std::string MarkUp(const WebRun& run) const;

    Ref<ScrollView> scroll;
    Ref<Object> title, heading, paragraph, item, rule;
    Ref<Object> action; // a button, for a paragraph that is one link
    Color linkColor;
    float indent = 0; // for each list around an item
    std::vector<Link> links;

    DESCRIBE(WebPanel, (Component), paper, scroll, title, heading, paragraph, item, rule, action, linkColor, indent)
};

} // namespace engine
