// The place of the quest on show, above a chapter's quests. A picture that doesn't come leaves its stage blank.
#pragma once

#include "engine/scene/Object.h"
#include "game/Prelude.h"

#include <set>

namespace engine {
class Texture;
class TextureImage;
} // namespace engine

namespace game {

class StagePicture : public Component {
public:
    Task CoLoad(std::set<int> stageIds);
    void SetStageTexture(int stageId); // at once
    // After the fade that is under way. The first one after a load is there at once.
    void SetStageTextureFade(int stageId);

    bool IsMoving() const override { return change.IsRunning(); }

private:
    Task CoLoadStage(int stageId);
    Task CoChange(TaskHandle previous, int stageId);

    Ref<TextureImage> stageImageFront, stageImageBack;
    std::map<int, std::shared_ptr<Texture>> stageTextures;
    TaskHandle change;

    DESCRIBE(StagePicture, (Component), stageImageFront, stageImageBack)
};

} // namespace game
