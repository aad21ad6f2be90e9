/*
 * Lets the player pick a piece for the unit named in the cookie. CoLoad reads the cookie and fills
 * the list, whose choice runs CoEquip; that gets a reply, repeats the change in the local stock
 * and goes back. The later steps depend on the cookie that CoLoad stored.
 */
#include "game/equipment/MainEquip.h"

#include "engine/scene/Waits.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/utils/Tutorial.h"
#include "game/equipment/MainEquipScroll.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/units/UnitMessages.h"
#include "game/sound/SoundManager.h"
#include "game/sound/Voices.h"
#include "game/tutorial/TutorialDummyServer.h"
#include "game/tutorial/TutorialPopup.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/frame/UIFocus.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"

namespace game {

REGISTER(MainEquip)

namespace {

constexpr int TUTORIAL_WEAPON_ID = 19;
constexpr int TUTORIAL_STEP_EQUIPPED = 140;

// The request is taken by value so that it lives on in the coroutine while the answer is awaited.
// In the tutorial a prepared reply takes the server's place, and CoEquip goes on the same way.
TaskOf<std::shared_ptr<ReceiveEquipUnit>> CoAsk(SendUnitEquip request)
{
    if (Utils::IsTutorialMypagePart())
        co_return TutorialDummyServer::GetReceive<ReceiveEquipUnit>(TutorialDummyServer::ID::Myp_UnitEquip);
    co_return co_await AskServer(request);
}

} // namespace

Task MainEquip::CoLoad(PageParam param)
{
    cookie = Main::EditCookie<Cookie>();
    const auto unit = Share::Get().param.GetStockUnitInfo(cookie.selectUniqueId);
    // The list's active state also carries the result: CoEntered finds it inactive when there was
    // no unit, and goes back.
    SetActive(scrollEquip, unit != nullptr);
    if (!unit)
        co_return Log::Error("対象となるユニットのユニークIDが渡されていません");

    const bool isWeapon = cookie.typeEquip == EquipType::WEAPON;
    mainManager->header->SetTitle(isWeapon ? "武器選択" : "装飾品選択");
    co_await scrollEquip->CoInitScroll(mainManager,
        {.unit = *unit,
            .type = cookie.typeEquip,
            .sortPlace = isWeapon ? SortPageType::UnitEquip_Weapon : SortPageType::UnitEquip_Accessory,
            .onChosen = [this](int64_t equipUId) { Run(CoEquip(equipUId)); }});
}

void MainEquip::Dispose()
{
    scrollEquip->ReleaseWindows();
    LoadingPage::Dispose();
}

Task MainEquip::CoEntered()
{
    if (!scrollEquip->Host().IsActive())
        OnClickBack();
    else if (Utils::IsTutorialMypagePart() && mainManager->tutorialFocus)
        co_await CoTutorial();
    else
        TutorialPopup::Open(TutorialPopupID::EQUIPMENT_SET, *mainManager);
}

Task MainEquip::CoTutorial()
{
    const auto& owned = Share::Get().param.stockWeaponInfoList;
    // If the player owns several of this weapon, the first one is used.
    const auto weapon = std::ranges::find(owned, TUTORIAL_WEAPON_ID, &StockWeaponInfo::masterId);
    if (weapon == owned.end())
        co_return Log::Warning("The tutorial's weapon is not owned");
    const int64_t uniqueId = (*weapon)->uniqueId;

    co_await mainManager->tutorialFocus->AwaitTap("EquipChange4");
    // The tap is only awaited; the selection is then made here, for the weapon found above.
    scrollEquip->onClickEquipButton(uniqueId);
    co_await mainManager->tutorialFocus->AwaitTap("EquipChange5");
    co_await Api().CoSendTutorialID(TUTORIAL_STEP_EQUIPPED, true);
    co_await scrollEquip->CoClickChangeButton();
}

// An equipUId of 0 empties the slot, and then no voice is played.
Task MainEquip::CoEquip(int64_t equipUId)
{
    const bool isWeapon = cookie.typeEquip == EquipType::WEAPON;
    SendUnitEquip request;
    request.unitUId = cookie.selectUniqueId;
    request.type = isWeapon ? SendUnitEquip::EquipType::WEAPON : SendUnitEquip::EquipType::ACCESSORY;
    request.equipUId = equipUId;
    const auto reply = co_await CoAsk(request);

    const Param& model = Share::Get().param;
    // Chosen once as a pointer to member, so the former wearer and the new one are changed in the
    // same field.
    const auto slot = isWeapon ? &StockUnitInfo::weaponUid : &StockUnitInfo::accessoryUid;
    // The former wearer is cleared first. If piece 70 goes from unit 5 to unit 8, unit 5 gets 0
    // and unit 8 gets 70; were both the same unit, this order would still leave 70 in place.
    if (const auto formerWearer = model.GetStockUnitInfo(reply->removeUId))
        (*formerWearer).*slot = 0;
    if (const auto unit = model.GetStockUnitInfo(request.unitUId)) {
        (*unit).*slot = equipUId;
        if (isWeapon && equipUId != 0) {
            // Ends a voice that is still speaking, so the new one doesn't talk over it.
            Share::Get().soundMgr->StopVoice();
            Utils::PlayUnitVoice(unit->masterId, UnitVoiceType::EQUIPMENT);
        }
    }
    PlaySound("Equip");
    // Comes last, so the stock already holds the new equipment when the page before returns.
    mainManager->main->SetPageBefore();
}

} // namespace game
