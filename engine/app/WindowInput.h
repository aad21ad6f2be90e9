// Turns the window's mouse, finger and keyboard events into the engine's input.
#pragma once

#include "engine/base/Math.h"

#include <map>

union SDL_Event;

namespace engine {

class WindowInput {
public:
    // Other events are passed over.
    void Feed(const SDL_Event& event);
    // Lets the input method run only while a field wants text; else it would swallow keys.
    void FollowTextWish();

private:
    void FeedMouse(const SDL_Event& event);
    void FeedFinger(const SDL_Event& event);
    void FeedKey(const SDL_Event& event);
    void FeedText(std::string_view text);
    void FeedComposition(const char* phrase, int start, int length);
    int FreeFinger() const;

    std::map<int64_t, int> fingers; // the engine's numbers, by the system's
    std::string composed; // what the input method has
    std::string left; // what it had when it was stopped
    int followedWish = -1;
    Rect followedPlace;
};

} // namespace engine
