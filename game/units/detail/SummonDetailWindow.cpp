/*
 * Fills the shared detail window with a summon's name, badges, skill and treaty, for owned and
 * unowned summons alike. The opening for owned ones looks up the arousal in stock, passes through
 * the opening for unowned ones and then adds what only an owner gets. Closing works through
 * CloseWindow, whose type decides whether the caller is also asked to change the page.
 */
#include "game/units/detail/SummonDetailWindow.h"

#include "engine/format/Format.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/AtlasAccessor.h"
#include "game/assets/PictureAddress.h"
#include "game/core/rules/SummonParameters.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/SummonListData.h"
#include "game/model/Summon.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/models/ModelController.h"
#include "game/units/detail/UnitDetailPages.h"

namespace game {

REGISTER(SummonDetailWindow)

namespace {

constexpr auto FORMAT_NAME_AROUSAL = "{0}<size=20>+{1}</size>";

} // namespace

void SummonDetailWindow::OpenSummonDetailWindow(
    int masterId, MainManager& manager, Callback<> onClose, CallbackChangePage callChange)
{
    // A summon that is not in stock is shown with arousal 0 and without the training button.
    const auto owned = Share::Get().param.GetStockSummonInfo(masterId);
    OpenNotHaveSummonDetailWindow(masterId, manager, owned ? owned->arousal : 0, std::move(onClose));
    // Must follow the call above, which hides the button.
    objButtonTraining->SetActive(owned != nullptr);
    this->callChange = std::move(callChange);
}

void SummonDetailWindow::OpenSummonDetailWindow(int masterId, MainManager& manager, Callback<> onClose)
{
    Log::Warning("強化ボタン押下時の画面遷移用コールバックを追加してください");
    OpenSummonDetailWindow(masterId, manager, std::move(onClose), {});
}

void SummonDetailWindow::OpenNotHaveSummonDetailWindow(
    int masterId, MainManager& manager, int arousal, Callback<> onClose)
{
    const SummonListData& row = Tables().GetSummonListDataTable().At(masterId);
    // isTrained stays false, so the figure takes the placement of the detail window, not of the
    // training page.
    model = {masterId, row.model_id, true};
    // Needed before OpenStage, which reaches the page's scrolls and the pictures through it.
    managerMain = &manager;
    this->onClose = std::move(onClose);
    Hide(objButtonTraining);
    OpenStage();

    ShowElement(row.element);
    ShowBody(
        masterId, PictureAddress::GetSummonBodyURL(masterId), Place::SUMMON_DETAIL, Place::SUMMON_DETAIL_VIEW_MODE);
    // With arousal 3 a smaller "+3" follows the name; at 0 the name stands alone.
    ShowName(arousal > 0 ? Format(FORMAT_NAME_AROUSAL, row.summon_name, arousal) : row.summon_name,
        Atlas().GetAtlasElement(row.element, false),
        row.is_rare ? Atlas().GetAtlasRareRace(row.rarity) : Atlas().GetAtlasRare(row.rarity));

    Summon summon;
    // Skill and treaty are worked out for this arousal, so the texts match the number beside the
    // name.
    Utils::SetParamSummon(summon, masterId, arousal);
    skill->SetTexts(summon.skill.name, summon.skill.description, summon.waitTime);
    treaty->SetTexts(summon.treaty.name, summon.treaty.description);
}

void SummonDetailWindow::OpenNotHaveSummonDetailWindow(int, BasePage&, int, Callback<>)
{
    Log::Error("引数変更:MainManagerを渡してください");
}

void SummonDetailWindow::OnClickTraining()
{
    PlaySound("OK2");
    CloseWindow(TransitionType::TRAINING);
}

void SummonDetailWindow::CloseWindow(TransitionType type)
{
    // The values are copied now, because the callback runs only after the window has closed. The
    // page change is requested before onClose.
    const auto tell = [type, id = model.masterId, callChange = callChange, onClose = onClose] {
        if (type != TransitionType::NONE)
            callChange(id, type);
        onClose();
    };
    // The closing sound is left out for a transition, as OnClickTraining has already played its
    // own.
    CloseStage(tell, type == TransitionType::NONE);
}

} // namespace game
