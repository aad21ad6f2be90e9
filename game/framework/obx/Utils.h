// The framework's toolbox. Much of it is the other framework's too, and is told in kro/Utils.h and kro/ObjectUtils.h.
#pragma once

#include "engine/base/Random.h"
#include "engine/format/Regex.h"
#include "engine/io/Json.h"
#include "engine/scene/Resources.h"
#include "game/framework/kro/ObjectUtils.h"
#include "game/framework/kro/Utils.h"

#include <map>

namespace engine {
class Animator;
class AudioSource;
} // namespace engine

namespace game::Obx::Utils {

using engine::DestroyChildren, engine::Random::Seed;
using Kro::Utils::ByteToString, Kro::Utils::ByteToStringLength, Kro::Utils::CurrentPath, Kro::Utils::DoubleQuotation,
    Kro::Utils::Dump, Kro::Utils::GetMouseButton, Kro::Utils::GetMouseButtonDown, Kro::Utils::GetMouseButtonUp,
    Kro::Utils::Max, Kro::Utils::Min, Kro::Utils::PrintClass, Kro::Utils::Random, Kro::Utils::SendMessage,
    Kro::Utils::SetBoxCollider, Kro::Utils::SetBoxColliderAll, Kro::Utils::SetBoxColliderInChildren,
    Kro::Utils::SetInput, Kro::Utils::SetMultiTouch, Kro::Utils::StringToByte, Kro::Utils::StringToByteEx,
    Kro::Utils::StringToFloat, Kro::Utils::StringToInt, Kro::Utils::StringToLong;

constexpr auto BYTE_ORDER_MARK = "\xEF\xBB\xBF";
constexpr auto LocalPathHeader = "file://";

// "Active" here means shown: the object and all above it.
inline bool GetActive(const Object& obj)
{
    return obj.IsShown();
}
inline bool GetActiveInHierarchy(const Object& obj)
{
    return obj.IsShown();
}
void SetActive(Object& obj, bool flag);
void SetActiveForce(Object& obj, bool flag); // by way of the opposite, so that the hooks run
bool ToggleActive(Object& obj);
Object* Clone(const Object* obj, Object* parent, bool rename = true);
void AnimatorPlay(Animator& animator, const std::string& name);

float RandomFloat(); // 0 to 1
inline int ValueMax(int i, int max)
{
    return Min(i, max);
}
inline std::string ByteToStringEx(ByteView bytes, int length)
{
    return ByteToStringLength(bytes, length);
}
Regex WildCardToRegex(std::string_view str); // matches anywhere in a text
std::string UUID();

// What is missing, or of another kind, reads as "", false or 0.
using Dictionary = std::map<std::string, std::string>;
std::string DictionaryKey(const Dictionary& dic, const std::string& key);
bool JsonBool(JsonValue json, std::string_view key);
int JsonInt(JsonValue json, std::string_view key);
void PrintDictionary(const Dictionary& dic, std::string_view label = "");

Task FileDeleteInDir(std::string path); // one entry a frame
// Of those that REGISTER_STATIC names; false for any other.
bool CallMethod(std::string_view typeName, std::string_view methodName, std::string* log = nullptr);
void Log(std::string* log, std::string_view str);
void WriteLog(const std::string& path, std::string_view log); // below the persistent folder

float GetCurrentVolume(const AudioSource* source); // 0 to 1

inline void MemClear()
{
    Resources::ReleaseUnused();
}
void GOClear(Object* go, bool isUnloadAsset = false);
void GOClear(const Component* component, bool isUnloadAsset = false); // with its object

template <class T>
void GOClear(const std::vector<Ref<T>>& all, bool isUnloadAsset = false)
{
    for (const Ref<T>& each : all)
        GOClear(each.Get());
    if (isUnloadAsset)
        MemClear();
}

// These two let go, and destroy nothing.
void ObjectArrayClear(auto& objArray, bool isUnloadAsset = false)
{
    std::ranges::fill(objArray, nullptr);
    if (isUnloadAsset)
        MemClear();
}

void ObjectListClear(auto& objList, bool isUnloadAsset = false)
{
    objList.clear();
    ObjectArrayClear(objList, isUnloadAsset);
}

} // namespace game::Obx::Utils
