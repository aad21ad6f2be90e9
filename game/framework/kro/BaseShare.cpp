/*
 * Puts the shared state object on a persistent host object and then initialises it.
 */
#include "game/framework/kro/BaseShare.h"

#include "engine/scene/Object.h"
#include "game/framework/kro/Debug.h"

namespace game::Kro::Private {

Ref<BaseShare> BaseShare::instance;

void BaseShare::CreateInstance(std::unique_ptr<BaseShare> share)
{
    Object& host = NewObject("__ShareObject");
    host.MakePersistent();
    // Set before Init(), because a Get() from within Init would otherwise create a second share.
    instance = share.get();
    host.Add(std::move(share));
    instance->Init();
}

void BaseShare::Init()
{
    Debug::Log("#protected override void Init(){} overrideしてください");
}

} // namespace game::Kro::Private
