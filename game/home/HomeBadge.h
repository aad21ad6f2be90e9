// The count on one of the home page's round buttons. While something waits there, the button's icon stirs.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Text;
}

namespace game {

class AnimatorWrapper;

class HomeBadge : public Component {
public:
    // 0 hides the badge; any other count reads 1 to 99.
    void Set(int count);
    // Lets the number run up to the count.
    void CountUp();

private:
    Ref<AnimatorWrapper> anim;
    Ref<Object> badge;
    Ref<Text> badgeText;
    std::string animName;
    int number = 0;

    DESCRIBE(HomeBadge, (Component), anim, badge, badgeText, animName)
};

} // namespace game
