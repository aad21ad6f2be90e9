#include "game/net/messages/info/InfomationMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Of<SendInfomationList>("/information/list"),
    Endpoint::Of<SendInfomationDetail>("/information/detail"),
    Endpoint::Of<SendInfomationReadAll>("/information/readAll"),
    Endpoint::Of<SendInfomationGetTitleInfo>("/information/getTitleInfo"),
    Endpoint::Of<SendNotifyTwitterAchievement>("/information/notifyTwitterAchievement"),
    Endpoint::Of<SendWebViewProxy>("/web_view/proxy"),
    Endpoint::Of<SendWebViewTicket>("/web_view/ticket"),
};

} // namespace
} // namespace game
