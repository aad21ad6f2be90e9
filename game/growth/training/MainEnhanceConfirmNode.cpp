/*
 * Draws one item of the plan and sends the row's clicks to the page under the row's index.
 * UpdateItem stores both page and index, so it has to run before a button is used. Each step goes
 * to the page, which changes the plan and calls UpdateItem on its rows again; the button states
 * set there are what ends a held repeat.
 */
#include "game/growth/training/MainEnhanceConfirmNode.h"

#include "engine/scene/Object.h"
#include "engine/scene/Waits.h"
#include "engine/ui/Text.h"
#include "game/core/utils/Texts.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/growth/training/MainEnhanceConfirm.h"
#include "game/growth/training/TrainingPlan.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/icons/ItemIconParam.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

namespace {

constexpr int DISPLAY_ITEM_COUNT = 9'999'999;
constexpr float REPEAT_DELAY = 0.35f;

} // namespace

REGISTER(MainEnhanceConfirmNode)

void MainEnhanceConfirmNode::UpdateItem(MainEnhanceConfirm& page, const TrainingPlan& plan, size_t index)
{
    orner = &page;
    itemIndex = index;
    Host().SetActive(index < plan.Items().size());
    if (index >= plan.Items().size())
        return;
    const TrainingPlan::ItemNode& item = plan.Items()[index];
    const bool isOff = plan.IsOff();
    const bool canAdd = plan.CanAdd(index);
    nameText->text = Tables().GetItemListDataTable().At(item.id).name;
    // Only the display is limited: 12,000,000 owned reads as 9,999,999.
    stockCountText->text = Utils::ToStringComma(std::clamp(item.Owned(), 0, DISPLAY_ITEM_COUNT));
    countText->text = std::to_string(item.count);
    plusButton->SetInteractable(canAdd);
    minusButton->SetInteractable(item.count > 0);
    paper->color = isOff ? offColor : Color::White();
    countImage->color = canAdd || item.count > 0 ? Color::White() : offColor;

    OtherItemIconParam param;
    param.SetIcon(item.id, item.Owned(), isOff);
    icon->UpdateIcon(param);
    icon->ChangeNumObj(false);
}

void MainEnhanceConfirmNode::OnClickStep(bool isPlus)
{
    orner->OnClickStep(itemIndex, isPlus);
}

// Steps at once, then after REPEAT_DELAY once a frame, so about 60 a second at 60 frames. It ends
// on release, or when the step itself has made the button unusable.
Task MainEnhanceConfirmNode::CoPressStep(bool isPlus)
{
    const Ref<ButtonEx> button = isPlus ? plusButton : minusButton;
    OnClickStep(isPlus);
    co_await Seconds(REPEAT_DELAY);
    while (button->IsPressed() && button->IsInteractable()) {
        OnClickStep(isPlus);
        co_await NextFrame();
    }
}

void MainEnhanceConfirmNode::OnPressIconButton()
{
    orner->OnPressItemIcon(itemIndex);
}

} // namespace game
