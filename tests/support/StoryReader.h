// For tests and walks that pass through a story. Each waits until one has begun, works its window by finger, and
// returns when its scene has been left:
//
//     TapText("出発");
//     EXPECT_EQ(SkipStory(*this), "1_1_2");
#pragma once

#include "tests/support/Stage.h"

namespace game {

// These answer the scenario's key.
std::string SkipStory(engine::Stage& stage);
std::string ReadStory(engine::Stage& stage); // by taps, to its end

// Returns when the skip button is there to be tapped.
std::string AwaitStory(engine::Stage& stage);
// Taps on until a text contains these words, and lets that line be written out.
bool ReadStoryUntil(engine::Stage& stage, std::string_view words);
bool IsInStory();

} // namespace game
