// The result of an expedition, played over the map. It can be played any number of times.
#pragma once

#include "engine/scene/Object.h"
#include "game/Prelude.h"

namespace engine {
class Text;
class TextureImage;
} // namespace engine

namespace game {

class MainManager;
class ResultBase;
class UIWindowBase;

class ExpeditionResultObject : public Component {
public:
    // Fetches and books the result, and ends when the player has seen it. Answers the place that it has opened, or 0.
    TaskOf<int> CoStartResult(Ref<MainManager> manager);
    void AnnounceRelease(int stageId);

private:
    Ref<ResultBase> obj;
    Ref<UIWindowBase> windowRelease;
    Ref<TextureImage> imageStageWindow;
    Ref<Text> textStageWindow;

    DESCRIBE(ExpeditionResultObject, (Component), obj, windowRelease, imageStageWindow, textStageWindow)
};

} // namespace game
