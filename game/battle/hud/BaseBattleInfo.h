// An actor's box in the interface. It keeps the actor's overlay over its head and up to date.
#pragma once

#include "game/battle/hud/HudPart.h"

namespace game {

class BattleStatus;

class BaseBattleInfo : public HudPart {
public:
    void PositionUpdate();
    void DispObj(bool flag); // the overlay

    Ref<BattleCharaObj> charaObj; // without one the box rests
    Ref<BattleStatus> status;
    int selfIndex = -1;

protected:
    void StatusUpdate();

private:
    OptionalRef<Object> rowPlace; // where a monster's overlay stands in the other views
    OptionalRef<Object> switchCorner; // above it and to its right the header's switches would cover the overlay

    DESCRIBE(BaseBattleInfo, (HudPart), status, rowPlace, switchCorner)
};

class BattleMonsterInfo : public BaseBattleInfo {
    void OnLateUpdate() override;

    DESCRIBE(BattleMonsterInfo, (BaseBattleInfo))
};

} // namespace game
