// What the sound keys mean: the kind of each, and where its clip is. Until a table is set it knows only the sounds
// that ship with the game. It keeps copies of the rows, so the table may be replaced at any time.
#pragma once

#include "game/Prelude.h"

#include <span>
#include <unordered_map>

namespace game {

struct SoundBundleInfo {
    std::string assetName, bundleName;
};

class SoundCatalog {
public:
    enum class Kind { Bgm, Common, Skill, Battle, Summon, Voice, None };

    struct Row {
        std::string key, type, bundleName, assetName;
    };
    struct FileInfo {
        std::string_view key, resourcePath;
        Kind kind;
    };

    static std::span<const FileInfo> BuiltIns();
    static const FileInfo* FindBuiltIn(std::string_view key);

    void SetTable(const std::vector<Row>& table);

    // In the table's order, then the built-in ones; summons by their ids. Empty until a table is set.
    const std::vector<std::string>& Keys(Kind kind) const { return keys.at(int(kind)); }
    std::vector<std::string> EffectKeys() const;
    std::vector<std::string> TableKeys() const;

    Kind ListedKind(const std::string& key) const;
    bool IsListedEffect(const std::string& key) const;
    bool IsBgm(const std::string& key) const;
    bool IsEffect(const std::string& key) const;
    bool IsVoice(const std::string& key) const;

    // Raises for a key that names no clip.
    SoundBundleInfo Resolve(const std::string& key) const;
    // The bundle by the table's rule; nothing for a key without a row.
    std::optional<std::string> CheckBundle(const std::string& key) const;
    // "" when the summon has no sound.
    std::string SummonKey(int summonId) const;

private:
    void List(const std::string& key, Kind kind);
    std::string SummonId(const std::string& key) const;

    std::unordered_map<std::string, Row> rows;
    std::unordered_map<std::string, Kind> kinds;
    std::array<std::vector<std::string>, int(Kind::None)> keys;
};

} // namespace game
