// Four switches that filter rooms by difficulty. One is locked if the bosses have no such quest or the player's rank is
// too low for it. The choice, less what is locked, is kept in the model.
#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "game/multiplayer/union/model/UnionBosses.h"

namespace engine {
class Toggle;
}

namespace game {

class UnionRoomLevelTab : public Component {
public:
    // None of these tells `onChanged`. Until there are bosses every difficulty counts; an empty list changes nothing.
    void Init(const std::vector<int>& unionIds);
    void ChangeBoss(const std::vector<int>& unionIds);
    // Invitations are shown whatever their difficulty.
    void ChangeInvitedMode(bool isInvited);
    void SetDifficulty(UnionBattle::Difficulty difficulty);

    UnionBattle::BitDifficulty Bit() const { return bit; }
    bool Has(UnionBattle::Difficulty difficulty) const { return HasBit(bit, difficulty); }

private:
    void CheckButton();
    void Choose(int bits);
    void OnClickTab(UnionBattle::Difficulty difficulty);

    std::vector<Ref<Toggle>> tabs;
    Event<> onChanged;

    std::vector<int> bosses;
    UnionBattle::BitDifficulty bit = UnionBattle::ALL_DIFFICULTIES;

    DESCRIBE(UnionRoomLevelTab, (Component), tabs, onChanged, OnClickTab)
};

} // namespace game
