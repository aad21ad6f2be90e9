#include "game/help/notices/InfoWindow.h"

#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/help/notices/InfoDescriptionArea.h"
#include "game/help/notices/InfoListArea.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(InfoWindow)

void InfoWindow::Open(Callback<bool> onComplete, int id, bool sound, int newNum)
{
    if (newNum != KEEP_COUNT)
        this->newNum = newNum;
    complete = std::move(onComplete);
    isDetailOnly = id >= 0;
    loading.Stop();
    UIWindowBase::Open({}, sound);

    Hide(objBack);
    SetActive(returnButton, !isDetailOnly);
    SetActive(closeButton, isDetailOnly);
    if (isDetailOnly)
        OpenDescription(id);
    else
        loading = Run(CoLoadList());
}

// A tap beside the window closes it only once there was something to see.
Task InfoWindow::CoLoadList()
{
    ShowDescription(false);
    co_await listArea->CoInitialize();
    Show(objBack);
}

void InfoWindow::ShowDescription(bool shown)
{
    descriptionArea->CloseDescription();
    textTitle->text = shown ? "詳細" : "お知らせ";
    SetActive(listArea, !shown);
    SetActive(descriptionArea, shown);
}

void InfoWindow::OpenDescription(int id)
{
    ShowDescription(true);
    descriptionArea->OpenDescription(id);
}

void InfoWindow::OnCloseDescription()
{
    PlaySound("WindowClose");
    ShowDescription(false);
}

void InfoWindow::OnDescriptionRead(int id, bool wasNew)
{
    if (!isDetailOnly)
        listArea->notices.SetRead(id);
    else if (wasNew)
        newNum = std::max(newNum - 1, 0);
}

void InfoWindow::OnDescriptionEnded()
{
    if (isDetailOnly)
        Close([this] { complete(false); }, false);
    else
        Open(complete, LIST, false);
}

void InfoWindow::CloseForJump()
{
    descriptionArea->CloseDescription();
    Close([this] { complete(true); }, false);
}

void InfoWindow::OnClickClose()
{
    loading.Stop();
    descriptionArea->CloseDescription();
    if (!isDetailOnly && listArea->IsInit())
        newNum = listArea->notices.UnreadCount();
    Close();
    complete(true);
}

} // namespace game
