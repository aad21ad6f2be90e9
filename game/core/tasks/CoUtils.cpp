/*
 * Loads the root of a packed template, and plays a state on an object that is shown just for that
 * time. Both are tasks that wait over frames, so they take their arguments by value.
 */
#include "game/core/tasks/CoUtils.h"

#include "engine/format/Format.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"
#include "engine/scene/Waits.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/framework/kro/Debug.h"

namespace game {

TaskOf<Ref<Object>> CoUtils::CoResourcesLoad(std::string assetPath)
{
    Signal<std::shared_ptr<Template>> loaded;
    Resources::LoadLater<Template>(assetPath, loaded);
    if (std::shared_ptr<Template> found = co_await loaded)
        co_return found->Root();
    Debug::LogError(Format("Error resources load. path:{0}", assetPath));
    co_return nullptr;
}

Task CoUtils::CoPlay(Ref<AnimatorWrapper> animatorWrapper, std::string name)
{
    Show(animatorWrapper);
    if (!name.empty())
        animatorWrapper->Play(name);
    // With a name, the wait can't end on another state that is still the present one.
    co_await Until([&] { return name.empty() ? animatorWrapper->IsEndAnim() : animatorWrapper->IsEndAnim(name); });
    Hide(animatorWrapper);
    // Whoever awaits this goes on only a frame after the hiding.
    co_await NextFrame();
}

} // namespace game
