// Asks before a draw, and shows what the player holds and would have left. To one who is short of diamonds it offers
// the shop instead. It spends nothing itself.
#pragma once

#include "engine/scene/Waits.h"
#include "game/gacha/page/GachaTerms.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class MainGachaCheckWindow : public UIWindowBase {
public:
    // True for the draw, or for the shop. It comes inside the press; before a draw the window vanishes at once.
    Signal<bool> Ask(const GachaTerms& terms, int tickets);
    void OnClickClose() override { Answer(false); }

private:
    void Answer(bool agrees);

    Signal<bool> answer;
    bool isShortageDiamond = false;

    Ref<Text> gachaNameText, messageText, cautionText;
    Ref<Object> possessionDiamond, diamondHoldings, ticketHoldings, drawButton, shopButton;
    Ref<Text> leftDiamondText, rightDiamondText, totalText, diamondText, freeText, ticketText;
    Ref<Image> ticketImage;

    DESCRIBE(MainGachaCheckWindow, (UIWindowBase), gachaNameText, messageText, cautionText, possessionDiamond,
        diamondHoldings, ticketHoldings, drawButton, shopButton, leftDiamondText, rightDiamondText, totalText,
        diamondText, freeText, ticketText, ticketImage, Answer)
};

} // namespace game
