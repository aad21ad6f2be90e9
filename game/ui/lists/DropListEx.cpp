/*
 * Runs a drop-down whose panel holds a recycling list. A click on a row stores its index, tells
 * `onSelect` and closes the panel. The string version wraps these steps with sounds, a background
 * and a kept scroll position, and calls `callDropUpdate` last; its rows take their texts from
 * `listString`.
 */
#include "game/ui/lists/DropListEx.h"

#include "engine/ui/Text.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/sound/SoundManager.h"
#include "game/ui/lists/InfiniteContent.h"

namespace game {

REGISTER(DropListEx)
REGISTER(DropListExString)
REGISTER(DropListExStringNode)

void DropListEx::SetSelectIndex(int index)
{
    selectIndex = index;
    if (openButton)
        openButton->UpdateItem(index);
}

void DropListEx::Open()
{
    isOpen = true;
    Show(obj);
    if (wrapper)
        wrapper->Play(openAnimName);
    infinite->ResetScrollPosition();
}

void DropListEx::Close()
{
    isOpen = false;
    Hide(obj);
}

void DropListEx::OnClickOpenButton()
{
    isOpen ? Close() : Open();
}

void DropListEx::OnClickButton(const InfiniteScrollItemBase* node)
{
    if (!node)
        return;
    SetSelectIndex(node->itemIndex);
    onSelect(selectIndex);
    Close();
}

void DropListEx::OnStart()
{
    // A panel that was opened before the start stays open.
    if (isAutoInit && !isOpen)
        Init();
}

// The rows are made within the call, so the panel is never seen open meanwhile.
Task DropListExString::CoInit(CallDropUpdate call)
{
    callDropUpdate = std::move(call);
    Show(obj);
    co_await infinite->CoInit(infinite->itemMax, 0, true, false);
    Hide(obj);
    isInit = true;
}

void DropListExString::UpdateList(std::vector<std::string> list)
{
    listString = std::move(list);
    UpdateList();
}

void DropListExString::UpdateList()
{
    // The choice goes back first, because the rows that `SetItemCount` binds compare themselves
    // with `SelectIndex`.
    SetSelectIndex(0);
    infinite->SetItemCount(static_cast<int>(listString.size()));
    scrollPosition = 0;
}

void DropListExString::OnClickOpenButtonStr()
{
    OnClickOpenButton();
    PlaySound(IsOpen() ? "OK2" : "WindowClose");
    // `Open` has just scrolled to the start, so the kept position can only be put back now. A list
    // closed at 240 goes to 0 and then to 240, and this binding also moves the mark to the latest
    // choice.
    if (IsOpen())
        infinite->SetScrollPosition(scrollPosition);
    else
        scrollPosition = infinite->GetScrollPosition();
    SetActive(objBG, IsOpen());
}

void DropListExString::OnClickButtonStr(const InfiniteScrollItemBase& node)
{
    const int index = node.itemIndex; // a listener may bind the row anew
    PlaySound("OK2");
    Hide(objBG);
    // Read before the listeners run: if one of them calls `UpdateList`, its return to 0 has to
    // outlast this value.
    scrollPosition = infinite->GetScrollPosition();
    OnClickButton(&node);
    callDropUpdate(index);
}

void DropListExStringNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    const std::string* entry = ShowEntryOf(drop->listString);
    if (!entry)
        return;
    textNode->text = *entry;
    if (objSelect) {
        const bool isChosen = count == drop->SelectIndex();
        SetActive(objSelect, isChosen);
        textNode->color = isChosen ? colorSelectText : colorNormalText;
    }
}

} // namespace game
