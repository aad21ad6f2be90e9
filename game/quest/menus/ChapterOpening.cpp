/*
 * Plays a fixed sequence over the quest map: set the titles, move the map, show the effect, then
 * wait for a tap. An instance is good for one play, since isTapped is not reset; MainQuestChapter
 * makes a copy for each opening and destroys it afterwards.
 */
#include "game/quest/menus/ChapterOpening.h"

#include "engine/ui/Text.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/quest/menus/MainQuestMap.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(ChapterOpening)

namespace {

void SetTitle(Object& title, int chapter, bool isHard)
{
    title.At<Text>("Number").text = fmt::format("第{}章", chapter);
    title.At("Normal").SetActive(!isHard);
    title.At("Hard").SetActive(isHard);
}

} // namespace

Task ChapterOpening::CoPlay(State state, int chapter, Ref<MainQuestMap> map)
{
    SetTitles(state, chapter);
    // Chapter 5 is approached from 4, and chapter 1 from itself. For HardModeOnly the map already
    // stands on the chapter.
    map->SetPosition(state == State::HardModeOnly ? chapter : std::max(chapter - 1, 1));
    co_await Seconds(0.2);
    map->SetPositionTween(chapter, Ease::Linear, 1);
    co_await Seconds(0.7);
    Show(effectRoot);
    chapterAnim->Play("NewChapter");
    co_await Seconds(0.9);
    PlaySound("RankUp");
    co_await Seconds(1.5);
    Show(touchPrompt);
    co_await Until([this] { return isTapped; });
    Hide(effectRoot);
    co_await Seconds(0.25);
}

void ChapterOpening::SetTitles(State state, int chapter)
{
    SetTitle(*firstTitle, chapter, state == State::HardModeOnly);
    SetTitle(*secondTitle, chapter - 1, true);
    SetActive(secondTitle, state == State::ChapterAndHardMode);
}

} // namespace game
