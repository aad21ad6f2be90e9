// What stands beside a status in an actor's details: "+20%", "-10", "30秒", or nothing.
#pragma once

#include <string>

namespace game {

class BattleCharaObj;

namespace BattleClass {
struct BuffStatus;
}

struct StatusValue {
    enum class Tone { Plain, Gain, Loss };

    // `value` is the entry's present strength.
    static StatusValue Of(const BattleCharaObj& actor, const BattleClass::BuffStatus& entry, int value);

    std::string text;
    Tone tone = Tone::Plain;
};

} // namespace game
