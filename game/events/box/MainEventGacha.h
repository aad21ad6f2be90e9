// The page EventGacha: an event's box, what is left in it, and the buttons that draw from it and reset it.
// The prizes go to the present box, so a draw books nothing but its price.
#pragma once

#include "game/events/EventPage.h"
#include "game/events/box/MainEventGachaEffect.h"
#include "game/events/box/PrizeBox.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class ScrollView;
class Text;
} // namespace engine

namespace game {

class ButtonEx;
class EventCurrency;
class InfiniteContent;
class PrizeIcon;
struct PointGachaData;

class MainEventGacha : public EventPage {
public:
    // TOP shows the line-up, STAGING the reveal and RESULT the prizes. A draw passes through
    // STAGING to RESULT, and OnClickTopButton leads back to TOP.
    enum class GachaState { TOP, STAGING, RESULT };

    void Init(PageParam param) override;
    void Exit(PageParam param) override;

    // Public because the rows and cells find this page above them and read its lists. The result
    // cells also write rarities into it, which EffectFor needs.
    PrizeBox box;

private:
    struct DrawButton {
        void Set(const PointGachaData& gacha, int count, bool isEmpty) const;

        Ref<ButtonEx> button;
        Ref<Text> label, price;
        // Shown exactly when the box is empty, while the button itself is disabled.
        Ref<Object> dark;
        DESCRIBE(DrawButton, (), button, label, price, dark)
    };

    Task CoInit(PageParam param);
    void ChangeState(GachaState state);
    void UpdateGachaInfo();
    PrizeBox::Counts Counts() const;
    int PointStock() const;
    // False means that a dialog is open which leads away from the page, so the caller must drop
    // the reply.
    bool Accepts(EventNet::Phase phase, bool isSuccess);

    // The count is worked out again at the tap, from the points and stock of that moment, and not
    // read from the label.
    void OnClickOnceGacha() { Draw(Counts().numLow); }
    void OnClickMultiGacha() { Draw(Counts().numMulti); }
    void Draw(int count);
    Task CoDraw(int count);
    MainEventGachaEffect::EffectType EffectFor(const std::vector<int>& drawnIds) const;
    Task CoShowResult(MainEventGachaEffect::EffectType type);

    Task CoClickReset();
    void OnClickTopButton();
    void onClickHelpWindow();

    Ref<Object> objTop, objResult, objGachaInfo, objRootButton, back, help, objReset;
    DrawButton once, multi;
    Ref<ButtonEx> buttonReset;
    Ref<Text> textResetNum, textSumStock;
    Ref<EventCurrency> currency;
    Ref<InfiniteContent> contentGacha, contentResult;
    Ref<ScrollView> scrollPrize;
    Ref<AnimatorWrapper> animPrize;
    Ref<MainEventGachaEffect> effect;
    // Tints the reset button and its children while canReset is false.
    Color colorDark;

    // Points into the master table and is looked up by Init. PointStock, Counts and
    // UpdateGachaInfo dereference it, so they need a row to have been found.
    const PointGachaData* dataGacha = nullptr;
    // Comes from the server, and is both displayed and put into the question before a reset.
    int numLineup = 0;
    // Taken from each of the three replies: list, draw and reset.
    bool canReset = false;
    // Remembered so that CoClickReset can apply the same state again.
    GachaState stateGacha = GachaState::TOP;
    // The running reveal. A new draw stops it before starting another, so two never drive the same
    // animation.
    TaskHandle coEffect;

    DESCRIBE(MainEventGacha, (EventPage), objTop, objResult, objGachaInfo, objRootButton, back, help, objReset, once,
        multi, buttonReset, textResetNum, textSumStock, currency, contentGacha, contentResult, scrollPrize, animPrize,
        effect, colorDark, OnClickOnceGacha, OnClickMultiGacha, CoClickReset, OnClickTopButton, onClickHelpWindow)
};

// A row of the line-up.
class MainEventGachaNode : public InfiniteScrollItemBase {
    void UpdateItem(int count) override;

    Ref<PrizeIcon> rootIcon;
    Ref<Text> textName, textDesc, textStock, number;

    DESCRIBE(MainEventGachaNode, (InfiniteScrollItemBase), rootIcon, textName, textDesc, textStock, number)
};

// A cell of the result.
class MainEventGachaGetNode : public InfiniteScrollItemBase {
    void UpdateItem(int count) override;

    Ref<PrizeIcon> iconRoot;
    Ref<Text> number, textStack;

    DESCRIBE(MainEventGachaGetNode, (InfiniteScrollItemBase), iconRoot, number, textStack)
};

} // namespace game
