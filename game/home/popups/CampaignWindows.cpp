/*
 * Fills and opens two windows for a campaign's gifts, both from the same table row. CampaignWindow
 * turns the gifts into lines of text and opens once its picture has been dealt with;
 * CampaignRewardWindow opens at once and fills a grid of icons. Each keeps its caller's callback
 * until it closes.
 */
#include "game/home/popups/CampaignWindows.h"

#include "engine/format/Format.h"
#include "engine/layout/Layout.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/core/rules/KindParamExt.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/shop/CampaignData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/present/RewardDetail.h"
#include "game/present/RewardIcon.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/TouchBlock.h"

namespace game {
namespace {

using KindParam::Category;

std::string LineOf(const ItemInfo& gift)
{
    // A category outside this range gives an empty string, which SetDescription still joins in as
    // a blank line.
    if (gift.category < Category::Unit || gift.category > Category::Diamond)
        return "";
    const std::string name = GetRewardName(gift.category, gift.id);
    const std::string count = fmt::format("  {}{}", gift.num, KindParamExt::NumName(gift.category, gift.id));
    if (gift.category != Category::Unit && gift.category != Category::Summon)
        return name + count;
    const RarityParam::Rarity rarity = gift.category == Category::Unit
        ? Tables().GetUnitListDataTable().At(gift.id).rarity
        : Tables().GetSummonListDataTable().At(gift.id).rarity;
    // Units and summons carry their rarity, and a count only from two upwards; other gifts show
    // even a count of one.
    return fmt::format("{} {}{}", NameOf(rarity), name, gift.num >= 2 ? count : "");
}

} // namespace

REGISTER(CampaignWindow)
REGISTER(CampaignRewardWindow)

std::string CampaignWindow::SetDescription(const std::vector<ItemInfo>& gifts)
{
    std::vector<std::string> lines;
    std::ranges::transform(gifts, std::back_inserter(lines), LineOf);
    return fmt::format("<size=12>\n</size><size=29>{}\n</size>", fmt::join(lines, "\n"));
}

void CampaignWindow::Open(int campaignId, Callback<bool> callback)
{
    const CampaignBonusData& row = Tables().GetCampaignBonusDataTable().At(campaignId);
    callbackClose = std::move(callback);
    textTitle->text = row.bonus_title;
    // The row's text is itself the format, into which the list of gifts is inserted.
    textDesc->text = Format(row.bonus_text, SetDescription(row.listItem()));
    Run(CoOpen(row.image));
}

// Takes the name by value, since the task may outlive the caller's string while the picture loads.
Task CampaignWindow::CoOpen(std::string image)
{
    const TouchHold hold;
    const PictureAddress address = PictureAddress::In("image/campaign_bonus/" + image, image);
    // An empty name skips the loading. The image is hidden then, and also when CoShowPicture
    // returns false.
    SetActive(rawimageBonus, !image.empty() && co_await CoShowPicture(rawimageBonus, address, {.nativeSize = true}));
    UIWindowBase::Open();
}

void CampaignWindow::OnClickClose()
{
    Close([this] { callbackClose(true); });
}

void CampaignRewardWindow::Init(MainManager& manager)
{
    mainManager = manager;
}

void CampaignRewardWindow::Open(int id, Callback<> onEndCallback)
{
    const CampaignBonusData& row = Tables().GetCampaignBonusDataTable().At(id);
    onEndEvent = std::move(onEndCallback);
    titleText->text = row.bonus_title;
    bodyText->text = row.bonus_text;
    UIWindowBase::Open();

    const std::vector<ItemInfo> items = row.listItem();
    // With a limit of 5, three gifts give three columns, eight give five, and none still gives
    // one.
    gifts->columns = std::clamp(static_cast<int>(items.size()), 1, mostColumns);
    for (int i = 0; i < gifts->Host().ChildCount(); ++i) {
        Object& cell = gifts->Host().ChildAt(i);
        // The grid's cells are reused, so those beyond the number of gifts are switched off.
        cell.SetActive(i < std::ssize(items));
        if (!cell.IsActive())
            continue;
        cell.At<RewardIcon>("IconRoot").UpdateIcon(*mainManager->poolManager, items[i].category, items[i].id);
        cell.At<Text>("Number").text = fmt::format("×{}", items[i].num);
    }
}

} // namespace game
