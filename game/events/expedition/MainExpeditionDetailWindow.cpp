/*
 * Fills the window of one expedition place and passes the player's choice to a listener.
 * OpenWindow stores the end time and the listener, then shows picture, progress and drops;
 * ShowVoyage sets the part that depends on whether an expedition is running. While one is,
 * OnUpdate rewrites the remaining time from the device's clock. An end time of 0 stands for no
 * expedition throughout.
 */
#include "game/events/expedition/MainExpeditionDetailWindow.h"

#include "engine/base/Clock.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/events/PrizeIcon.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {
namespace {

constexpr int MAX_REMAINING_NUM = 5, HORIZONTAL_ITEM_NUM = 5;

} // namespace

REGISTER(MainExpeditionDetailItemBase)
REGISTER(MainExpeditionDetailWindow)

std::string RemainingTimeText(int64_t seconds)
{
    // 3930 seconds give 1 hour and 5 minutes, and the last 30 seconds are not shown. Below an hour
    // the seconds appear. A time already past falls through to the last case and reads 0 seconds.
    const int64_t hours = seconds / 3600, minutes = seconds / 60 % 60;
    if (hours >= 1)
        return minutes >= 1 ? fmt::format("{}時間{}分", hours, minutes) : fmt::format("{}時間", hours);
    return minutes >= 1 ? fmt::format("{}分{}秒", minutes, seconds % 60)
                        : fmt::format("{}秒", std::max<int64_t>(seconds, 0));
}

void MainExpeditionDetailItemBase::SetParam(const ExpeditionStageData::Drop& drop)
{
    // An unused slot hides its whole cell.
    const bool exists = drop.category_id != KindParam::Category::None;
    SetActive(this, exists);
    if (!exists)
        return;
    rootIcon->Set(drop.category_id, drop.id);
    rate->text = fmt::format("{}%", drop.rate);
}

void MainExpeditionDetailWindow::OpenWindow(const MainExpeditionParam& place, int64_t end, Callback<Choice> listener)
{
    // Stored before ShowVoyage and OnUpdate run, as both decide by it.
    endTime = end;
    onChoice = std::move(listener);
    Open();
    title->text = place.master.stage_title;
    ShowPicture(*stageImage, StagePictureOf(place.master.stage_id));

    achievementNum->text = fmt::format("{}%", place.achievementRate);
    SetActive(achievementNum, !place.IsExplored());
    SetActive(achievementRate100Image, place.IsExplored());
    // The bool serves as the index: 0 below 100, 1 once explored.
    achievementSliderFillImage->sprite = achievementSliderFillSprite.at(place.IsExplored());
    // The cast comes before the division, as 45 / 100 in integers would leave the bar empty.
    achievementSliderFillImage->SetAmount(
        static_cast<float>(place.achievementRate) / MainExpeditionParam::ACHIEVEMENT_RATE_MAX);

    // Runs over the window's cells, so the row needs at least as many drops as there are cells.
    for (size_t slot = 0; slot < drops.size(); ++slot)
        drops[slot]->SetParam(place.master.drops.at(slot));
    const auto empty =
        std::ranges::count(place.master.drops, KindParam::Category::None, &ExpeditionStageData::Drop::category_id);
    // Counts filled slots only: 5 drops fit one row and take the first height, 6 need two rows and
    // take the second.
    obj->SetHeight(heightByRows.at(std::ssize(place.master.drops) - empty > HORIZONTAL_ITEM_NUM));
    ShowVoyage(place);
}

void MainExpeditionDetailWindow::ShowVoyage(const MainExpeditionParam& place)
{
    const bool isRunning = endTime != 0;
    SetActive(startButton, !isRunning);
    SetActive(stopButton, isRunning);
    SetActive(doneButton, isRunning);
    SetActive(searchingObj, isRunning);
    timeCaption->text = isRunning ? "残り時間" : "探索時間";
    // The full duration stands only when nothing is running; otherwise the OnUpdate call below
    // replaces it at once, without waiting for the next frame.
    timeText->text = fmt::format("{}時間", place.Hours());
    remainingNumText->text = fmt::format("{}/{}", place.remainingNum, MAX_REMAINING_NUM);
    // With no early finishes left the button stays visible, but is dark and cannot be pressed.
    doneButton->SetInteravtable(place.remainingNum > 0);
    doneButton->At<Image>().color = place.remainingNum > 0 ? Color{1, 1, 1, 1} : colorDark;
    OnUpdate();
}

void MainExpeditionDetailWindow::OnUpdate()
{
    if (endTime != 0 && GetState() != State::HIDE)
        timeText->text = RemainingTimeText(endTime - Clock::UnixTime());
}

void MainExpeditionDetailWindow::OnChoose(Choice choice)
{
    // The window stays in SHOW after a choice, so the listener can be called more than once and
    // has to cope with that.
    if (GetState() == State::SHOW)
        onChoice(choice);
}

} // namespace game
