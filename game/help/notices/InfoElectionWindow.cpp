#include "game/help/notices/InfoElectionWindow.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/info/InfomationMessages.h"

namespace game {

REGISTER(InfoElectionWindow)
REGISTER(InfoElectionDescriptionArea)

void InfoElectionWindow::Open(Callback<bool> onComplete, int id, bool sound)
{
    complete = std::move(onComplete);
    eventId = id;
    UIWindowBase::Open({}, sound);
    descriptionArea->OpenDescription(id);
}

void InfoElectionWindow::OnClickClose()
{
    descriptionArea->CloseDescription();
    Close();
    complete(true);
    if (eventId == NO_EVENT)
        return;

    SendWebViewTicket request;
    request.id = eventId;
    Api().Connect(request, [](std::shared_ptr<ReceiveWebViewTicket> reply) {
        Api().Indicator(false);
        Share::Get().param.SetStockItem(reply->id, reply->ticket);
    });
}

Task InfoElectionDescriptionArea::CoOpenDescription(int id)
{
    SendWebViewProxy request;
    request.id = id;
    const auto reply = co_await AskServer(request);
    Present(reply->subResult, reply->description, [this] { owner->OnClickClose(); });
}

} // namespace game
