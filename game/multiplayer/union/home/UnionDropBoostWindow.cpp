/*
 * Prices each choice from the sorted boost table and lets the player pick only what the diamonds
 * cover. Open marks every button through Affordable and selects the earlier choice if it still
 * holds; the OK button closes the window and passes the selected position to `resultAction`. No
 * diamonds are taken here.
 */
#include "game/multiplayer/union/home/UnionDropBoostWindow.h"

#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/UnionData.h"
#include "game/sound/SoundManager.h"
#include "game/ui/widgets/ToggleGroups.h"

namespace game {
namespace {

std::optional<int> PriceOf(int selectIndex)
{
    const auto& table = Tables().GetCoopBoostDataTable();
    std::vector<CoopBoostData> rows(table.begin(), table.end());
    // A choice is a position in this order, so the copy is sorted whatever order the table has. A
    // position outside the rows has no price.
    std::ranges::sort(rows, {}, &CoopBoostData::add_count);
    return selectIndex >= 0 && selectIndex < std::ssize(rows) ? std::optional(rows[selectIndex].diamond) : std::nullopt;
}

} // namespace

REGISTER(UnionDropBoostWindow)

int UnionDropBoostWindow::Affordable(int selectIndex)
{
    const std::optional<int> price = PriceOf(selectIndex);
    return price && *price <= Share::Get().param.userInfo.TotalDiamond() ? selectIndex : 0;
}

void UnionDropBoostWindow::Open(int selectIndex, Callback<int> onResult)
{
    resultAction = std::move(onResult);
    Host().MoveToFront();
    UIWindowBase::Open();
    bool coversAll = true;
    for (int index = 0; const Ref<ButtonEx>& button : choices->buttonEXGroup) {
        // Affordable answers 0 for what is out of reach, so position 0 is enough in any case, even
        // with no diamonds.
        const bool isEnough = Affordable(index) == index;
        button->At<Text>("DiamondText").text = std::to_string(PriceOf(index++).value_or(0));
        button->SetInteravtable(isEnough);
        button->At("Short").SetActive(!isEnough);
        coversAll &= isEnough;
    }
    // With three buttons, an earlier choice of 3 or more has none to select and falls back to 0.
    choices->ChangeButtonFlag(selectIndex < std::ssize(choices->buttonEXGroup) ? Affordable(selectIndex) : 0, false);
    subText->text = coversAll ? "※アイコンをタップして選択" : "※所持ダイヤを超える場合は\n選択できません";
}

void UnionDropBoostWindow::OnClickOkButton()
{
    PlaySound("OK2");
    Close([this] { resultAction(choices->GetTrueNum()); }, false);
}

} // namespace game
