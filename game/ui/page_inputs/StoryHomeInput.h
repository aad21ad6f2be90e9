// The view that the page StoryHome shows, and comes back to. A new cookie turns it to its home view.
#pragma once

#include "game/data/kinds/SubPage.h"

namespace game {

struct StoryHomeInput {
    enum class Status { Home, Chapter, Section, Character, CharaSection, Movie, Event, EventSection };

    struct Cookie {
        static constexpr auto KEY = SubPage::StoryHome;

        Status status = Status::Home;
        std::string cover; // of a section view: the chapter's number, the character's key or the event's
        int section = 0; // from 1: the one to open again after a story
        bool backToStory = false;
    };
};

} // namespace game
