/*
 * Turns scripts written in a test into JSON, publishes them in a bundle beside a fixed set of
 * pictures and sounds, and starts the story. Row and Line make single rows and Json joins them to
 * a script. Publish must come before Begin, which opens a scenario by its key; Play does both and
 * waits for rest.
 */
#include "tests/support/WrittenStory.h"

#include "engine/format/Strings.h"
#include "engine/io/Json.h"
#include "game/assets/DataLoader.h"
#include "game/story/player/AdvPlayer.h"
#include "tests/support/BundleFiles.h"

#include <fstream>

namespace game {
namespace {

constexpr const char* BUNDLES[] = {"image/unit_body/0002.bundle", "image/unit_body/0006.bundle",
    "image/summon_body/0027.bundle", "image/adv_face/ale_001", "image/adv_face/liz_001", "image/adv_face/mob_sheep",
    "image/background/bac_001_01.bundle", "image/background/bac_999_02.bundle", "image/adv_item/star.bundle",
    "image/adv_item/bell.bundle", "image/tips/0001.bundle", "image/tips/0002.bundle", "image/tips/0003.bundle",
    "image/tips/0004.bundle", "sound/bgm/story_memory.bundle", "sound/voice/opening.bundle"};

// A file that cannot be read gives an empty string here, not an error.
std::string Packed(const std::string& bundle)
{
    std::ostringstream bytes;
    bytes << std::ifstream(server::PackBesideProgram() / "host/ab/v1/Android" / bundle, std::ios::binary).rdbuf();
    return bytes.str();
}

} // namespace

std::string WrittenStory::Row(std::string_view command, std::vector<std::string> arguments, std::string more)
{
    const std::vector<std::string> names = Split(command, '/');
    std::string row = fmt::format(R"({{"Command": "{}", "Sub": "{}")", names[0], names.size() > 1 ? names[1] : "");
    // Row("A/B", {"x"}) gives Command "A", Sub "B" and Arg1 "x". Arguments are quoted here, while
    // `more` is pasted as it stands and so must already be JSON members.
    for (size_t i = 0; i < arguments.size(); ++i)
        row += fmt::format(R"(, "Arg{}": {})", i + 1, JsonQuote(arguments[i]));
    return row + (more.empty() ? "" : ", " + more) + "}";
}

std::string WrittenStory::Line(std::string message, std::string more)
{
    // Row numbers arguments by their place, so the empty ones only move the message to the place
    // where it belongs.
    return Row("", {"", "", "", "", "", "", "", "", std::move(message)}, std::move(more));
}

std::string WrittenStory::Json(const Script& rows)
{
    return "[" + Join(rows, ",") + "]";
}

void WrittenStory::Publish(const std::string& first, const std::string& second)
{
    std::map<std::string, std::string> files;
    for (const char* bundle : BUNDLES)
        files[bundle] = Packed(bundle);
    files[BundleName("adv/story/main_1")] = test::BundleFile({{"1_1_1.json", first}, {"1_1_2.json", second}});
    test::PublishBundleSet(server, files);
    // The loader is initialized again after the new set is published, and that takes frames, so
    // Begin must not come before it is done.
    Share::Get().dataloader->Initialize();
    StepUntil([] { return Share::Get().dataloader->IsInitialize(); });
}

void WrittenStory::Begin(const std::string& key)
{
    Share::Get().Adv()->ScenarioStartSwitchScene(key, "MemoryRelease", true, false);
    StepUntil(IsInStory);
}

void WrittenStory::Play(const Script& first, const Script& second)
{
    Publish(Json(first), Json(second));
    Begin();
    Settle();
}

} // namespace game
