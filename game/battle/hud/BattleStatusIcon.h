// The picture of one status. It blinks in the status's last ten seconds, and faster in its last three.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/data/kinds/SkillParam.h"

namespace engine {
class Animator;
class Image;
} // namespace engine

namespace game {

namespace BattleClass {
struct BuffStatus;
}

class BattleStatusIcon : public Component {
public:
    enum class AnimeState { NONE, SEC10, SEC, HIDE };

    void Clear(); // and hides it
    void SetSprite(SkillParam::StatusType type, bool isAbility); // and shows it
    void IconUpdate(const BattleClass::BuffStatus& entry); // the same, blinking

    SkillParam::StatusType statusType = SkillParam::StatusType::NONE;
    AnimeState animeState = AnimeState::NONE;

private:
    void CountDown(float secondsLeft);
    void StopBlinking();

    Ref<Image> image;
    Ref<Animator> animator;
    bool isOfAbility = false;

    DESCRIBE(BattleStatusIcon, (Component), image, animator)
};

} // namespace game
