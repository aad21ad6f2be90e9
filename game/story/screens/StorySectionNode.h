// A section of the story page, "Prefab/Main/Story/SectionNode", which drops its scenarios down when it is tapped.
// Opening one closes the others.
#pragma once

#include "engine/animation/Tween.h"
#include "engine/scene/Object.h"
#include "game/story/screens/StoryShelf.h"

namespace engine {
class Text;
}

namespace game {

class StorySectionNode : public Component {
public:
    void Set(const StorySection& section);
    void OpenDropDown();
    // With `flagAbsolute` at once.
    void CloseDropDown(bool flagAbsolute);
    bool GetFlagOpenSection() const { return flagOpenSection; }

private:
    void onClickSectionButton();
    void Drop(bool open, float seconds);
    void SetOpenness(float share);

    Ref<Text> textTitle;
    Ref<Object> dropLayout; // cuts off the rows
    Ref<Object> rows, arrow;
    float timeMove = 1;

    bool flagOpenSection = false;
    float openness = 0;
    Tween dropping;

    DESCRIBE(StorySectionNode, (Component), textTitle, dropLayout, rows, arrow, timeMove, onClickSectionButton)
};

// "Prefab/Main/Story/ScenarioNode". A locked one keeps its place and tells nothing.
class StoryScenarioNode : public Component {
public:
    void Set(const TitleNodeData& title);

private:
    void onClickScenarioButton();

    Ref<Text> textTitle, textTitleNumber;
    Ref<Object> titleFrameObj, locked;
    std::string scenarioId;

    DESCRIBE(StoryScenarioNode, (Component), textTitle, textTitleNumber, titleFrameObj, locked, onClickScenarioButton)
};

} // namespace game
