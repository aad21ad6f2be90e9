// Readers of replies in JSON, from before the API had frames. A missing key sets `isError`; nothing raises. Nothing in
// the game uses them yet.
#pragma once

#include "engine/io/Json.h"
#include "game/net/api/Http.h"

namespace game::ReceiveHttp {

// The JSON of a finished request.
struct Parser {
    void Set(const Kro::Http::Param& param);
    void Clear() { *this = {}; }
    bool IsConnect() const { return code == Kro::Http::Code::Success; }

    std::optional<JsonDocument> json; // nothing when the reply is no JSON
    Kro::Http::Code code = Kro::Http::Code::Timeout;
    bool isDone = false;
    bool isError = false;
};

struct ParserBase {
    bool isError = false;
};

struct Gacha : ParserBase {
    void Parse(JsonValue json);
    std::vector<int> gacha_id;
};

struct ItemGetLevel : ParserBase {
    void Parse(JsonValue json);
    std::vector<int> level;
};

struct ItemGetLevelupBonus : ParserBase {
    void Parse(JsonValue json);
    int bonus = 0;
};

struct ItemLevelup : ParserBase {
    void Parse(JsonValue json);
    bool is_success = false;
    int level = 0;
};

// One element a quest in each list.
struct QuestMap : ParserBase {
    void Parse(JsonValue json);
    std::vector<bool> clearflags, newflags;
    std::vector<int> ids;
};

struct Synthesize : ParserBase {
    void Parse(JsonValue json);
    int success_level = 0;
    int exp_before = 0, exp_add = 0;
    int skill_star_before = 0, skill_star_add = 0;
    int gold_before = 0, gold_add = 0;
    int unit_coin_before = 0, unit_coin_add = 0;
    int limit_level_before = 0, limit_level_add = 0;
};

} // namespace game::ReceiveHttp
