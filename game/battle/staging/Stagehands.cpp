/*
 * Gives the staging code short ways to the running battle, along with helpers that load a copy,
 * reset a transform and add points. The accessors lead through Manager, which raises an error when
 * there is no battle, so their callers get a reference without testing for one.
 */
#include "game/battle/staging/Stagehands.h"

#include "engine/scene/Template.h"
#include "game/assets/DataLoader.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/hud/BattleHeader.h"
#include "game/battle/hud/coop/BattleCoRaid.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/coop/BattleUnionAction.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/tasks/CoUtils.h"
#include "game/framework/kro/ObjectUtils.h"

namespace game::Stagehands {

BattleManager& Manager()
{
    if (BattleManager* manager = BattleUtils::GetManager())
        return *manager;
    Raise("There is no battle to stage");
}

Battle& TheBattle()
{
    return *Manager().battle;
}

Battle3d& Field()
{
    return *Manager().battle3d;
}

BattleClass::CameraManager& Cameras()
{
    return *Field().cameraManager;
}

TaskOf<Ref<Object>> CoLoadCopy(std::string bundle, Ref<Object> parent)
{
    Signal<std::shared_ptr<Asset>> loaded;
    co_await CoUtils::CoLoad2(BundleName(bundle), loaded);
    const auto original = loaded.HasCome() ? std::dynamic_pointer_cast<Template>(loaded.Result()) : nullptr;
    // The result is null if the load brought nothing, if the asset is no Template, or if the
    // parent is null after the wait.
    if (!original || !parent)
        co_return nullptr;
    Hide(original->Root());
    co_return Kro::Utils::Clone(&original->Root(), parent);
}

void Seat(Object& object, Object& parent)
{
    // The parent comes first, since the values below are relative to it.
    object.SetParent(&parent);
    object.SetLocalPosition({});
    object.SetDegrees({});
    object.scale = Vec3(1);
}

bool AddPreventPoint(int points)
{
    Battle& battle = TheBattle();
    BattleUnionAction& action = *battle.header->monsterDeck.unionAction;
    if (!action.isCountDown)
        return false;
    // Sets both totals at once: 30 and 5 more points make 35 in the action and in the save.
    SaveQB().totalPreventPoint = action.totalPreventPoint += points;
    battle.coUnion->connectWait0 = battle.raid->connectWait0 = true;
    return true;
}

} // namespace game::Stagehands
