/*
 * Builds a section's scenario rows and drops them down by changing the height of the layout around
 * them. A single share from 0 to 1 drives height, visibility and arrow together, whether it is
 * tweened or set at once. A tap on a row passes its scenario's key up to the page.
 */
#include "game/story/screens/StorySectionNode.h"

#include "engine/layout/Layout.h"
#include "engine/scene/Template.h"
#include "game/sound/SoundManager.h"
#include "game/story/screens/MainStoryHome.h"
#include "game/story/screens/StoryScrollView.h"

namespace game {

REGISTER(StorySectionNode)
REGISTER(StoryScenarioNode)

void StorySectionNode::Set(const StorySection& section)
{
    textTitle->text = section.text;
    for (const TitleNodeData& title : section.titles)
        Spawn<StoryScenarioNode>("Prefab/Main/Story/ScenarioNode", rows).Set(title);
    // The rows need their final height now, since SetOpenness multiplies it.
    LayOutNow(*rows);
    SetOpenness(0);
}

void StorySectionNode::onClickSectionButton()
{
    PlaySound("OK2");
    if (flagOpenSection)
        CloseDropDown(false);
    else
        OpenDropDown();
}

void StorySectionNode::OpenDropDown()
{
    // This section is passed over too if it is already closed.
    Host().FindAbove<StoryScrollView>()->AllDropDownClose(false);
    Drop(true, timeMove);
}

void StorySectionNode::CloseDropDown(bool flagAbsolute)
{
    if (flagOpenSection)
        Drop(false, flagAbsolute ? 0 : timeMove);
}

void StorySectionNode::Drop(bool open, float seconds)
{
    flagOpenSection = open;
    dropping.Stop();
    // Starts from the present share, so a tap halfway turns the movement round without a jump.
    if (seconds > 0 && Host().IsShown())
        dropping = Tweens::Number(Host(), openness, open, [this](float share) { SetOpenness(share); }, {seconds});
    else
        SetOpenness(open);
}

void StorySectionNode::SetOpenness(float share)
{
    openness = share;
    dropLayout->SetActive(share > 0);
    // Rows 400 high at a share of 0.25 show 100, with the arrow at -22.5 degrees.
    dropLayout->SetHeight(rows->Height() * share);
    arrow->SetAngle(-90 * share);
}

void StoryScenarioNode::Set(const TitleNodeData& title)
{
    scenarioId = title.key;
    textTitle->text = title.titleText;
    textTitleNumber->text = title.titleTextNumber;
    titleFrameObj->SetActive(title.isRelease);
    locked->SetActive(!title.isRelease);
}

void StoryScenarioNode::onClickScenarioButton()
{
    Host().FindAbove<MainStoryHome>()->SelectScenario(scenarioId);
    PlaySound("OK2");
}

} // namespace game
