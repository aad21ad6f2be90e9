/*
 * Shows the days left of each pack, offers the packs in a shop window and remembers whether the
 * slide menu is open. Set takes over the reply and locks the pack buttons; CoDairyWindow unlocks
 * them and offers the expired packs one after another; a tap offers a single pack through the same
 * CoOffer. The reply is shared with the caller, so what a purchase changes in it is seen there
 * too.
 */
#include "game/home/HomePacks.h"

#include "engine/format/Format.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/core/state/Save.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/net/messages/home/HomeMessages.h"
#include "game/shop/LimitedShopWindow.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/TouchBlock.h"

namespace game {
namespace {

constexpr auto SAVED_STATE = Save::ReserveIntIndex::MypageSlideMenu;

// Where the reply tells of a pack, and the days that it has left when just bought.
struct Pack {
    int ReceiveMainMypage::* id;
    int ReceiveMainMypage::* day;
    bool ReceiveMainMypage::* expired;
    int daysWhenBought;
};

using Reply = ReceiveMainMypage;
// The index is the pack's number in packButtons, in OnClickPackButton and in CoOffer, so the order
// must match the buttons.
constexpr std::array<Pack, 4> PACKS{{
    {&Reply::buyDiaPackId, &Reply::buyDiaPackDay, &Reply::buyDiaPackExpired, 29},
    {&Reply::buyApPackId, &Reply::buyApPackDay, &Reply::buyApPackExpired, 30},
    {&Reply::buySkipPackId, &Reply::buySkipPackDay, &Reply::buySkipPackExpired, 30},
    {&Reply::buyTechGemPackId, &Reply::buyTechGemPackDay, &Reply::buyTechGemPackExpired, 30},
}};

bool IsSlideMenuOpen()
{
    return Share::Get().save.GetReserveInt(SAVED_STATE) == 1;
}

const char* SlideMenuState()
{
    return IsSlideMenuOpen() ? "SlideMenu@Open" : "SlideMenu@Close";
}

void UpdatePackEach(int day, Object& button)
{
    // A pack with 1 day left is still on, one with 0 is off.
    button.At("On").SetActive(day > 0);
    button.At("Off").SetActive(day <= 0);
    button.At<Text>("On/Days/Label").text = Format("{0}日", day);
}

} // namespace

REGISTER(HomePacks)

void HomePacks::RestoreSlideMenu()
{
    animSlideMenu->Play(SlideMenuState(), 1, 0, 1);
}

void HomePacks::OnClickSlideMenuButton()
{
    // Written first, because the state to play and the sound below are both read back from the
    // save.
    Share::Get().save.SetReserveInt(SAVED_STATE, IsSlideMenuOpen() ? 0 : 1);
    animSlideMenu->Play(SlideMenuState());
    PlaySound(IsSlideMenuOpen() ? "WindowOpen" : "WindowClose");
    Share::Get().FileSave();
}

void HomePacks::Set(MainManager& manager, std::shared_ptr<ReceiveMainMypage> reply, Callback<> onBought)
{
    mainManager = manager;
    recv = std::move(reply);
    this->onBought = std::move(onBought);
    isSelling = false;
    UpdatePack();
}

void HomePacks::UpdatePack()
{
    for (size_t i = 0; i < PACKS.size(); ++i)
        UpdatePackEach((*recv).*PACKS[i].day, *packButtons.at(i));
}

Task HomePacks::CoDairyWindow()
{
    isSelling = true;
    for (int pack = 0; pack < std::ssize(PACKS); ++pack) {
        if ((*recv).*PACKS[pack].expired)
            co_await CoOffer(pack);
    }
}

void HomePacks::OnClickPackButton(int pack)
{
    if (!isSelling)
        return;
    PlaySound("OK2");
    Run(CoOffer(pack));
}

Task HomePacks::CoOffer(int index)
{
    const Pack& pack = PACKS.at(index);
    // The captured reference stays good after this task has ended, since PACKS is static.
    const auto onResult = [this, &pack](bool isBought) {
        if (!isBought)
            return;
        (*recv).*pack.day = pack.daysWhenBought;
        ++recv->presentCount;
        UpdatePack();
        onBought();
    };
    Signal closed;
    {
        // The hold ends with this block, before the wait for `closed`; otherwise it would last for
        // as long as the window is open.
        const TouchHold hold;
        const Ref<LimitedShopWindow> window = co_await mainManager->mainShare->CoCreate<LimitedShopWindow>();
        window->Open((*recv).*pack.id, (*recv).*pack.day < 1, *mainManager, Guard(this, onResult), closed);
    }
    co_await closed;
}

} // namespace game
