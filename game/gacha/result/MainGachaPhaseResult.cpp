/*
 * Shows the result of a draw: unit icons appear one after another, then the bonus goods, and then
 * the player may draw again or go back. CoInit blocks touches, fills in everything that doesn't
 * move and starts CoShow, which releases them at the end. The won diamonds enter the model here,
 * so the total on screen includes them from the start.
 */
#include "game/gacha/result/MainGachaPhaseResult.h"

#include "engine/animation/Animator.h"
#include "engine/layout/Layout.h"
#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/utils/Texts.h"
#include "game/gacha/page/MainGachaHome.h"
#include "game/gacha/result/MainGachaResultBonus.h"
#include "game/gacha/result/MainGachaUnitIcon.h"
#include "game/gacha/select/MainGachaButton.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/TouchBlock.h"
#include "game/units/detail/UnitDetailWindow.h"

#include <fmt/format.h>

namespace game {

// More units than this are not shown, and half of it is the widest row.
constexpr size_t UNIT_MAX = 10;

REGISTER(MainGachaPhaseResult)

Task MainGachaPhaseResult::CoInit()
{
    BlockTouches(true);
    PlaySound(orner->mainManager->main->GetBgmMypage());
    Show(obj);
    UpdatePage();
    resultBonus->Set(*orner->mainManager, orner->localGacha.itemList);
    Run(CoShow());
    co_return;
}

Task MainGachaPhaseResult::CoShow()
{
    iconAnim->Play("GachaUnitIconResult@Open");
    co_await CoAddUnits();
    co_await Until([this] { return iconAnim->HasEnded(); });
    co_await resultBonus->CoOpen(orner->lotParam.gachaName, orner->localGacha.HasSSR());
    BlockTouches(false);
}

// One after the other, each popping in as it is made.
Task MainGachaPhaseResult::CoAddUnits()
{
    const auto& units = orner->localGacha.unitList;
    const size_t count = std::min(units.size(), UNIT_MAX);
    // The places are made before the first icon, so the grid has its final layout from the
    // beginning and icons don't shift as others arrive.
    for (size_t index = 0; index < count; ++index)
        NewObject(fmt::format("Place{}", index), iconRoot);
    // Ten units make two rows of 5, three make one row of 3. The lower bound keeps one column even
    // for an empty list.
    iconRoot->At<Grid>().columns = std::clamp<int>(count, 1, UNIT_MAX / 2);
    iconRoot->scale = Vec3(count == 1 ? loneScale : 1);
    for (size_t index = 0; index < count; ++index) {
        co_await Seconds(iconInterval);
        MainGachaUnitIcon& icon = Copy(*unitIcon, &iconRoot->ChildAt(index));
        icon.Set(units[index]);
        // The id is copied into the handler, because the unit list is replaced by the next draw.
        icon.onClick = [this, id = units[index].id] {
            orner->detailWindow->OpenPicBookUnitDetailWindow(id, 1, {}, UnitDetailWindow::TabType::PROFILE);
        };
    }
}

void MainGachaPhaseResult::UpdatePage()
{
    const LotteryParam& lottery = orner->lotParam;
    // Relies on the order of LotteryStatus: every value before NUM_LIMIT, a shortage of diamonds
    // included if it stands there, keeps the diamond display. A ticket draw hides it and clears
    // the badge.
    const bool goesOnWithDiamonds = lottery.status < LotteryStatus::NUM_LIMIT && lottery.ticketId == NO_TICKET;
    // Must come before ShowDiamonds below, which reads the total from the model.
    orner->RevealDiamonds();
    gachaButton->SetOneMoreButton(lottery, orner->offers);
    SetActive(diaObj, goesOnWithDiamonds);
    ShowDiamonds();
    badge->Set(goesOnWithDiamonds ? lottery.tabId : TabID::None, lottery.step, lottery.remainNum);
}

void MainGachaPhaseResult::ShowDiamonds()
{
    textDiamond->text = Utils::ToStringComma(Share::Get().param.userInfo.TotalDiamond()) + "個";
}

void MainGachaPhaseResult::OnClick_Gacha()
{
    orner->OnClick_OneMoreGacha();
}

void MainGachaPhaseResult::OnClick_Back()
{
    if (orner->LockButton())
        return;
    PlaySound("WindowClose");
    orner->ChangePhase(MainGachaHome::PhaseID::PhaseSelect);
}

void MainGachaPhaseResult::Exit()
{
    // The next entry makes its places anew and finds them by index, so old ones left under the
    // root would receive the new icons.
    DestroyChildren(*iconRoot);
    PagePhase::Exit();
}

} // namespace game
