/*
 * Files objects under a key by giving each a CacheObject component that leads back to the manager.
 * SetObject stores the original at once and leaves the clones to a coroutine; GetObject and
 * GetClone mark what they hand out as in use. When a CacheObject is destroyed it reports to
 * DeletedObject, which lowers the count of users.
 */
#include "game/framework/obx/CacheManager.h"

#include "engine/scene/Object.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Waits.h"
#include "game/framework/kro/Debug.h"
#include "game/framework/obx/ObxExtensions.h"

namespace game::Obx {

using Manager::CacheManager;
using Manager::CacheOption;
using ObxExtensions::HasFlag;

REGISTER(CacheObject)

namespace {

Object* HandOut(CacheObject* cached)
{
    // An entry can outlast its object, so a known key may still lead to null.
    if (!cached)
        return nullptr;
    cached->isUse = true;
    return &cached->Host();
}

} // namespace

void CacheManager::SetObject(std::string key, Object& object, CacheOption option, int cloneCount)
{
    if (!ExistsObject(key))
        dataDict[key].object = CreateObject(key, object, option, 0);
    // Runs for a known key too: the new object is not stored then, but the clones are copied from
    // it.
    Run(CoSetObject(std::move(key), object, cloneCount));
}

Task CacheManager::CoSetObject(std::string key, Ref<Object> object, int cloneCount)
{
    // A counter, not a flag, because several stores can be waiting in the same frame.
    ++storesUnderWay;
    co_await NextFrame();
    --storesUnderWay;
    // The object may have been destroyed during the wait; then no clones are made.
    for (int made = 0; object && made < cloneCount; ++made) {
        // The number of clones so far becomes the index, which matches the position that push_back
        // gives: after two clones the next gets 2.
        CacheObject& clone = CreateObject(key, Copy(*object), CacheOption::Clone, CacheCloneNum(key));
        cloneDict[key].push_back(clone);
    }
}

CacheObject& CacheManager::CreateObject(const std::string& key, Object& object, CacheOption option, int index)
{
    CacheObject& cached = object.FindOrAdd<CacheObject>();
    cached.SetOption(option);
    object.name = cached.key = key;
    cached.idx = index;
    cached.isUse = false;
    cached.manager = this;
    return cached;
}

int CacheManager::CacheCloneNum(const std::string& key) const
{
    return cloneDict.contains(key) ? static_cast<int>(cloneDict.at(key).size()) : 0;
}

int CacheManager::UserCount(const std::string& key) const
{
    return ExistsObject(key) ? dataDict.at(key).users : 0;
}

Object* CacheManager::GetObject(const std::string& key)
{
    if (!ExistsObject(key)) {
        Debug::LogError("Not Found Cache");
        return nullptr;
    }
    ++dataDict[key].users;
    return HandOut(dataDict[key].object);
}

Object* CacheManager::GetClone(const std::string& key, int index)
{
    const int count = CacheCloneNum(key);
    // The range is tested first, so that an unknown key doesn't add an empty list to cloneDict and
    // the index stays within the list.
    Object* clone = index >= 0 && index < count ? HandOut(cloneDict[key][index]) : nullptr;
    if (!clone)
        Debug::LogError(fmt::format("Not Found Cache:{}:{}::{}:{}", count > 0 ? "True" : "False", count, key, index));
    return clone;
}

// The slot of a clone empties by itself.
void CacheManager::DeletedObject(CacheObject& object)
{
    // The count is lowered last, only if the tests before it pass. One store and one GetObject
    // make 2, so the first call leaves 1 and the mark stays; the second reaches 0 and clears it.
    if (!HasFlag(object.Option(), CacheOption::Clone) && ExistsObject(object.key) && --dataDict[object.key].users < 1)
        object.isUse = false;
}

// A CacheObject destroyed after this finds no entry for its key, so DeletedObject changes nothing.
void CacheManager::AllClear()
{
    cloneDict.clear();
    dataDict.clear();
    Resources::ReleaseUnused();
}

void CacheObject::SetOption(CacheOption option)
{
    if (HasFlag(opt, CacheOption::NeedManualClear) && !HasFlag(option, CacheOption::NeedManualClear)) {
        Debug::LogWarning("一度NeedManualClear指定したキャッシュは変更できません");
        // The flag is put back because MakePersistent has already been called for the object and
        // isn't undone here.
        option = CacheOption{ToInt(option) | ToInt(CacheOption::NeedManualClear)};
    }
    opt = option;
    if (HasFlag(opt, CacheOption::NeedManualClear))
        Host().MakePersistent();
}

void CacheObject::OnDestroy()
{
    // Empty if the component was never stored through a manager, or if the manager is gone
    // already.
    if (manager)
        manager->DeletedObject(*this);
}

} // namespace game::Obx
