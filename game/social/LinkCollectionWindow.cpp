/*
 * Shows the table of links as a list of banners and follows the one tapped. Opening copies the
 * records, binds the list to the copy and then fits the window's height to their number. A tap is
 * handled by the record's type: two types open an official page and start a report, and the third
 * opens the record's own address.
 */
#include "game/social/LinkCollectionWindow.h"

#include "engine/controls/ScrollView.h"
#include "engine/device/Device.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/PictureAddress.h"
#include "game/assets/Pictures.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/CoUtils.h"
#include "game/data/master/CSVAccessor.h"
#include "game/device/SocialSDKManager.h"
#include "game/present/AchievementNotify.h"
#include "game/social/common/RecordList.h"
#include "game/sound/SoundManager.h"
#include "game/ui/lists/InfiniteContent.h"

namespace game {

REGISTER(LinkCollectionWindow)

namespace {

constexpr size_t DISPLAY_DRAW_COUNT = 5;

void DrawBanner(TextureImage& picture, const LinkCollectionData& link)
{
    ShowPicture(picture, PictureAddress::GetLinkBannerURL(link.banner_name));
}

} // namespace

void LinkCollectionWindow::Open(Callback<> onClosed)
{
    onComplete = std::move(onClosed);
    const auto& table = Tables().GetLinkCollectionDataTable();
    dataList.assign(table.begin(), table.end());
    UIWindowBase::Open();

    // The list keeps a reference to dataList, not a copy, so a later Open must refill this same
    // vector before Refresh counts it.
    list->Bind<TextureImage>(dataList, DrawBanner, OnClickBanner);
    list->Refresh(0);
    FitToBanners();
    scroll->vertical = dataList.size() > DISPLAY_DRAW_COUNT;
    SetActive(scroll->verticalBar, scroll->vertical);
}

// As tall as what it shows. Five banners need no scrolling.
void LinkCollectionWindow::FitToBanners()
{
    // What the window needs besides the viewport. If it is 600 high with a viewport of 500, the
    // frame is 100; three banners of 90 then make it 370. An empty list keeps the room of one
    // banner.
    const float frame = obj->Height() - scroll->Viewport().Height();
    const size_t inView = std::clamp<size_t>(dataList.size(), 1, DISPLAY_DRAW_COUNT);
    obj->SetHeight(frame + list->content->itemSize * static_cast<float>(inView));
}

// The reports outlive the window.
void LinkCollectionWindow::OnClickBanner(const LinkCollectionData& link)
{
    PlaySound("OK2");
    Share& share = Share::Get();
    switch (link.type) {
    case LinkCollectionData::Type::Lobi:
        share.social->lobiCommunity.OpenOfficialCommunity();
        share.utils->Run(share.achievementNotify->CoLobiJoin());
        break;
    case LinkCollectionData::Type::Twitter:
        share.social->twitter.OpenOfficialAccount();
        share.utils->Run(share.achievementNotify->CoTwitterFollow());
        break;
    case LinkCollectionData::Type::URL:
        // A record without an address only plays the sound.
        if (!link.url.empty())
            Service<Device>().OpenUrl(link.url);
        break;
    }
}

} // namespace game
