/*
 * Shows a list of texts in a frame sized to them and reports the row that was tapped. Open fills
 * listParam, which the rows read by their index as the list scrolls, and a tapped row hands its
 * entry to OnSelectNode. That starts CoClose, which plays the closing motion, calls the callback
 * and then hides the window. Touches are blocked during both motions.
 */
#include "game/ui/windows/PullDownWindow.h"

#include "engine/ui/Text.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/sound/SoundManager.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/lists/InfiniteContent.h"

namespace game {

REGISTER(PullDownWindowNode)
REGISTER(PullDownWindow)

namespace {

constexpr float SIZE_Y_DEFAULT = 660;
constexpr float PADDING = 20; // of the frame, round the list
constexpr int CENTER = 3; // rows kept above the chosen one

} // namespace

void PullDownWindowNode::Init(int count)
{
    FinishInit();
    UpdateItem(count);
}

void PullDownWindowNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    if (const Param* param = ShowEntryOf(window->ListParam())) {
        const bool isChosen = param->id == param->selectIndex;
        comment->text = param->comment;
        comment->color = isChosen ? selectedColor : Color::White();
        SetActive(mark, isChosen);
    }
}

void PullDownWindowNode::OnClickNodeButton()
{
    window->OnSelectNode(window->ListParam().at(itemIndex));
}

void PullDownWindow::Init()
{
    listParam.clear();
    infinite->Init(0);
    Hide(obj);
}

void PullDownWindow::Open(const std::vector<std::string>& array, int index, OnSelect onSelect)
{
    // A closing still under way could otherwise hide the newly opened window at its end.
    closing.Stop();
    callback = std::move(onSelect);
    BlockTouches(true);
    PlaySound("WindowOpen");
    listParam.clear();
    for (const std::string& comment : array)
        listParam.push_back({static_cast<int>(listParam.size()), comment, index});
    Show(obj);
    Fit(index);
    anim->Play("Window@Open", [] { LetTouchesIn(); });
}

// The list goes no further than its end, from where it would only spring back.
void PullDownWindow::Fit(int index)
{
    const int count = static_cast<int>(listParam.size());
    const float rowSize = infinite->ExtentOf(infinite->ItemBase()), length = rowSize * static_cast<float>(count);
    const float height = length < SIZE_Y_DEFAULT ? length + PADDING : SIZE_Y_DEFAULT;
    anim->Host().SetHeight(height);
    // With rows of 100, ten texts give a length of 1000, a height of 660 and a furthest offset of
    // 1000 + 20 - 660 = 360. Row 5 starts the list at 200, row 8 wants 500 and gets 360, row 1
    // wants -200 and gets 0.
    const float wanted = rowSize * (static_cast<float>(index) - CENTER);
    infinite->SetItemCount(count, std::max(std::min(wanted, length + PADDING - height), 0.0f));
}

// The entry comes by value, as the callback may call Open, which clears listParam. A second tap
// during the closing is ignored.
void PullDownWindow::OnSelectNode(PullDownWindowNode::Param param)
{
    if (!closing.IsRunning())
        closing = Run(CoClose(std::move(param)));
}

Task PullDownWindow::CoClose(PullDownWindowNode::Param param)
{
    BlockTouches(true);
    PlaySound("OK2");
    anim->Play("Window@Close");
    co_await Until([&] { return anim->IsEndAnim(); });
    callback(param);
    if (anim->IsName("Window@Open") && obj->IsShown()) // the callback has asked the next question
        co_return;
    BlockTouches(false);
    Hide(obj);
}

} // namespace game
