// One of the lobby's four slots: a member, or the place for one.
#pragma once

#include "engine/scene/Object.h"
#include "game/model/union/UnionUser.h"

namespace engine {
class Group;
class Image;
class Text;
} // namespace engine

namespace game {

class AnimatorWrapper;
class MainManager;
class PartnerView;

class MainUnionRoomNode : public Component {
public:
    static constexpr float updateStampTime = 4, waitStampTime = 6;

    void UpdateNodeIcon(MainManager& manager, const UnionBattle::RoomParam& member);

    // A stamp shows for `updateStampTime`, and locks the slot against others for `waitStampTime`. Nothing happens for
    // an empty slot, or an id that is no stamp.
    void SetStamp(int stampId);
    bool IsStampLocked() const { return stampTask.IsRunning(); }

private:
    Task CoShowStamp();

    Ref<Object> objIn, objNone, objFriendShip, statusMarks, dropBoostMarks;
    Ref<Text> textName, textPower;
    Ref<PartnerView> partner;
    Ref<Image> imagePowerRank, imageStamp;
    Ref<AnimatorWrapper> balloon;
    Color colorMyself, colorOther;

    TaskHandle stampTask;

    DESCRIBE(MainUnionRoomNode, (Component), objIn, objNone, objFriendShip, statusMarks, dropBoostMarks, textName,
        textPower, partner, imagePowerRank, imageStamp, balloon, colorMyself, colorOther)
};

// Makes its Group blink, in step with all others.
class MainUnionRoomAlpha : public Component {
    void OnUpdate() override;

    Ref<Group> group;

    DESCRIBE(MainUnionRoomAlpha, (Component), group)
};

} // namespace game
