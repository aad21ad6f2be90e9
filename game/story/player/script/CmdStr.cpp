/*
 * Turns the words in script cells into values such as colours, directions, strengths and places.
 * The words stand in small tables that one template searches, and each reader adds its own
 * fallback. A character's place takes two steps: GetCharaPosition reads the cell into a distance
 * and an axis, and GetLocalCharaPos turns these into coordinates with the character's own offsets.
 */
#include "game/story/player/script/CmdStr.h"

#include "engine/format/Numbers.h"
#include "game/data/records/quests/ScenarioData.h"
#include "game/story/player/StoryAssets.h"

namespace game::adv::CmdStr {
namespace {

template <class T>
using Word = std::pair<std::string_view, T>;

constexpr std::string_view ACROSS = "横", UPRIGHT = "縦";

// CLEAR is not listed, because it has no colour of its own: GetColor keeps the base colour and
// only takes its alpha to 0.
constexpr Word<Color> COLORS[] = {{"黒", Color::Black()}, {NORMAL, Color::White()}, {"赤", {1, 0, 0, 1}},
    {"黄", {1, 1, 0, 1}}, {"青", {0, 0, 1, 1}}, {"白", Color::White()}, {GREY, {0.5f, 0.5f, 0.5f, 1}}};
constexpr Word<Vec3> DIRECTIONS[] = {{"縦横", {1, 1, 0}}, {UPRIGHT, {0, 1, 0}}, {ACROSS, {1, 0, 0}}};
constexpr Word<float> STRENGTHS[] = {{"弱", 0.5f}, {"中", 1}, {"強", 1.5f}};
constexpr Word<engine::Effect> FILTERS[] = {
    {"グレースケール", engine::Effect::Grey}, {"セピア", engine::Effect::Sepia}};
constexpr Word<CharaPosition> POSITIONS[] = {{"left_2", {-1, ACROSS}}, {"right_2", {1, ACROSS}},
    {"left_3", {-1.2f, ACROSS}}, {"right_3", {1.2f, ACROSS}}, {"center", {0, ACROSS}}, {"left_out", {-3, ACROSS}},
    {"right_out", {3, ACROSS}}, {"up_out", {8, UPRIGHT}}, {"down_out", {-8, UPRIGHT}}};

template <class T, size_t count>
std::optional<T> Meaning(const Word<T> (&words)[count], std::string_view text)
{
    const auto found = std::ranges::find(words, text, &Word<T>::first);
    return found == std::end(words) ? std::nullopt : std::optional(found->second);
}

} // namespace

bool ParseBool(std::string_view text)
{
    return engine::ParseBool(text).value_or(false);
}

Color GetColor(std::string_view text, Color base)
{
    return text == CLEAR ? base.WithAlpha(0) : Meaning(COLORS, text).value_or(base);
}

Vec3 GetDirection(std::string_view text)
{
    return Meaning(DIRECTIONS, text).value_or(Vec3(0));
}

float GetPow(std::string_view text)
{
    return Meaning(STRENGTHS, text).value_or(1);
}

engine::Effect GetImageEffectType(std::string_view text)
{
    return Meaning(FILTERS, text).value_or(engine::Effect::None);
}

Vec3 GetLocalPos(std::string_view text, Vec3 base)
{
    // Counted from the middle, not from the base: "2" gives an x of 2 * 640 / 4 = 320, whatever x
    // was before.
    const std::optional<float> quarters = ParseFloat(text);
    return quarters ? Vec3(*quarters * Cmn::DispSize.x / 4, base.y, base.z) : Vec3(0);
}

std::optional<CharaPosition> GetCharaPosition(std::string_view text, std::string_view direction)
{
    // The result only views the direction's text, so that text must outlive it. The names in the
    // table carry literals.
    if (const std::optional<float> number = ParseFloat(text))
        return CharaPosition{*number, direction};
    return Meaning(POSITIONS, text);
}

Vec3 GetLocalCharaPos(CharaPosition position, Vec3 base, const std::string& character)
{
    const AdvCharacterData* data = FindCharacter(character);
    if (!data)
        return Vec3(0);
    const Vec2 quarter = Cmn::DispSize / 4.0f;
    // Only UPRIGHT moves the height; any other direction, also an empty one, goes across. With an
    // offset of 0.5, a distance of 8 upright gives 8.5 * 284 = 2414, and 1 across gives 160 + 142
    // = 302.
    if (position.direction == UPRIGHT)
        return {base.x, (position.pos + data->body_ypos) * quarter.y, base.z};
    // The tables give both resting offsets in quarters of the height.
    return {position.pos * quarter.x + data->body_xpos * quarter.y, base.y, base.z};
}

} // namespace game::adv::CmdStr
