/*
 * Gives the parts of the battle's interface short ways to the battle's objects and questions. The
 * getters that need a battle go through Fight, which goes through Manager and so through
 * FindManager, where the manager is looked up and then kept. The questions about the kind of quest
 * and the record don't use the kept manager.
 */
#include "game/battle/hud/HudPart.h"

#include "engine/graphics/Camera.h"
#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "engine/ui/Group.h"
#include "engine/ui/ScreenPoints.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/flow/SceneParts.h"
#include "game/battle/staging/BattleLinkCutin.h"
#include "game/core/state/SaveQuestBattle.h"

namespace game {

BattleManager* HudPart::FindManager() const
{
    // Looked up again as long as none was found, so a call that comes too early doesn't spoil
    // later ones.
    if (!manager)
        manager = BattleUtils::GetManager();
    return manager;
}

BattleManager& HudPart::Manager() const
{
    FindManager();
    return *manager;
}

Battle& HudPart::Fight() const
{
    return *Manager().battle;
}

BattleCharaObj& HudPart::UnitAt(int slot) const
{
    return *Fight().Units()[slot];
}

bool HudPart::AreUnitsDown() const
{
    return BattleUtils::CheckAnnihilation(Fight().Units());
}

bool HudPart::AreMonstersDown() const
{
    return BattleUtils::CheckAnnihilation(Fight().Monsters());
}

bool HudPart::IsTandemEntered() const
{
    return Fight().cutin->linkCutin->IsEntry();
}

SaveQuestBattle& HudPart::Record()
{
    return SaveQB();
}

bool HudPart::IsUnion()
{
    return BattleUtils::IsQuest(QuestType::Union);
}

bool HudPart::IsRaid()
{
    return BattleUtils::IsQuest(QuestType::Raid);
}

bool HudPart::IsLabyrinth()
{
    return BattleUtils::IsQuest(QuestType::Labyrinth);
}

Object* HudPart::UnderPointer()
{
    const std::vector<Object*> touched = ObjectsAt(Input::Position());
    return touched.empty() ? nullptr : touched.front();
}

Vec3 HudPart::SeenIn(const Object& space, Vec3 fieldPoint) const
{
    return {ScreenToLocal(space, Fight().Cameras().subCamera->WorldToScreen(fieldPoint)), 0};
}

void HudPart::Reveal(Group& group, bool isShown)
{
    // The flag turns into an alpha of 1 or 0.
    group.alpha = isShown;
    group.takesTouches = isShown;
}

} // namespace game
