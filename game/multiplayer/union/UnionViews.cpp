/*
 * Fills small views from ids: a boss's banner, an item that entering takes, another player's
 * partner. The item and partner views switch their own object off when there is nothing to show,
 * and otherwise get their icon through the pool and set it up anew on each draw.
 */
#include "game/multiplayer/union/UnionViews.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/assets/Pictures.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/UnitListData.h"
#include "game/inventory/GoodsDetail.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/icons/ItemIconParam.h"

namespace game {
namespace {

constexpr std::array DIFF_TEXTS = {"<color=#2EACBBFF>Normal</color>", "<color=#C6200DFF>Hard</color>",
    "<color=#9E05D0FF>Expert</color>", "<color=#987709FF>Master<color>"};

} // namespace

REGISTER(MainUnionBossBanner)
REGISTER(EntryItemView)
REGISTER(PartnerView)

void ShowOnlyChild(Object& marks, int index)
{
    // With three marks, index 1 shows the second and hides the others; -1 matches no child and
    // hides all three.
    for (int child = 0; child < marks.ChildCount(); ++child)
        marks.ChildAt(child).SetActive(child == index);
}

void MainUnionBossBanner::Draw(int unionId)
{
    ShowPicture(*imageBanner, PictureAddress::UnionBossBannerURL(unionId), {.isHeavyCheck = true});
    DrawDifficulty(UnionBattle::Difficulty::NONE);
}

void MainUnionBossBanner::DrawDifficulty(UnionBattle::Difficulty difficulty)
{
    // The cast turns a negative value into a huge index, so one comparison sends everything
    // outside the four texts to the empty string.
    const auto index = static_cast<size_t>(difficulty);
    textDifficulty->text = index < DIFF_TEXTS.size() ? DIFF_TEXTS[index] : "";
}

void EntryItemView::Draw(MainManager& manager, int id, std::string caption)
{
    mainManager = manager;
    itemId = id;
    Host().SetActive(id != 0);
    if (id == 0)
        return;
    OtherItemIconParam param;
    param.SetIcon(id, 0, false);
    // This has to come before the next line, which already uses `icon`: the view has none until
    // its first draw.
    manager.poolManager->Keep(icon, *iconRoot).UpdateIcon(param);
    // The icon's own number is hidden, as the caption stands in its place.
    icon->ChangeNumObj(false);
    label->text = std::move(caption);
}

void EntryItemView::OnClickItem()
{
    OpenNotHaveDetail(*mainManager, KindParam::Category::Item, itemId);
}

void PartnerView::Draw(MainManager& manager, int masterId)
{
    // An id that the tables lack ends the call below, before an icon is asked for it.
    Host().SetActive(Tables().GetUnitListDataTable().Contains(masterId));
    if (!Host().IsActive())
        return;
    UnitIconParam param;
    param.SetSimple(masterId, false);
    manager.poolManager->Keep(icon, Host()).UpdateIcon(param);
    icon->ChangeShowUpUI(false);
    icon->ChangeShowPointMark(false);
    icon->ChangeShowRightUP(false);
    icon->ChangeElementIcon(showsElement);
}

} // namespace game
