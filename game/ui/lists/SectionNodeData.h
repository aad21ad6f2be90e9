// A row of the story's list of sections.
#pragma once

#include <string>

namespace game {

struct SectionNodeData {
    std::string text;
    int chapterNum = 0, sectionNum = 0;
    bool isRelease = false; // the player may read it
};

} // namespace game
