// What a duplicate has given a summon: arousal and medals.
#pragma once

#include "game/growth/duplicate/AutoGrowWindow.h"
#include "game/model/GrowParam.h"

namespace engine {
class Text;
}

namespace game {

class SummonAutoGrowWindow : public AutoGrowWindow {
public:
    static constexpr SharedObject SHARED = SharedAs("SummonAutoGrowWindow");

    // Makes the shared window, and ends when it has closed. With `autoGrow` it also books the growth.
    static Task CoShow(Ref<MainManager> manager, SummonGrowParam param, bool autoGrow);

private:
    Task CoOpen(Ref<MainManager> manager, SummonGrowParam param, bool autoGrow);

    Ref<Object> objArousalMax;
    Ref<Text> textGetMedal, textBeforeArousal, textAfterArousal;

    DESCRIBE(SummonAutoGrowWindow, (AutoGrowWindow), objArousalMax, textGetMedal, textBeforeArousal, textAfterArousal)
};

} // namespace game
