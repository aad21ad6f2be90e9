// The picture of one status. It blinks in the status's last ten seconds, and faster in its last three.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/data/kinds/SkillParam.h"

namespace engine {
class Animator;
class Image;
class Sprite;
} // namespace engine

namespace game {

class BattleStatusIcon : public Component {
public:
    enum class AnimeState { NONE, SEC10, SEC, HIDE };

    void Clear(); // and hides it
    void SetSprite(SkillParam::StatusType type, std::shared_ptr<Sprite> sprite); // and shows it
    void CountDown(float secondsLeft);

    SkillParam::StatusType statusType = SkillParam::StatusType::NONE;
    AnimeState animeState = AnimeState::NONE;

private:
    void StopBlinking();

    Ref<Image> image;
    Ref<Animator> animator;

    DESCRIBE(BattleStatusIcon, (Component), image, animator)
};

} // namespace game
