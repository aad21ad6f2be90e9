/*
 * Plays the joint summon of a union battle and deals its damage. CoLoad must have run first for
 * the portraits to be there, since CoStage only looks them up. CoPlay shows the stage for the
 * number of summons, then lets CoStrike show the effect and hit the monsters that still live;
 * IsPlay is true until the blow has fallen.
 */
#include "game/battle/hud/coop/BattleBurstTandemCutin.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Object.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/Battle3d.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleLoading.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/staging/Stagehands.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/SummonListData.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(BattleBurstTandemCutin)

constexpr float STRIKE_SECONDS = 2.7f;

Task BattleBurstTandemCutin::CoLoad()
{
    co_await BattleLoading::CoLoadBurstTandem(Fight());
    for (const UserUnion& member : Share::Get().param.mainToGame.unionParam.userUnionArray) {
        for (const int id : member.summonIdArray) {
            const SummonListData* row = id != 0 ? Tables().GetSummonListDataTable().Find(id) : nullptr;
            // Members may bring the same summon, and id 0 is an empty place, so a portrait already
            // there isn't loaded again.
            if (!row || portraits.contains(id))
                continue;
            const std::string name = std::to_string(row->cutin_id);
            const Picture picture = co_await CoLoadPicture(PictureAddress::In("image/monster_cutin/" + name, name));
            portraits[id] = picture.texture;
        }
    }
}

std::shared_ptr<Texture> BattleBurstTandemCutin::GetTexture(int summonId) const
{
    const auto found = portraits.find(summonId);
    return found == portraits.end() ? nullptr : found->second;
}

Task BattleBurstTandemCutin::CoPlay(std::array<int, 4> summonIdArray)
{
    entry = true;
    // CoStage needs a first summon: with none its count would be 0 and its index -1.
    if (summonIdArray.front() != 0)
        co_await CoStage(summonIdArray);
    co_await CoStrike();
    // Both flags fall together once the damage is dealt, a frame before CoPlay returns.
    entry = Fight().coUnion->isSummonLinkAdd = false;
    co_await NextFrame();
}

Task BattleBurstTandemCutin::CoStage(std::array<int, 4> summonIdArray)
{
    // The ids are counted up to the first 0: {12, 30, 0, 0} gives 2 and so the stage at index 1; a
    // full array gives 4. What stands behind a 0 is left out.
    const auto count = std::ranges::find(summonIdArray, 0) - summonIdArray.begin();
    Object& stage = *burstTandemObjArray.at(count - 1);
    for (int place = 0; place < count; ++place) {
        for (const char* picture : {"Portrait", "Shadow"})
            stage.At<TextureImage>(fmt::format("Place{}/{}", place, picture)).texture =
                GetTexture(summonIdArray[place]);
    }
    Show(stage);
    Show(scene);
    co_await scene->CoPlay("Burst");
    Hide(scene);
    Hide(stage);
}

Task BattleBurstTandemCutin::CoStrike()
{
    Battle& battle = Fight();
    const Ref<Object> effect = Manager().battle3d->burstTandem3d;
    if (effect)
        Stagehands::Seat(*effect, *battle.Boss().hitObject);
    PlaySound("Burst_Tandem");
    PlaySound("Skill_Linkaura");
    Show(effect);
    co_await Seconds(STRIKE_SECONDS);
    Hide(effect);
    for (BattleCharaObj* monster : battle.Monsters()) {
        // The damage is read only now, after the wait, and monsters that fell in the meantime are
        // passed over.
        if (monster->IsAlive())
            battle.Damage(
                *monster, battle.coUnion->burstTandem.burstTandemDamage, {.summon = true, .burstSummon = true});
    }
}

} // namespace game
