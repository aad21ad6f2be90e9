// A draw button, which says what the draw costs, and the flag that tells a gacha's step or the draws that are left.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/gacha/page/GachaOffers.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class ButtonEx;

class MainGachaButton : public Component {
public:
    // As the player would pay: not at all, with a ticket, or with diamonds. Grey when no money would help.
    void SetDraw(const GachaHeldParam& gacha, LotteryType type, const GachaOffers& offers);
    // Hides itself when there can be no further draw of that kind.
    void SetOneMoreButton(const LotteryParam& lottery, const GachaOffers& offers);

private:
    void SetPrice(const GachaData::Type& draw, LotteryType type, bool isFree, int ticketId, int tickets);

    Ref<ButtonEx> button;
    Ref<Image> iconImage, ticketImage;
    Ref<Text> numText, promiseText;
    Ref<Object> held, promise;

    DESCRIBE(MainGachaButton, (Component), button, iconImage, ticketImage, numText, promiseText, held, promise)
};

class MainGachaBadge : public Component {
public:
    // Hides itself for a gacha that has neither.
    void Set(TabID kind, int step, int remainNum);

private:
    Ref<Text> label;

    DESCRIBE(MainGachaBadge, (Component), label)
};

} // namespace game
