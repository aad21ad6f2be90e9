/*
 * Loads the background pictures of a set of stages and shows one of them, at once or by a fade.
 * The pictures are kept by stage id, so CoLoad has to finish before a stage is shown. The front
 * image fades out over the back one and then takes over its texture.
 */
#include "game/quest/list/StagePicture.h"

#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/QuestChapterData.h"

namespace game {

REGISTER(StagePicture)

namespace {

constexpr auto DEFAULT_PICTURE = "bac_003_01";
constexpr float FADE_STEP = 0.24f; // a frame

} // namespace

Task StagePicture::CoLoad(std::set<int> stageIds)
{
    stageTextures.clear();
    stageImageFront->texture = stageImageBack->texture = nullptr;
    // The loads are started together and awaited afterwards, so they overlap.
    std::vector<TaskHandle> loads;
    for (const int stageId : stageIds)
        loads.push_back(Run(CoLoadStage(stageId)));
    for (const TaskHandle& load : loads)
        co_await load;
}

Task StagePicture::CoLoadStage(int stageId)
{
    const QuestStageData* stage = Tables().GetQuestStageDataTable().Find(stageId);
    const std::string name = stage ? stage->bg_id : DEFAULT_PICTURE;
    const Picture picture = co_await CoLoadPicture(PictureAddress::In("image/quest/stage/" + name, name));
    stageTextures[stageId] = picture.texture;
}

void StagePicture::SetStageTexture(int stageId)
{
    // An id that wasn't loaded gives an empty texture.
    stageImageFront->texture = stageTextures[stageId];
    stageImageFront->color.a = 1;
    stageImageBack->texture = nullptr;
}

void StagePicture::SetStageTextureFade(int stageId)
{
    // The running change is handed to the new one before being replaced, so quick calls queue up.
    change = Run(CoChange(change, stageId));
}

Task StagePicture::CoChange(TaskHandle previous, int stageId)
{
    co_await previous;
    const std::shared_ptr<Texture> next = stageTextures[stageId];
    if (stageImageFront->texture && stageImageFront->texture != next) {
        stageImageBack->texture = next;
        // Gives four frames, with alpha at about 0.76, 0.52, 0.28 and 0.04.
        for (float alpha = 1 - FADE_STEP; alpha > 0; alpha -= FADE_STEP) {
            stageImageFront->color.a = alpha;
            co_await NextFrame();
        }
    }
    SetStageTexture(stageId);
}

} // namespace game
