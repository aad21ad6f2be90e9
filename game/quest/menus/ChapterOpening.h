// The staging of a chapter's opening: the map travels there, the titles come in, and the player taps to go on.
#pragma once

#include "engine/scene/Object.h"
#include "game/Prelude.h"

namespace game {

class AnimatorWrapper;
class MainQuestMap;

class ChapterOpening : public Component {
public:
    static constexpr auto PATH = "Prefab/Main/Quest/NewChapter/NewChapter";

    // What has opened, as the quest map numbers it.
    enum class State {
        ChapterAndHardMode = 1, // the hard mode of the chapter before
        HardModeOnly, // of the last chapter there is
        ChapterOnly,
    };

    static bool IsState(int number)
    {
        return number >= ToInt(State::ChapterAndHardMode) && number <= ToInt(State::ChapterOnly);
    }

    // Nothing else takes touches until it has ended.
    Task CoPlay(State state, int chapter, Ref<MainQuestMap> map);

private:
    void SetTitles(State state, int chapter);
    void OnClickChapterSceneCloseButton() { isTapped = true; }

    Ref<Object> effectRoot, firstTitle, secondTitle, touchPrompt;
    Ref<AnimatorWrapper> chapterAnim;
    bool isTapped = false;

    DESCRIBE(ChapterOpening, (Component), effectRoot, firstTitle, secondTitle, touchPrompt, chapterAnim,
        OnClickChapterSceneCloseButton)
};

} // namespace game
