// Lists the gachas that the clover or the collaboration ticket may be used on. It only reports what the player taps;
// the page does the rest, and closes it.
#pragma once

#include "engine/scene/Waits.h"
#include "game/gacha/page/GachaOffers.h"
#include "game/ui/framework/UIWindowBase.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Text;
class TextureImage;
} // namespace engine

namespace game {

class InfiniteContent;

class MainGachaSelectWindow : public UIWindowBase {
public:
    NESTED_ENUM(Wish, Leave, Draw, Rates, Details)

    struct Choice {
        Wish wish = Wish::Leave;
        GachaHeldParam gacha;
    };

    // False, and it stays shut, if the ticket fits no gacha.
    bool OpenGachaSelectWindow(const GachaOffers& offers, int ticketId);
    Signal<Choice> NextChoice() { return chosen = {}; }
    void OnClickClose() override { chosen(Choice()); }

private:
    friend class MainGachaSelectScrollNode;

    std::vector<GachaHeldParam> gachaParam;
    Signal<Choice> chosen;

    Ref<InfiniteContent> content;
    Ref<Text> descText;

    DESCRIBE(MainGachaSelectWindow, (UIWindowBase), content, descText)
};

class MainGachaSelectScrollNode : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    MainGachaSelectWindow& Window() const;
    void Choose(MainGachaSelectWindow::Wish wish);

    Ref<TextureImage> banner;
    Ref<Text> endTimeText;

    DESCRIBE(MainGachaSelectScrollNode, (InfiniteScrollItemBase), banner, endTimeText, Choose)
};

} // namespace game
