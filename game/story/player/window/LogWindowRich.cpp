/*
 * Keeps the backlog's window and its rows in step: opening it sets the row count from the queue,
 * and a row then fetches its own entry through the window above it.
 */
#include "game/story/player/window/LogWindowRich.h"

#include "engine/ui/Image.h"
#include "game/sound/SoundManager.h"
#include "game/story/player/window/TextController.h"
#include "game/ui/lists/InfiniteContent.h"

namespace game::adv {

REGISTER(LogWindowRich)
REGISTER(LogWindowRichNode)

void LogWindowRich::Open(std::shared_ptr<Sprite> bgtex)
{
    PlaySound("WindowOpen");
    backdrop->sprite = std::move(bgtex);
    Show(obj);
    const int count = static_cast<int>(objQueue.size());
    // Ten entries give an offset of 6 * 218 = 1308, so the newest four fill the view; four or
    // fewer give 0.
    scroll->SetItemCount(count, std::max(count - DISPLAY_LOG_MAX, 0) * SCROLL_DISTANCE);
}

void LogWindowRich::OnClosed()
{
    PlaySound("WindowClose");
    Hide(obj);
}

void LogWindowRichNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    if (const LogData* data = ShowEntryOf(Host().FindAbove<LogWindowRich>()->Entries())) {
        talker->text = data->talker;
        massage->ChangeCurrentText(data->message);
    }
}

} // namespace game::adv
