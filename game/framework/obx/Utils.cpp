/*
 * Independent helpers over the engine: visibility and copying of objects, lenient lookups, files
 * and logs, the loudness of a playing source, and destruction. They keep no state of their own
 * here. The JSON readers share one path through text, and the `GOClear` overload for components
 * hands over to the one for objects.
 */
#include "game/framework/obx/Utils.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/base/Clock.h"
#include "engine/base/StaticOperations.h"
#include "engine/format/Dates.h"
#include "engine/format/Numbers.h"
#include "engine/io/Crypto.h"
#include "engine/io/Files.h"
#include "engine/scene/Waits.h"
#include "game/framework/kro/Debug.h"
#include "game/framework/obx/PathEx.h"

#include <filesystem>
#include <numeric>

namespace game::Obx::Utils {

namespace {

std::string MemberText(JsonValue json, std::string_view key)
{
    // An absent member becomes "", which fails to parse and so ends in the callers' default of
    // false or 0.
    const std::optional<JsonValue> member = json.Find(key);
    return member ? member->AsText() : "";
}

} // namespace

void SetActive(Object& obj, bool flag)
{
    // Compares with the shown state, which also depends on the parents, and not with the object's
    // own flag.
    if (flag != GetActive(obj))
        obj.SetActive(flag);
}

void SetActiveForce(Object& obj, bool flag)
{
    obj.SetActive(!flag);
    obj.SetActive(flag);
}

bool ToggleActive(Object& obj)
{
    obj.SetActive(!GetActive(obj));
    // Returns the object's own flag, which can be true while a hidden parent keeps it from being
    // shown.
    return obj.IsActive();
}

Object* Clone(const Object* obj, Object* parent, bool rename)
{
    // The plain copy needs a real object, so null goes to the other `Clone` whatever `rename`
    // says.
    return obj && !rename ? &Copy(*obj, parent) : Kro::Utils::Clone(obj, parent);
}

void AnimatorPlay(Animator& animator, const std::string& name)
{
    animator.Rebind();
    animator.Play(name);
}

float RandomFloat()
{
    return engine::Random::Range(0.0f, 1.0f);
}

Regex WildCardToRegex(std::string_view str)
{
    std::string pattern;
    for (const char letter : str) {
        // Tested before `ispunct`, which also holds for these two and would escape them. "*.sfb"
        // becomes ".*?\.sfb".
        if (letter == '*' || letter == '?')
            pattern += letter == '*' ? ".*?" : ".";
        else if (std::ispunct(static_cast<unsigned char>(letter)))
            pattern += {'\\', letter};
        else
            pattern += letter;
    }
    return Regex(pattern);
}

std::string UUID()
{
    return Crypto::UniqueId();
}

std::string DictionaryKey(const Dictionary& dic, const std::string& key)
{
    return dic.contains(key) ? dic.at(key) : "";
}

bool JsonBool(JsonValue json, std::string_view key)
{
    return ParseBool(MemberText(json, key)).value_or(false);
}

int JsonInt(JsonValue json, std::string_view key)
{
    return ParseInt(MemberText(json, key)).value_or(0);
}

void PrintDictionary(const Dictionary& dic, std::string_view label)
{
    std::string lines;
    for (const auto& [key, value] : dic)
        lines += fmt::format("{}={}\n", key, value);
    engine::Log::Message("{} {}", label, lines);
}

Task FileDeleteInDir(std::string path)
{
    // Listed in full first, since deleting while a directory iterator runs leaves it unspecified
    // what the iterator still sees.
    const std::vector<std::filesystem::path> entries(std::filesystem::directory_iterator(path), {});
    for (const std::filesystem::path& entry : entries) {
        if (!Files::DeleteTree(entry))
            Raise("Cannot delete {}", entry.string());
        co_await NextFrame();
    }
    // Even an empty folder takes one frame; three entries take four.
    co_await NextFrame();
}

bool CallMethod(std::string_view typeName, std::string_view methodName, std::string* log)
{
    const StaticOperation method = FindStaticOperation(typeName, methodName);
    if (!method)
        return false;
    // Logged before the call, so this line stands above whatever the operation adds to the same
    // log.
    Log(log, fmt::format("Call {}.{}", typeName, methodName));
    method(log);
    return true;
}

void Log(std::string* log, std::string_view str)
{
    if (log)
        *log += fmt::format("{}  {}\n", FormatDate(Clock::Now(), "yyyy/MM/dd H:mm:ss"), str);
}

void WriteLog(const std::string& path, std::string_view log)
{
    const std::string file = PathEx::Combine(Kro::Utils::PersistentDataPath(), path);
    // The byte order mark goes first, to tell readers that the text is UTF-8.
    Files::WriteText(file, std::string(BYTE_ORDER_MARK).append(log));
    Debug::Log("WriteLog:" + file);
}

float GetCurrentVolume(const AudioSource* source)
{
    constexpr int SAMPLES = 256;
    if (!source || !source->IsPlaying() || !source->Clip())
        return 0;
    const std::unique_ptr<SampleReader> reader = source->Clip()->Open();
    const int channels = reader->format.channels;
    // Starts as zeros, so values that `Read` leaves unfilled count as silence.
    std::vector<int16_t> values(SAMPLES * channels);
    reader->Seek(source->Sample());
    reader->Read(values);
    float sum = 0;
    // Averages the first channel only, stepping over the others: with two channels it reads values
    // 0, 2, 4 and so on. If all of them are 16384 and the volume is 0.5, the result is 0.25.
    for (int sample = 0; sample < SAMPLES; ++sample)
        sum += std::abs(static_cast<float>(values[sample * channels])) / 32768;
    const float mean = sum / SAMPLES * source->Volume();
    return mean < 0.001f ? 0 : mean;
}

void GOClear(Object* go, bool isUnloadAsset)
{
    // Destroyed before the release, as the object would otherwise still hold its assets.
    Destroy(go);
    if (isUnloadAsset)
        MemClear();
}

void GOClear(const Component* component, bool isUnloadAsset)
{
    GOClear(component ? &component->Host() : nullptr, isUnloadAsset);
}

} // namespace game::Obx::Utils
