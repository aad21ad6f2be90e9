/*
 * Fills the dialog with the player's diamond balance and a price, then hands the callback to
 * `Ask`. The two presets only supply texts, price and label, and go through `Open`. Whether the
 * total covers the price decides the caution, the buy button and the flag given to `Ask`.
 */
#include "game/spending/windows/UseDiamondWindow.h"

#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/sound/SoundManager.h"
#include "game/spending/CostManager.h"
#include "game/ui/framework/MainManager.h"

namespace game {

REGISTER(UseDiamondWindow)

namespace {

constexpr auto CAUTION_NO_DIAMOND = "<color=red>※所持ダイヤが不足しています</color>";
constexpr auto CAUTION_FREE_FIRST = "<color=red>※無償ダイヤから先に消費されます</color>";

} // namespace

void UseDiamondWindow::Open(const Param& param, Callback<bool> resultAction)
{
    const UserInfo& user = Share::Get().param.userInfo;
    // Owning exactly the price is enough: 50 against a price of 50 passes, 49 does not.
    const bool isEnough = user.TotalDiamond() >= param.useDiamond;
    titleText->text = param.title;
    messageText->text = param.message;
    // The shortage notice takes the place of the caller's caution, so the two never show together.
    cautionText->text = isEnough ? param.caution : CAUTION_NO_DIAMOND;
    totalDiamondText->text = std::to_string(user.TotalDiamond());
    freeDiamondText->text = std::to_string(user.freeDiamond);
    paidDiamondText->text = std::to_string(user.payDiamond);
    useDiamondText->text = std::to_string(param.useDiamond);
    // Keeps the index within the labels that the window was given: with a single label, both ids
    // show that one.
    runLabel->text = runLabels[std::clamp<int>(ToInt(param.runLabelId), 0, runLabels.size() - 1)];
    SetActive(buyDiamondButton, !isEnough);
    Ask(std::move(resultAction), isEnough);
}

void UseDiamondWindow::PresetExpeditionShortening(int useDiamond, Callback<bool> resultAction)
{
    Open({"探索完了", "ダイヤを使用して探索を\n今すぐ完了しますか？", CAUTION_FREE_FIRST, useDiamond,
             RunLabel::Complete},
        std::move(resultAction));
}

void UseDiamondWindow::PresetEvoltreeAcquire(int useDiamond, Callback<bool> resultAction)
{
    Open({"エヴォルツリー習得", "不足素材分のダイヤを使用して\n今すぐ習得しますか？", CAUTION_FREE_FIRST, useDiamond,
             RunLabel::Acquire},
        std::move(resultAction));
}

void UseDiamondWindow::OnClickBuyDiamondButton()
{
    PlaySound("OK2");
    // Only opens the shop; the pending question is not answered here.
    Host().FindAbove<MainManager>()->costManager->OpenBuyDiamondWindow();
}

} // namespace game
