// The game's one source of chance. Not for secrets: those come from engine/io.
#pragma once

#include <cstdint>
#include <vector>

namespace engine::Random {

void Seed(uint32_t seed);

// From `from` up to but not `to`; `from` when the two are equal.
int Range(int from, int to);

// From `from` to `to`, both included.
float Range(float from, float to);

// For tests: the next calls answer these, kept within their range.
void Script(const std::vector<double>& results);

} // namespace engine::Random
