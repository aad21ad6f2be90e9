/*
 * Sorts sound keys into kinds and works out the bundle and asset of each. SetTable fills three
 * stores together: the rows by key, the kind of each listed key, and one key list per kind. The
 * questions about kinds read these and fall back on the fixed array of built-in sounds, which is
 * why they have answers before a table is set. Resolve tries the naming rule for first voice
 * lines, then the rows, where the kind picks the folder.
 */
#include "game/sound/SoundCatalog.h"

#include "engine/format/Numbers.h"
#include "engine/format/Strings.h"
#include "engine/io/Settings.h"

namespace game {

namespace {

using Kind = SoundCatalog::Kind;

constexpr std::string_view BUNDLE_ROOT_PATH_BGM = "sound/bgm/";
constexpr std::string_view BUNDLE_NAME_SE = "sound/se"; // the stored name follows without a slash
constexpr std::string_view BUNDLE_NAME_SE_SKILL = "sound/seskill/";
constexpr std::string_view BUNDLE_NAME_SE_SKILL_COMMON = "sound/seskillcommon/";
constexpr std::string_view BUNDLE_NAME_SE_SUMMON = "sound/sesummon/";
constexpr std::string_view BUNDLE_ROOT_PATH_VOICE = "sound/voice/";

struct KindInfo {
    std::string_view type, bundlePrefix;
};

// In the order of Kind.
constexpr KindInfo KIND_INFOS[] = {
    {"BGM", BUNDLE_ROOT_PATH_BGM},
    {"COMMON_SE", BUNDLE_NAME_SE},
    {"SKILL_SE", BUNDLE_NAME_SE_SKILL},
    {"BATTLE_SE", BUNDLE_NAME_SE_SKILL_COMMON},
    {"SUMMON_SE", BUNDLE_NAME_SE_SUMMON},
    {"VOICE", BUNDLE_ROOT_PATH_VOICE},
};
// EffectKeys joins the lists in this order. Bgm, Voice and None are left out, so a key without a
// kind is no effect.
constexpr std::array EFFECT_KINDS = {Kind::Common, Kind::Skill, Kind::Battle, Kind::Summon};

constexpr SoundCatalog::FileInfo soundFile[] = {
    {"MainTheme", "Sound/Bgm/tm_001", Kind::Bgm},
    {"WindowOpen", "Sound/Se/SE_065", Kind::Common},
    {"WindowClose", "Sound/Se/SE_066", Kind::Common},
    {"Swipe", "Sound/Se/SE_074", Kind::Common},
    {"OK2", "Sound/Se/se_n006", Kind::Common},
    {"Voice_Battle_ale_001_0001", "Sound/Voice/TitleCall/vb_ale_0001", Kind::Voice},
    {"Voice_Battle_cat_001_0001", "Sound/Voice/TitleCall/vb_cat_0001", Kind::Voice},
    {"Voice_Battle_liz_001_0001", "Sound/Voice/TitleCall/vb_liz_0001", Kind::Voice},
    {"Voice_Battle_mir_001_0001", "Sound/Voice/TitleCall/vb_mir_0001", Kind::Voice},
    {"Voice_Battle_ter_001_0001", "Sound/Voice/TitleCall/vb_ter_0001", Kind::Voice},
    {"Voice_Battle_thi_001_0001", "Sound/Voice/TitleCall/vb_thi_0001", Kind::Voice},
};

// The position in the array is the kind: "SUMMON_SE" is found at 4, which is Kind::Summon. An
// unknown type gives the end, 6, which is Kind::None, so a new kind needs its row here in the same
// place.
Kind KindOfType(std::string_view type)
{
    return Kind(std::ranges::find(KIND_INFOS, type, &KindInfo::type) - KIND_INFOS);
}

bool IsBuiltInOfKind(std::string_view key, Kind kind)
{
    const SoundCatalog::FileInfo* file = SoundCatalog::FindBuiltIn(key);
    return file && file->kind == kind;
}

// A unit's first line, "Voice_Battle_ale_001_0001", needs no row. Its bundle has no extension.
std::optional<SoundBundleInfo> ResolveFirstVoice(const std::string& key)
{
    // The test stops at the first part that differs, so other keys may be short. A key such as
    // "Voice_Battle_ale" has no fifth part, and at() throws.
    std::vector<std::string> words = Split(key, '_');
    if (words[0] != "Voice" || words.at(1) != "Battle" || words.at(4) != "0001")
        return std::nullopt;
    // The example above gives the asset "vb_ale_0001" in the bundle "sound/voice/ale_001".
    return SoundBundleInfo{.assetName = fmt::format("vb_{}_{}", words[2], words[4]),
        .bundleName = fmt::format("{}{}_{}", BUNDLE_ROOT_PATH_VOICE, words[2], words[3])};
}

} // namespace

std::span<const SoundCatalog::FileInfo> SoundCatalog::BuiltIns()
{
    return soundFile;
}

const SoundCatalog::FileInfo* SoundCatalog::FindBuiltIn(std::string_view key)
{
    auto found = std::ranges::find(soundFile, key, &FileInfo::key);
    return found == std::end(soundFile) ? nullptr : found;
}

void SoundCatalog::SetTable(const std::vector<Row>& table)
{
    *this = {};
    for (const Row& row : table) {
        // The first row of a repeated key stays. A row of unknown type is kept here too, though
        // List puts it in no list.
        rows.emplace(row.key, row);
        List(row.key, KindOfType(row.type));
    }
    // Listed after the table, so where both have a key the table's kind holds.
    for (const FileInfo& file : soundFile)
        List(std::string(file.key), file.kind);
    // Sorted by number, so 9 comes before 10, which it would not as text. No built-in sound is a
    // summon, so each of these keys has the row that SummonId needs.
    std::ranges::stable_sort(
        keys[int(Kind::Summon)], {}, [this](const std::string& key) { return ParseInt(SummonId(key)); });
}

void SoundCatalog::List(const std::string& key, Kind kind)
{
    // None has no list, and its index 6 would be past the end. A key that already has a kind is
    // not listed again.
    if (kind != Kind::None && kinds.emplace(key, kind).second)
        keys[int(kind)].push_back(key);
}

std::vector<std::string> SoundCatalog::EffectKeys() const
{
    std::vector<std::string> effects;
    for (Kind kind : EFFECT_KINDS)
        effects.insert(effects.end(), Keys(kind).begin(), Keys(kind).end());
    return effects;
}

std::vector<std::string> SoundCatalog::TableKeys() const
{
    // The map has no order, so neither has the result. Built-in sounds are in it only if the table
    // names them.
    std::vector<std::string> all;
    for (const auto& [key, row] : rows)
        all.push_back(key);
    return all;
}

Kind SoundCatalog::ListedKind(const std::string& key) const
{
    auto found = kinds.find(key);
    return found == kinds.end() ? Kind::None : found->second;
}

bool SoundCatalog::IsListedEffect(const std::string& key) const
{
    return std::ranges::count(EFFECT_KINDS, ListedKind(key)) > 0;
}

bool SoundCatalog::IsBgm(const std::string& key) const
{
    // The second test finds built-in music such as "MainTheme" while no table is set.
    return ListedKind(key) == Kind::Bgm || IsBuiltInOfKind(key, Kind::Bgm);
}

bool SoundCatalog::IsEffect(const std::string& key) const
{
    return IsListedEffect(key) || IsBuiltInOfKind(key, Kind::Common);
}

bool SoundCatalog::IsVoice(const std::string& key) const
{
    return key == "Voice" || key.starts_with("Voice_");
}

SoundBundleInfo SoundCatalog::Resolve(const std::string& key) const
{
    // Comes before the rows, so a row with such a key is not consulted here.
    if (std::optional<SoundBundleInfo> firstVoice = ResolveFirstVoice(key))
        return *firstVoice;
    std::optional<std::string> bundle = CheckBundle(key);
    if (!bundle)
        Raise("The sound table has no key \"{}\"", key);
    return {.assetName = rows.at(key).assetName, .bundleName = *bundle};
}

std::optional<std::string> SoundCatalog::CheckBundle(const std::string& key) const
{
    auto row = rows.find(key);
    if (row == rows.end())
        return std::nullopt;
    // A row whose type is unknown counts as a voice: the bundle name "abc" becomes
    // "sound/voice/abc".
    Kind kind = ListedKind(key) == Kind::None ? Kind::Voice : ListedKind(key);
    return std::string(KIND_INFOS[int(kind)].bundlePrefix) + row->second.bundleName;
}

std::string SoundCatalog::SummonKey(int summonId) const
{
    for (const std::string& key : Keys(Kind::Summon)) {
        // Compared as text, so a bundle named "007" doesn't answer to the id 7.
        if (SummonId(key) == std::to_string(summonId))
            return key;
    }
    return "";
}

std::string SoundCatalog::SummonId(const std::string& key) const
{
    return Replace(rows.at(key).bundleName, Settings::Text("content.extension"), "");
}

} // namespace game
