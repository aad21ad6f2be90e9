/*
 * Finds the owned unit, books the growth if asked, plays the flourish and a voice, then fills the
 * window and waits for it to close. The Show methods work from the state before the growth plus
 * what was added, all taken from the param, so booking first doesn't shift the numbers shown.
 */
#include "game/growth/duplicate/UnitAutoGrowWindow.h"

#include "engine/ui/Text.h"
#include "game/core/rules/Levels.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/data/records/units/RarityData.h"
#include "game/framework/kro/Debug.h"
#include "game/sound/SoundManager.h"
#include "game/sound/Voices.h"
#include "game/ui/gauges/MultiIconCounter.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/windows/OnTop.h"

namespace game {
namespace {

constexpr int USUAL_MAX_LIMIT = 4;

} // namespace

REGISTER(UnitAutoGrowWindow)

Task UnitAutoGrowWindow::CoShow(Ref<MainManager> manager, UnitGrowParam param, bool autoGrow)
{
    const Ref<UnitAutoGrowWindow> window = co_await CoCreateOnTop<UnitAutoGrowWindow>(manager);
    co_await window->Run(window->CoOpen(manager, param, autoGrow));
}

Task UnitAutoGrowWindow::CoOpen(Ref<MainManager> manager, UnitGrowParam param, bool autoGrow)
{
    // Looked up before anything is booked, so a missing unit ends here with no growth recorded.
    const auto owned = Share::Get().param.FindUnitByMasterId(param.masterId);
    if (!owned) {
        Debug::LogError(fmt::format(
            "パラメータ上昇対象となるユニットが見つかりませんでした。ユニットマスターID:{}", param.masterId));
        co_return;
    }
    if (autoGrow)
        Utils::StockUnitGrow(param);
    UnitIconParam unit;
    unit.Set(*owned, false, true);
    const RarityData& rarity = Tables().GetRarityDataTable().At(unit.rarity);

    using enum AutoGrowEffect::Kind;
    const bool breaksLimit = param.addLimit >= 1;
    // The flourish is left out only when technic was already at its maximum and the limit at 4 or
    // more. The voice and the window follow either way.
    if (param.beforeTechnic < rarity.max_technic || param.beforeLimit < USUAL_MAX_LIMIT)
        co_await effect->CoPlayEffect(manager, breaksLimit ? UnitLimit : UnitEnhance, param.masterId);
    Utils::PlayUnitVoice(param.masterId, breaksLimit ? UnitVoiceType::LIMIT_BREAK : UnitVoiceType::TRAINING);
    icon->Draw(*manager->poolManager, unit);
    icon->Icon()->ChangeShowRightUP(false);
    ShowLimit(param, rarity);
    ShowTechnic(param, rarity);
    ShowGoods(param);
    co_await CoStand();
}

void UnitAutoGrowWindow::ShowLimit(const UnitGrowParam& param, const RarityData& rarity)
{
    // A rarity without limit breaks gets an empty counter of 4 places instead of one with none.
    if (rarity.max_limit < 1)
        limitCounter->SetAddNumber(0, 0, USUAL_MAX_LIMIT);
    else
        limitCounter->SetAddNumber(param.beforeLimit, param.addLimit, rarity.max_limit);
    // Judged by the limit before the growth: going from 3 to a maximum of 4 still announces a
    // rise, and only a duplicate gained at 4 reports the maximum.
    textLimitInfo2->text =
        param.beforeLimit < rarity.max_limit ? "レベル上限がアップ!" : "<color=red>レベル上限MAX!</color>";
    textLimitBefore->text = fmt::format("上限Lv {}", Utils::GetUnitMaxLevel(rarity.rarity, param.beforeLimit));
    textLimitAfter->text = After(Utils::GetUnitMaxLevel(rarity.rarity, param.beforeLimit + param.addLimit));
}

void UnitAutoGrowWindow::ShowTechnic(const UnitGrowParam& param, const RarityData& rarity)
{
    // As with the limit, the step that reaches the maximum is still told as a gain.
    textTechnicInfo1->text = param.beforeTechnic < rarity.max_technic
        ? fmt::format("技量が{}アップ！", param.addTechnic)
        : "<color=red>技量MAX!</color>";
    textTechnicInfoBefore->text = fmt::format("技量 {}", param.beforeTechnic);
    textTechnicInfoAfter->text = After(param.beforeTechnic + param.addTechnic);
}

void UnitAutoGrowWindow::ShowGoods(const UnitGrowParam& param)
{
    SetActive(textMedalInfo, param.addMedal != 0);
    textMedalInfo->text = fmt::format("ユニットメダル {}枚獲得", param.addMedal);
    SetActive(textItemInfo, param.addTechItem != 0);
    // The item table is read only when an item was given, so the id needn't be valid otherwise.
    if (param.addTechItem != 0) {
        textItemInfo->text =
            fmt::format("{} {}枚獲得", Tables().GetItemListDataTable().At(param.techItemMId).name, param.addTechItem);
    }
}

void UnitAutoGrowWindow::OnClick_OK()
{
    // Stops the unit's voice first, so that it doesn't run on after the window; the base then
    // plays the button sound and closes.
    Share::Get().soundMgr->StopVoice();
    AutoGrowWindow::OnClick_OK();
}

} // namespace game
