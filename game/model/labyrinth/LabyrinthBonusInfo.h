// The labyrinth's bonus gauge of three colours.
#pragma once

namespace game::Labyrinth {

struct LabyrinthBonusInfo {
    static constexpr int Min = 0;
    static constexpr int Max = 100;

    int red = 0;
    int blue = 0;
    int green = 0;

    // In the order of the wire.
    void Set(int blue, int red, int green) { *this = {.red = red, .blue = blue, .green = green}; }
    void Clear() { *this = {}; }
};

} // namespace game::Labyrinth
