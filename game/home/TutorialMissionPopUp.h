// The home page's banner that names the next beginner mission, and shows how many are done.
#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class ButtonEx;

class TutorialMissionPopUp : public Component {
public:
    // A next mission that the tables lack has no name.
    void SetText(int num, int maxNum);
    // Lets count and gauge run up from nothing.
    void CountUp();
    Event<>& onClickEvent();

private:
    void ShowProgress(float shown);

    Ref<ButtonEx> button;
    Ref<Text> message, count;
    Ref<Image> fill;
    int done = 0, total = 1;

    DESCRIBE(TutorialMissionPopUp, (Component), button, message, count, fill)
};

} // namespace game
