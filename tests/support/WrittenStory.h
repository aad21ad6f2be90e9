// The fixture of tests and benchmarks that write their own scripts. The content host then has those, with the pictures
// and sounds of Alex, Liz, the sheep, two places and two things.
#pragma once

#include "tests/support/MainScene.h"
#include "tests/support/StoryReader.h"

namespace game {

class WrittenStory : public BeforeMainScene {
public:
    using Script = std::vector<std::string>; // JSON rows

    // "Command/Sub" or nothing, the arguments from the first on, and further members: `"NoWait": "true"`.
    static std::string Row(std::string_view command, std::vector<std::string> arguments = {}, std::string more = "");
    static std::string Line(std::string message, std::string more = "");
    static std::string Json(const Script& rows);

    // They become the scenarios "1_1_1" and "1_1_2".
    void Publish(const std::string& first, const std::string& second = "");
    // The story leads to the empty scene.
    void Begin(const std::string& key = "1_1_1");
    // Both, and returns when nothing moves.
    void Play(const Script& first, const Script& second = {});
};

} // namespace game
