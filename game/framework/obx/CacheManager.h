// Keeps objects by a key, to be handed out again: one with a count of its users, and numbered clones of it.
// It owns none of them. What it doesn't have is logged and answered with null. Nothing in the game uses it yet.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

#include <map>

namespace game::Obx {

class CacheObject;

namespace Manager {

// Bits. What needs a manual clear outlives its scene, for good.
enum class CacheOption { None, NotUseCache, NeedManualClear, Clone };

class CacheManager : public Component {
public:
    // A key keeps its first object. The clones come a frame later, after those that it has.
    void SetObject(std::string key, Object& object, CacheOption option, int cloneCount);
    bool IsSetProcess() const { return storesUnderWay > 0; }
    bool ExistsObject(const std::string& key) const { return dataDict.contains(key); }
    int CacheCloneNum(const std::string& key) const; // with those that were destroyed
    int UserCount(const std::string& key) const; // the store is the first

    Object* GetObject(const std::string& key);
    Object* GetClone(const std::string& key, int index);
    void DeletedObject(CacheObject& object);
    void AllClear();

private:
    struct Entry {
        Ref<CacheObject> object;
        int users = 1;
    };

    void OnDestroy() override { AllClear(); }
    Task CoSetObject(std::string key, Ref<Object> object, int cloneCount);
    CacheObject& CreateObject(const std::string& key, Object& object, CacheOption option, int index);

    std::map<std::string, Entry> dataDict;
    std::map<std::string, std::vector<Ref<CacheObject>>> cloneDict;
    int storesUnderWay = 0;
};

} // namespace Manager

class CacheObject : public Component {
public:
    Manager::CacheOption Option() const { return opt; }
    void SetOption(Manager::CacheOption option);

    Ref<Manager::CacheManager> manager;
    std::string key;
    int idx = 0;
    bool isUse = false;

private:
    void OnDestroy() override;

    Manager::CacheOption opt{};

    DESCRIBE(CacheObject, (Component))
};

} // namespace game::Obx
