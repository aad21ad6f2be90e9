/*
 * Keeps the index of the entry in front and redraws tabs, banner and draw buttons from the offers
 * held by the page. The ticket page has no record: it is the index just past the list, and a null
 * gacha stands for it throughout. Arrows, swipes and tabs all end in `CoChangeGacha`, which
 * changes the index and calls `UpdatePage` while the banner is out of view. Draws, rates and
 * notices are passed on to the page.
 */
#include "game/gacha/select/MainGachaPhaseSelect.h"

#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"
#include "engine/base/Clock.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/ImageInfoManager.h"
#include "game/assets/Pictures.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/utils/Texts.h"
#include "game/framework/kro/Debug.h"
#include "game/gacha/page/MainGachaHome.h"
#include "game/gacha/select/MainGachaBanner.h"
#include "game/gacha/select/MainGachaButton.h"
#include "game/sound/SoundManager.h"
#include "game/spending/CostManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/gauges/MultiIconCounter.h"
#include "game/ui/lists/RecyclingList.h"

#include <fmt/format.h>

namespace game {

namespace {

using enum LotteryType;

constexpr int TICKET_TAB_PICTURE = 9998;
constexpr int MAX_DIAMOND_DISPLAY = 999'999;

std::string TimeLeft(int64_t endTime)
{
    // Whole units, rounded down: 90000 seconds read as 1 day, 5400 as 1 hour and 59 as 0 minutes.
    // A time already past counts as 0.
    const int64_t minutes = std::max<int64_t>(endTime - Clock::UnixTime(), 0) / 60, hours = minutes / 60;
    const auto words = [](int64_t count, std::string_view unit) {
        return fmt::format("あと<size=20><color=#ffc600>{}</color></size>{}", count, unit);
    };
    return hours >= 24 ? words(hours / 24, "日") : hours >= 1 ? words(hours, "時間") : words(minutes, "分");
}

std::string Grouped(int diamonds)
{
    return Utils::ToStringComma(std::clamp(diamonds, 0, MAX_DIAMOND_DISPLAY));
}

PictureAddress TabPicture(const GachaHeldParam* gacha)
{
    return GachaPicture("gacha_tab", gacha ? gacha->data.banner_id : TICKET_TAB_PICTURE);
}

} // namespace

REGISTER(MainGachaTabNode)
REGISTER(MainGachaPhaseSelect)
REGISTER(MainGachaTabButton)

void MainGachaTabNode::Set(const GachaHeldParam* gacha, std::shared_ptr<Texture> tabPicture, bool hasTicket)
{
    // The picture may be null while it is still loading. The mark belongs to the ticket page
    // alone.
    picture->texture = std::move(tabPicture);
    SetActive(exclamation, !gacha && hasTicket);
    heldTimeText->text = gacha && gacha->ShowsItsEnd() ? TimeLeft(gacha->status.endTime) : "";
}

Task MainGachaPhaseSelect::CoInit()
{
    gachaBanner->onChooseMember = [this](int index) { OnClick_BannerTabButton(index); };
    gachaBanner->onUseTicket = [this](int ticketId) { orner->OnClick_TicketGacha(ticketId); };
    // The pictures come first, so the row is complete when it appears. The cookie is read before
    // it is removed, and the page is filled before it slides in.
    co_await CoLoadBanner();
    orner->mainManager->main->ShowFrame(true, true);
    tabIndex = TabOfCookie();
    bannerTabButtonIndex = 0;
    Main::RemoveCookie<MainGachaHome::Cookie>();
    Show(obj);
    UpdatePage();
    bannerAnim->Play("Layer@InRight");
}

int MainGachaPhaseSelect::TabOfCookie() const
{
    // An item id in the cookie goes before a gacha id. If no gacha takes that item, the search
    // ends one past the list, which is the ticket page: index 5 for 5 gachas. An unknown gacha id
    // leads to the first tab.
    const auto* cookie = Main::GetCookie<MainGachaHome::Cookie>();
    if (!cookie)
        return 0;
    const auto& gachas = orner->offers.gachaList;
    const auto found = std::ranges::find_if(gachas, [&](const GachaHeldParam& gacha) {
        const GachaData& row = gacha.data;
        return cookie->itemId != 0 ? row.type1.item == cookie->itemId || row.type2.item == cookie->itemId
                                   : row.gacha_id == cookie->id;
    });
    return found == gachas.end() && cookie->itemId == 0 ? 0 : static_cast<int>(found - gachas.begin());
}

// The tabs' pictures are kept at hand: they change places in the frame in which the row turns.
Task MainGachaPhaseSelect::CoLoadBanner()
{
    for (int index = 0; index < TabCount(); ++index) {
        // Count and entry are looked up afresh in each round, and no pointer into the list is held
        // across the wait. A picture already kept is not loaded again.
        const PictureAddress address = TabPicture(GetGachaData(index));
        if (!tabPictures.contains(address.asset)) {
            const Picture picture = co_await CoLoadPicture(address);
            tabPictures[address.asset] = picture.texture;
        }
    }
}

int MainGachaPhaseSelect::TabCount() const
{
    return static_cast<int>(orner->offers.gachaList.size()) + 1;
}

const GachaHeldParam* MainGachaPhaseSelect::GetGachaData(int index) const
{
    return index < TabCount() - 1 ? &orner->offers.gachaList[index] : nullptr;
}

// Throws on the ticket page, whose index lies past the list, so ask `GetGachaData` first where
// that page may be in front.
const GachaHeldParam& MainGachaPhaseSelect::Chosen() const
{
    const GachaHeldParam& entry = orner->offers.gachaList.at(tabIndex);
    return entry.listGachaData.empty() ? entry : entry.listGachaData.at(bannerTabButtonIndex);
}

void MainGachaPhaseSelect::UpdatePage()
{
    // The offers may have become fewer: index 7 of what are now 6 tabs becomes 5, the ticket page.
    tabIndex = std::min(tabIndex, TabCount() - 1);
    ShowTabs();
    // The row was just drawn with the pictures at hand, and is drawn again once the others have
    // come.
    Run(CoShowLateTabs());
    ShowDiamonds();

    const GachaHeldParam* entry = GetGachaData(tabIndex);
    SetActive(gachaControls, entry != nullptr);
    if (!entry)
        return gachaBanner->ShowTickets(orner->offers.ListedTickets());
    // Also brings the index back to 0 for an entry without members, whose list is empty.
    if (bannerTabButtonIndex >= std::ssize(entry->listGachaData))
        bannerTabButtonIndex = 0;
    gachaBanner->ShowGacha(*entry, bannerTabButtonIndex);
    ShowButtons();
    // Comes last, so the page is already filled when the notice of an ended gacha opens over it.
    if (entry->ShowsItsEnd() && entry->IsOver())
        orner->OpenUpdateGachaWindow();
}

void MainGachaPhaseSelect::ShowDiamonds()
{
    const UserInfo& player = Share::Get().param.userInfo;
    diamondText->text = Grouped(player.payDiamond);
    freeDiaText->text = Grouped(player.freeDiamond);
}

// For a gacha that a new status has brought.
Task MainGachaPhaseSelect::CoShowLateTabs()
{
    co_await CoLoadBanner();
    ShowTabs();
}

void MainGachaPhaseSelect::ShowTabs()
{
    // Starts half a row before the entry in front. With 7 nodes and index 1 the places run from -2
    // to 4, and the fourth node gets 1. Places outside the range are wrapped, so a short list
    // repeats itself along the row.
    int place = tabIndex - static_cast<int>(tabs.size()) / 2;
    for (const auto& tab : tabs) {
        const GachaHeldParam* gacha = GetGachaData(WrapIndex(place++, TabCount()));
        // `find` rather than `[]`, which would add an empty entry and make `CoLoadBanner` take the
        // picture for loaded.
        const auto picture = tabPictures.find(TabPicture(gacha).asset);
        tab->Set(gacha, picture == tabPictures.end() ? nullptr : picture->second, orner->offers.HasTicket());
    }
    dots->Init(TabCount());
    dots->SetNumber(tabIndex);
}

void MainGachaPhaseSelect::ShowButtons()
{
    const GachaHeldParam& gacha = Chosen();
    SetActive(singleButton, !gacha.HasOnlyMultipleDraws());
    SetActive(oneDayButton, !gacha.HasOnlyMultipleDraws());
    singleButton->SetDraw(gacha, TYPE1_DIA, orner->offers);
    oneDayButton->SetDraw(gacha, TYPE1_PAY, orner->offers);
    multiButton->SetDraw(gacha, MultipleType(), orner->offers);
}

LotteryType MainGachaPhaseSelect::MultipleType() const
{
    const GachaHeldParam& gacha = Chosen();
    const auto& status = gacha.status.type2;
    // Paid diamonds are asked for only if the row or the status knows a paid draw and the status
    // has none for ordinary diamonds. Where both exist, TYPE2_DIA wins.
    const bool takesPaid = status.pay != LotteryStatus::NONE || gacha.data.type2.pay > 0;
    return takesPaid && status.diamond == LotteryStatus::NONE ? TYPE2_PAY : TYPE2_DIA;
}

void MainGachaPhaseSelect::ChangeGacha(int steps)
{
    // A press on the tab already in front gives 0 and starts nothing.
    if (steps != 0)
        orner->RunErrand(CoChangeGacha(steps));
}

Task MainGachaPhaseSelect::CoChangeGacha(int steps)
{
    // The tabs take their new places at once, and the row is shifted back by as much, so nothing
    // seems to jump. For 2 steps at a pitch of 100 it starts at 200 and glides to 0.
    tabIndex = WrapIndex(tabIndex + steps, TabCount());
    bannerTabButtonIndex = 0;
    ShowTabs();
    tabRow->anchoredPosition.x = steps * tabPitch;
    Tweens::To(*tabRow, Property::X, 0, {.seconds = turnSeconds, .ease = Ease::OutCubic});
    co_await bannerAnim->CoPlay(steps > 0 ? "Layer@OutLeft" : "Layer@OutRight");
    // Between the two animations, so that the banner changes while it is out.
    UpdatePage();
    PlaySound("Swipe");
    co_await bannerAnim->CoPlay(steps > 0 ? "Layer@InRight" : "Layer@InLeft");
}

void MainGachaPhaseSelect::OnClick_BannerTabButton(int index)
{
    if (orner->LockButton() || index == bannerTabButtonIndex)
        return;
    PlaySound("Swipe");
    bannerTabButtonIndex = index;
    // The whole page, because each member has its own draws, prices and badge.
    UpdatePage();
}

void MainGachaPhaseSelect::OnClick_SingleGacha()
{
    // On the ticket page there is no gacha to draw from, and `Chosen` would throw.
    if (GetGachaData(tabIndex))
        orner->OnClick_DiamondGacha(Chosen(), TYPE1_DIA);
}

void MainGachaPhaseSelect::OnClick_MultiGacha()
{
    // The type is worked out by the same method as for the button's price, so the draw asked for
    // matches the one shown.
    if (GetGachaData(tabIndex))
        orner->OnClick_DiamondGacha(Chosen(), MultipleType());
}

void MainGachaPhaseSelect::OnClick_OneDayGacha()
{
    if (GetGachaData(tabIndex))
        orner->OnClick_DiamondGacha(Chosen(), TYPE1_PAY);
}

void MainGachaPhaseSelect::OnClick_Rate()
{
    if (!orner->LockButton())
        orner->RunErrand(orner->CoShowRates(Chosen().data, false));
}

void MainGachaPhaseSelect::OnClick_Detail()
{
    if (!orner->LockButton())
        orner->RunErrand(orner->CoShowNotice(Chosen().status.info_id));
}

void MainGachaPhaseSelect::OnClick_BuyDiamond()
{
    if (!orner->LockButton())
        orner->mainManager->costManager->OpenBuyDiamondWindow();
}

void MainGachaPhaseSelect::OnClick_Debug()
{
    constexpr int IDS = 150;
    // Ids 0 to 149 are tried, and each one without data is logged as a warning.
    for (int id = 0; id < IDS; ++id) {
        if (orner->mainManager->imageInfoManager->GetList(ImageInfoManager::ImageInfoType::UNIT_MYPAGE, id))
            Debug::Log(fmt::format("id:{}データあり", id));
        else
            Debug::LogWarning(fmt::format("id:{}データなし", id));
    }
}

void MainGachaTabButton::Init(int index, MainGachaPhaseSelect& phase)
{
    tabIndex = index;
    orner = &phase;
}

void MainGachaTabButton::OnClick()
{
    // Before `Init` there is no phase, and the press is ignored. Afterwards the row turns by the
    // distance: from entry 1 to entry 4 is 3 steps.
    if (orner)
        orner->OnClick_TabButton(tabIndex);
}

} // namespace game
