/*
 * Lets the player pick one weapon or accessory for the unit named in the cookie, and sends the
 * choice to the server. The cookie's equipType decides the title, the kind of list, the sort
 * settings and the piece that is changed. The list calls ServerRequestByLabyrinth with the chosen
 * id, and the page goes back when the server call is done.
 */
#include "game/labyrinth/corps/MainLabyrinthUnitEquip.h"

#include "game/core/state/Share.h"
#include "game/equipment/MainEquipScroll.h"
#include "game/labyrinth/Season.h"
#include "game/sound/SoundManager.h"
#include "game/sound/Voices.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/framework/Main.h"

namespace game {

REGISTER(MainLabyrinthUnitEquip)

void MainLabyrinthUnitEquip::Init(PageParam param)
{
    // The cookie is copied before anything else, as the staging and CoInit both read it.
    cookie = Main::EditCookie<Cookie>();
    InitStaging(cookie.bgName);
    Run(CoInit(std::move(param)));
}

Task MainLabyrinthUnitEquip::CoInit(PageParam param)
{
    const bool isWeapon = cookie.equipType == EquipType::Weapon;
    mainManager->header->SetTitle(isWeapon ? "武器選択" : "装飾品選択");
    co_await scroll->CoInitScroll(mainManager,
        {.unit = InOutfit(cookie.unitMasterId, Outfit::Labyrinth),
            .type = isWeapon ? game::EquipType::WEAPON : game::EquipType::ACCESSORY,
            .sortPlace = isWeapon ? SortPageType::UnitEquip_Weapon : SortPageType::UnitEquip_Accessory,
            .outfit = Outfit::Labyrinth,
            .onChosen = [this](int64_t uniqueId) { Run(ServerRequestByLabyrinth(uniqueId)); }});
    BasePageStagind::Init(param);
}

void MainLabyrinthUnitEquip::Dispose()
{
    scroll->ReleaseWindows();
    BasePageStagind::Dispose();
}

Task MainLabyrinthUnitEquip::ServerRequestByLabyrinth(int64_t uniqueId)
{
    // Both pieces start as UNCHANGED and only one is overwritten: choosing weapon 900 sends 900
    // for the weapon and leaves the accessory alone.
    EditEquip::Equipment pieces{EditEquip::UNCHANGED, EditEquip::UNCHANGED};
    pieces[cookie.equipType == EquipType::Weapon ? EditEquip::Weapon : EditEquip::Accessory] = uniqueId;
    EditEquip::Changes changes;
    changes[cookie.unitMasterId] = pieces;
    co_await Labyrinth::CallEquipAPI(EditEquip::GetChangedUnits(changes));
    // Taking a piece off sends 0, and then the unit doesn't speak; the sound is played either way.
    if (uniqueId != 0) {
        Share::Get().soundMgr->StopVoice();
        Utils::PlayUnitVoice(cookie.unitMasterId, UnitVoiceType::EQUIPMENT);
    }
    PlaySound("Equip");
    mainManager->main->SetPageBefore();
}

void MainLabyrinthUnitEquip::OnClickBack()
{
    PlaySound("WindowClose");
    mainManager->main->SetPageBefore();
}

} // namespace game
