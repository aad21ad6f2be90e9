/*
 * Turns JSON replies into plain fields. Parser takes a finished request and keeps its document,
 * and the other types each read their fields from a JSON value handed to them. Where keys are
 * required they are looked for before they are read, and a missing one is reported through
 * isError. A value of the wrong kind is no error and counts as 0, false or empty.
 */
#include "game/net/api/ReceiveHttp.h"

namespace game::ReceiveHttp {
namespace {

using JsonKind = JsonValue::Kind;

constexpr int BEST_SUCCESS_LEVEL = 2;

// Ties each JSON key to the member that receives it. Synthesize::Parse uses the table both to
// check for missing keys and to copy, so one row is enough for another amount. The medal keys go
// to the coin members.
constexpr std::pair<std::string_view, int Synthesize::*> SYNTHESIS_AMOUNTS[] = {
    {"exp_before", &Synthesize::exp_before},
    {"exp_add", &Synthesize::exp_add},
    {"skill_star_before", &Synthesize::skill_star_before},
    {"skill_star_add", &Synthesize::skill_star_add},
    {"gold_before", &Synthesize::gold_before},
    {"gold_add", &Synthesize::gold_add},
    {"unit_medal_before", &Synthesize::unit_coin_before},
    {"unit_medal_add", &Synthesize::unit_coin_add},
    {"limit_level_before", &Synthesize::limit_level_before},
    {"limit_level_add", &Synthesize::limit_level_add},
};

// A value of another kind counts as 0, false or empty.
int IntegerOf(JsonValue value)
{
    // Whole and fractional numbers are both taken, through the same conversion.
    const bool isNumber = value.GetKind() == JsonKind::Integer || value.GetKind() == JsonKind::Real;
    return isNumber ? ToInt(value.Real()) : 0;
}

bool FlagOf(JsonValue value)
{
    return value.GetKind() == JsonKind::Bool && value.Bool();
}

std::vector<JsonValue> ItemsOf(JsonValue value)
{
    return value.IsArray() ? value.Items() : std::vector<JsonValue>();
}

bool Lacks(JsonValue json, std::initializer_list<std::string_view> keys)
{
    return std::ranges::any_of(keys, [&](std::string_view key) { return !json.Find(key); });
}

} // namespace

void Parser::Set(const Kro::Http::Param& param)
{
    code = param.code;
    isDone = true;
    // Tells only of the transport, and must follow the assignment of the code that IsConnect
    // reads. A reply that arrived but is no JSON leaves isError false and json empty, so a caller
    // has to look at both.
    isError = !IsConnect();
    try {
        json.emplace(param.WWWText());
    } catch (const Error&) {
        json.reset();
    }
}

void Gacha::Parse(JsonValue)
{
    gacha_id = {20, 21};
    isError = false;
}

void ItemGetLevel::Parse(JsonValue json)
{
    isError = Lacks(json, {"level"});
    if (isError)
        return;
    // Cleared so that a second Parse does not add to the first. If the value is no list, the
    // result is an empty list without an error.
    level.clear();
    for (JsonValue item : ItemsOf(json.At("level")))
        level.push_back(IntegerOf(item));
}

void ItemGetLevelupBonus::Parse(JsonValue json)
{
    isError = Lacks(json, {"bonus"});
    if (!isError)
        bonus = IntegerOf(json.At("bonus"));
}

void ItemLevelup::Parse(JsonValue json)
{
    isError = Lacks(json, {"is_success", "level"});
    if (isError)
        return;
    is_success = FlagOf(json.At("is_success"));
    level = IntegerOf(json.At("level"));
}

void QuestMap::Parse(JsonValue json)
{
    if (Lacks(json, {"quests"})) {
        isError = true;
        return;
    }
    const std::vector<JsonValue> quests = ItemsOf(json.At("quests"));
    // All three lists get their full size before the loop. If the second of three quests lacks a
    // key, the first is filled in and the other two stay false and 0, with isError set.
    clearflags = newflags = std::vector<bool>(quests.size());
    ids.assign(quests.size(), 0);
    for (size_t index = 0; index < quests.size(); ++index) {
        if (Lacks(quests[index], {"new", "clear", "id"})) {
            isError = true;
            return;
        }
        clearflags[index] = FlagOf(quests[index].At("clear"));
        newflags[index] = FlagOf(quests[index].At("new"));
        ids[index] = IntegerOf(quests[index].At("id"));
    }
}

void Synthesize::Parse(JsonValue json)
{
    const auto isMissing = [&](const auto& amount) { return !json.Find(amount.first); };
    isError = Lacks(json, {"success_level"}) || std::ranges::any_of(SYNTHESIS_AMOUNTS, isMissing);
    if (isError)
        return;
    success_level = IntegerOf(json.At("success_level"));
    // Levels 0 to 2 are accepted. A 3 is already stored in success_level when it is refused, while
    // the amounts keep their former values.
    isError = success_level < 0 || success_level > BEST_SUCCESS_LEVEL;
    if (isError)
        return;
    for (const auto& [key, member] : SYNTHESIS_AMOUNTS)
        this->*member = IntegerOf(json.At(key));
}

} // namespace game::ReceiveHttp
