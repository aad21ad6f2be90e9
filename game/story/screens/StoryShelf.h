// What one tab of the story page offers, worked out from the server's progress and the tables. A key that is not of its
// tab's form is left out. Needs no screen.
#pragma once

#include "game/assets/PictureAddress.h"

namespace game {

// A scenario.
struct TitleNodeData {
    std::string key;
    std::string titleTextNumber; // "2-1前"
    std::string titleText; // "「橋守の岩」"
    bool isRelease = true;
};

struct StorySection {
    std::string text;
    std::vector<TitleNodeData> titles;
};

// A chapter, a character, an event or a movie.
struct StoryCover {
    std::string id; // its number, or its key
    std::string text;
    std::optional<PictureAddress> picture;
    bool isRelease = true;
};

struct StoryShelf {
    // The opening, and the stories of the quests up to that one. Locked sections are left out, locked scenarios are
    // not.
    static StoryShelf OfMainStory(int releaseQuestId);
    // "ale_001_2_1": up to the first section of that character's second chapter.
    static StoryShelf OfCharacters(const std::vector<std::string>& progress);
    // "ev1-02": that event's prologue, and its quests' stories up to that number.
    static StoryShelf OfEvents(const std::vector<std::string>& progress);
    static StoryShelf OfMovies();

    std::vector<StoryCover> covers;
    std::map<std::string, std::vector<StorySection>> sections; // by the cover's id
};

} // namespace game
