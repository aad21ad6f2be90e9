/*
 * Loads a battle figure, sets it on its mount and plays its motions. LoadModel places the mount at
 * once and starts the load, whose callback hands the asset to TakeModel, or clears the stage and
 * tells the caller. modelMasterId names the figure that is wanted, and anim is null until one
 * stands there, so motions requested earlier do nothing. returnToIdle holds whichever task is
 * leading the figure back to idle.
 */
#include "game/units/detail/DetailWindow3D.h"

#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/scene/Template.h"
#include "engine/scene/Waits.h"
#include "engine/ui/UiRoot.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/CoUtils.h"
#include "game/sound/SoundManager.h"
#include "game/ui/models/Costume.h"
#include "game/ui/models/ModelLooks.h"

namespace game {

REGISTER(DetailWindow3D)

namespace {

constexpr auto IDLE = "idle", REJOICING = "win";
constexpr float REST_SECONDS = 0.4f;

// The upper bound is left out: three entries give 0 to 2. The list must not be empty, as no index
// would then be valid.
template <class List>
const auto& AnyOf(const List& list)
{
    return list.at(Random::Range(0, static_cast<int>(list.size())));
}

} // namespace

void DetailWindow3D::LoadModel(const Model& model, const ImageInfo3dManager& placements, Callback<> onFailed)
{
    // Switching between views asks for the same model again, and reloading would lose its turn and
    // motion.
    if (modelMasterId == model.masterId && (loading.IsRunning() || rootControll->ChildCount() > 0))
        return;
    // Must come before the new id is stored, since Stop sets modelMasterId to 0.
    Stop();
    modelMasterId = model.masterId;
    const int id = model.modelId;
    if (model.isTrained)
        Place(model.isSummon ? placements.GetEnhanceSummonData(id) : placements.GetEnhanceUnitData(id));
    else
        Place(model.isSummon ? placements.GetDetailSummonData(id) : placements.GetDetailUnitData(id));
    const CoUtils::OnLoadObject onLoaded =
        Guard(this, [=, this](int, std::shared_ptr<Asset> asset, std::shared_ptr<Asset>) {
            // The result of a request that has been replaced must not put the wrong figure on the
            // stage.
            if (modelMasterId != model.masterId)
                return;
            if (const auto* figure = dynamic_cast<const Template*>(asset.get()))
                return TakeModel(model, figure->Root());
            // A missing asset or one that is no Template ends here. The id is cleared too, so the
            // next LoadModel tries again.
            Stop();
            onFailed();
        });
    const char* folder = model.isSummon ? CoUtils::SUMMON_MODELS : CoUtils::UNIT_MODELS;
    // Detached, as another window may cover this one meanwhile.
    loading = RunDetached(
        CoUtils::CoLoad({model.modelId}, folder, onLoaded, {}, [onLoaded] { onLoaded(0, nullptr, nullptr); }, false));
}

void DetailWindow3D::Place(const ImageInfo3dManager::ObjectData& placement)
{
    const Vec4 turn = placement.rotation;
    rootModel->SetLocalPosition(placement.pos);
    // Four zeros are no valid rotation and stand for an unturned figure. The table keeps w last,
    // while Quat takes it first.
    rootModel->rotation = turn == Vec4(0) ? FromDegrees({}) : Quat(turn.w, turn.x, turn.y, turn.z);
    rootModel->scale = placement.scale;
    rootControll->rotation = FromDegrees({});
}

void DetailWindow3D::TakeModel(const Model& model, const Object& original)
{
    // Keeps at most one figure under the mount.
    DestroyChildren(*rootControll);
    Object& figure = Copy(original, rootControll);
    if (!model.isSummon)
        Costume::Change(figure, model.masterId);
    for (UiRoot* card : figure.AllBelow<UiRoot>())
        card->SetEnabled(false); // or it would be drawn in the battle's order, over the window
    Show(figure);
    Utils::SetUIModelColor(figure, model.isSummon ? Utils::SUMMON_MODEL_COLOR : Utils::UNIT_MODEL_COLOR);
    anim = figure.FindBelow<Animator>();
    if (anim)
        anim->Play(IDLE);
}

void DetailWindow3D::PlayRandomMotion()
{
    if (!anim || !anim->IsLive() || listMotion.empty())
        return;
    const ValueList& motion = AnyOf(listMotion);
    // Starts from the bind pose, so that a motion interrupted by another tap leaves nothing
    // behind.
    anim->Rebind();
    anim->Play(motion.nameAnim);
    Share::Get().soundMgr->StopVoice();
    Utils::PlayUnitVoice(modelMasterId, AnyOf(motion.listVoice));
    // A task already waiting also sees the new motion through to its end, so a second is not
    // needed.
    if (!returnToIdle.IsRunning())
        returnToIdle = Run(CoReturnToIdle());
}

void DetailWindow3D::Cheer(bool isSummon)
{
    rootControll->rotation = FromDegrees({});
    if (isSummon || !anim || !anim->IsLive())
        return;
    // An earlier return to idle would otherwise cut into the rejoicing.
    returnToIdle.Stop();
    returnToIdle = Run(CoRejoice());
}

Task DetailWindow3D::CoRejoice()
{
    anim->FadeInto(REJOICING, timeCrossFade);
    co_await Until([this] { return anim->HasEnded(REJOICING); });
    co_await Seconds(REST_SECONDS);
    anim->FadeInto(IDLE, timeCrossFade);
}

Task DetailWindow3D::CoReturnToIdle()
{
    co_await Until([this] { return anim->HasEnded(); });
    anim->FadeInto(IDLE, timeCrossFade);
}

void DetailWindow3D::Stop()
{
    modelMasterId = 0;
    anim = nullptr;
    loading.Stop();
    // Ended because both waiting tasks use anim, which is now null.
    returnToIdle.Stop();
    DestroyChildren(*rootControll);
}

} // namespace game
