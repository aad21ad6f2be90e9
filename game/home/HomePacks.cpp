#include "game/home/HomePacks.h"

#include "engine/format/Format.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/core/state/Save.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/net/messages/home/HomeMessages.h"
#include "game/sound/SoundManager.h"
#include "game/ui/global/SimpleStretchWindow.h"

namespace game {
namespace {

constexpr auto SAVED_STATE = Save::ReserveIntIndex::MypageSlideMenu;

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
    Share::Get().save.SetReserveInt(SAVED_STATE, IsSlideMenuOpen() ? 0 : 1);
    animSlideMenu->Play(SlideMenuState());
    PlaySound(IsSlideMenuOpen() ? "WindowOpen" : "WindowClose");
    Share::Get().FileSave();
}

void HomePacks::UpdatePack(const ReceiveMainMypage& reply)
{
    UpdatePackEach(reply.buyDiaPackDay, *diaPackButton);
    UpdatePackEach(reply.buyApPackDay, *apPackButton);
    UpdatePackEach(reply.buySkipPackDay, *skipPackButton);
    UpdatePackEach(reply.buyTechGemPackDay, *techGemPackButton);
}

void HomePacks::OnClickPackButton()
{
    PlaySound("OK2");
    NOT_BUILT("LimitedShopWindow, opened on the daily pack that was tapped");
    SayStillToCome();
}

} // namespace game
