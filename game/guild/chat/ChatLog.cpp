/*
 * Keeps the messages as entries and lends them rows from a pool, so that a long chat needs few
 * nodes. Adding and removing change the entries and set flags; OnLateUpdate then measures, sets
 * the content height and the scroll offset, and places the rows. PlaceNodes relies on Measure
 * having given each entry a height. A node is either held by an entry or lies in spareNodes, at
 * index 1 for own messages and 0 for the rest.
 */
#include "game/guild/chat/ChatLog.h"

#include "engine/controls/ScrollView.h"
#include "engine/scene/Object.h"
#include "game/guild/chat/MainGroupChatNode.h"
#include "game/social/common/PlayerText.h"
#include "game/ui/framework/MainManager.h"

namespace game {

REGISTER(ChatLog)

void ChatLog::Init(MainManager& manager, Callback<const ChatParam&> onTap)
{
    mainManager = &manager;
    onTapOther = std::move(onTap);
    // Rows go back to the pool first; clearing the entries alone would leave them visible and lost
    // for reuse.
    for (Entry& entry : entries)
        Retire(entry);
    entries.clear();
    lastTime = {};
    ScrollToBottom();
}

bool ChatLog::IsOwn(const ChatParam& message)
{
    // A system line does not count as own, whatever publicUserId it carries.
    return message.userId != ChatParam::SYSTEM_USER && message.publicUserId == OwnPublicId();
}

void ChatLog::Add(ChatParam message)
{
    MarkNewDay(message);
    entries.push_back({std::move(message)});
    hasChanged = true;
    if (entries.size() > MAX_NODE_NUM) {
        // The 101st message pushes out the first. Its height is noted so that Measure can shift
        // the view; one that was never measured adds 0, as it was never part of the content
        // height.
        heightGone += entries.front().height.value_or(0);
        Retire(entries.front());
        entries.pop_front();
    }
}

void ChatLog::RemoveAllOf(int64_t userId)
{
    // The rest is added anew so that the date lines are worked out again: if the removed message
    // carried the date, the next one of that day gets it. The heights are measured again for the
    // same reason.
    std::deque<Entry> old = std::exchange(entries, {});
    lastTime = {};
    for (Entry& entry : old) {
        Retire(entry);
        if (entry.message.userId != userId)
            Add(std::move(entry.message));
    }
    ScrollToBottom();
}

void ChatLog::MarkNewDay(ChatParam& message)
{
    const std::tuple day{message.date.year, message.date.month, message.date.day};
    // Tuples compare from the left, so day 1 of month 5 is later than day 30 of month 4. A message
    // from an earlier day gets no date line, and a system line neither gets one nor moves
    // lastTime.
    message.dateFlag = message.userId != ChatParam::SYSTEM_USER && day > lastTime;
    if (message.dateFlag)
        lastTime = day;
}

void ChatLog::ScrollToBottom()
{
    // hasChanged is needed too, since wantsBottom is read only in Measure.
    hasChanged = wantsBottom = true;
}

void ChatLog::OnLateUpdate()
{
    if (std::exchange(hasChanged, false))
        Measure();
    PlaceNodes();
}

// Not on arrival: of a flood, only what is still there at the end of the frame costs anything.
void ChatLog::Measure()
{
    float length = 0;
    for (Entry& entry : entries) {
        // The spare row is only borrowed for measuring and stays in the pool.
        if (!entry.height)
            entry.height = SpareNode(entry.message).Arrange(entry.message);
        length += *entry.height;
    }
    Host().SetHeight(length);

    // A content of 900 in a view of 600 can scroll to 300; one of 400 gives 0.
    const float end = std::max(length - scroll->Viewport().Height(), 0.0f);
    const float gone = std::exchange(heightGone, 0);
    if (std::exchange(wantsBottom, false)) {
        scroll->StopMovement();
        scroll->SetOffset({0, end});
    } else if (gone > 0) {
        // At offset 500, with 80 dropped from the top, the view moves to 420 and shows the same
        // messages.
        scroll->SetOffset({0, std::clamp(scroll->Offset().y - gone, 0.0f, end)});
    }
}

void ChatLog::PlaceNodes()
{
    const float viewTop = scroll->Offset().y, viewBottom = viewTop + scroll->Viewport().Height();
    float top = 0;
    for (Entry& entry : entries) {
        const float bottom = top + *entry.height;
        if (bottom < viewTop || top > viewBottom) {
            Retire(entry);
        } else if (!entry.node) {
            entry.node = &SpareNode(entry.message);
            // SpareNode leaves the node at the back of its pool, so this must follow directly to
            // take out that same one.
            spareNodes[IsOwn(entry.message)].pop_back();
            Show(entry.node);
            entry.node->SetParam(
                *mainManager, entry.message, IsOwn(entry.message) ? Callback<const ChatParam&>() : onTapOther);
        }
        if (entry.node)
            entry.node->Host().anchoredPosition.y = -top;
        top = bottom;
    }
}

// The last of the spare ones of its kind.
MainGroupChatNode& ChatLog::SpareNode(const ChatParam& message)
{
    auto& spares = spareNodes[IsOwn(message)];
    if (spares.empty())
        Hide(spares.emplace_back(&Copy(IsOwn(message) ? *ownChatNode : *chatNode, &Host())));
    return *spares.back();
}

void ChatLog::Retire(Entry& entry)
{
    if (!entry.node)
        return;
    Hide(entry.node);
    // The node returns to the pool of its kind, and the null pointer lets PlaceNodes give the
    // entry a row again later.
    spareNodes[IsOwn(entry.message)].push_back(std::exchange(entry.node, nullptr));
}

} // namespace game
