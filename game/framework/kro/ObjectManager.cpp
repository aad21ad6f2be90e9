/*
 * Fills a list with copies of one object and looks for the first hidden one, so that callers can
 * use it again.
 */
#include "game/framework/kro/ObjectManager.h"

#include "game/framework/kro/ObjectUtils.h"

namespace game::Kro {

REGISTER(ObjectManager)

void ObjectManager::OnStart()
{
    if (cloneObjHidden)
        Hide(cloneObj);
}

void ObjectManager::Create(int count)
{
    list.clear();
    // `Clone` keeps the original's name, so copies of "Hit" become "Hit0", "Hit1" and so on.
    for (int index = 0; index < count; ++index)
        list.emplace_back(Utils::Clone(cloneObj, &Host()))->name += std::to_string(index);
}

Object* ObjectManager::FirstFree() const
{
    const auto free = std::ranges::find_if(list, [](const Object* member) { return member && !member->IsActive(); });
    return free == list.end() ? nullptr : free->Get();
}

} // namespace game::Kro
