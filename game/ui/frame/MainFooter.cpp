/*
 * Moves the footer between two heights, sets its badges and turns presses into page changes or the
 * menu. The badge setters work apart from each other, except that SetEnableCampaign also moves the
 * gacha and shop badges to suit the captions. The click handlers all heed `touchBlock`, and a
 * press that leads to the gacha or the shop also puts out its badge for new things.
 */
#include "game/ui/frame/MainFooter.h"

#include "engine/format/Format.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/shop/CampaignData.h"
#include "game/net/messages/account/NoticeMessages.h"
#include "game/sound/SoundManager.h"
#include "game/ui/frame/MainMenuWindow.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/TouchBlock.h"

namespace game {

REGISTER(MainFooter)

namespace {

constexpr float IN_POS_Y = 0, OUT_POS_Y = -168;
constexpr int GACHA_TICKET_ID = 20, MAX_TICKET_DISPLAY = 99;
constexpr int MYPAGE_NOTICE_TYPE = 1;

// Badges stand lower under a campaign's caption.
constexpr float COUNT_Y = 30, FLAG_Y = 32;
constexpr float CAMPAIGN_COUNT_Y = 18.3f, CAMPAIGN_FLAG_Y = 21;

// The motion starts over at every call with true, even if the badge already shows.
void ShowFlag(AnimatorWrapper& badge, bool flag)
{
    badge.Host().SetActive(flag);
    if (flag)
        badge.Play("Newmove02");
}

} // namespace

void MainFooter::OnStart()
{
    // Runs the stored number through the setter, which writes the same number back and brings the
    // badge in line.
    SetCountMenuBadge(Share::Get().param.numFrendRequest);
}

void MainFooter::In()
{
    obj->anchoredPosition.y = IN_POS_Y;
}

void MainFooter::Out()
{
    obj->anchoredPosition.y = OUT_POS_Y;
}

void MainFooter::SetCountMenuBadge(int count)
{
    Share::Get().param.numFrendRequest = count;
    menuBadge->SetActive(count > 0);
}

void MainFooter::SetEnableShopBadge(bool flag)
{
    ShowFlag(*shopBadge, flag);
}

void MainFooter::SetEnableNewGachaBadge(bool flag)
{
    ShowFlag(*newGachaBadge, flag);
}

void MainFooter::SetGachaBadge()
{
    // Only the text is limited: 150 tickets read as 99, while the badge goes by the real number
    // and hides at 0.
    const int tickets = Utils::GetItemNum(GACHA_TICKET_ID);
    gachaTicketNum->text = std::to_string(std::min(tickets, MAX_TICKET_DISPLAY));
    gachaBadge->SetActive(tickets > 0);
}

void MainFooter::SetMypageBadge(bool flag)
{
    mypageBadge->SetActive(flag);
}

void MainFooter::OnNotice(const ReceiveNoticeGet& notice)
{
    // One entry of this type is enough. A notice without one, or with an empty list, takes the
    // mark away.
    SetMypageBadge(std::ranges::any_of(
        notice.statusNoticeList, [](const auto& entry) { return entry->type == MYPAGE_NOTICE_TYPE; }));
}

void MainFooter::SetEnableCampaign(const std::vector<int>& campaignIds)
{
    // Both are hidden first, so a campaign that is no longer listed loses its marker.
    Hide(campGachaObj);
    Hide(campShopObj);
    // Goes in table order, not in that of `campaignIds`: of two listed shop campaigns, the later
    // row asks for its caption last.
    for (const CampaignData& campaign : Tables().GetCampaignDataTable()) {
        if (std::ranges::count(campaignIds, campaign.id) == 0)
            continue;
        if (campaign.campaign_type == CampaignData::Campaign_Type::Shop)
            ShowCampaign(*campShopObj, *campShopTextImage, campaign.asset_name);
        else if (campaign.campaign_type == CampaignData::Campaign_Type::Gacha)
            ShowCampaign(*campGachaObj, *campGachaTextImage, campaign.asset_name);
    }
    // Has to follow the loop, which decides whether the markers show. With a gacha caption the
    // count moves from 30 down to 18.3.
    gachaBadge->anchoredPosition.y = campGachaObj->IsActive() ? CAMPAIGN_COUNT_Y : COUNT_Y;
    newGachaBadge->Host().anchoredPosition.y = campGachaObj->IsActive() ? CAMPAIGN_FLAG_Y : FLAG_Y;
    shopBadge->Host().anchoredPosition.y = campShopObj->IsActive() ? CAMPAIGN_FLAG_Y : FLAG_Y;
}

void MainFooter::ShowCampaign(Object& marker, TextureImage& caption, const std::string& assetName)
{
    Show(marker);
    ShowPicture(caption, PictureAddress::GetCampaignTextURL(assetName), {.nativeSize = true});
}

void MainFooter::OnClickPageButton(SubPage page)
{
    if (touchBlock)
        return;
    PlaySound("OK2");
    mainManager->main->SetPage(page);
}

void MainFooter::OnClickGachaButton()
{
    OnClickPageButton(SubPage::GachaHome);
    // OnClickPageButton doesn't tell whether it acted, so the block is asked again: a blocked
    // press must leave the badge lit.
    if (!touchBlock)
        SetEnableNewGachaBadge(false);
}

void MainFooter::OnClickShopButton()
{
    OnClickPageButton(SubPage::ShopHome);
    if (!touchBlock)
        SetEnableShopBadge(false);
}

void MainFooter::OnClickMenuButton()
{
    if (!touchBlock)
        Run(CoOpenMenu());
}

Task MainFooter::CoOpenMenu()
{
    // Held until the window is there, so that a second press can't ask for it again meanwhile.
    BlockTouches(true);
    const Ref<MainMenuWindow> menu = co_await mainManager->mainShare->CoCreate<MainMenuWindow>();
    BlockTouches(false);
    // The window's buttons act through this, so it is set before they can be pressed.
    menu->mainManager = mainManager;
    menu->OpenWindow(menuBadge->IsActive());
}

} // namespace game
