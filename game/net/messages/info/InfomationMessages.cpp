#include "game/net/messages/info/InfomationMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendInfomationList>("/information/list"),
    Endpoint::Repeatable<SendInfomationDetail>("/information/detail"),
    Endpoint::Of<SendInfomationReadAll>("/information/readAll"),
    Endpoint::Repeatable<SendInfomationGetTitleInfo>("/information/getTitleInfo"),
    Endpoint::Of<SendNotifyTwitterAchievement>("/information/notifyTwitterAchievement"),
    Endpoint::Of<SendWebViewProxy>("/web_view/proxy"),
    Endpoint::Of<SendWebViewTicket>("/web_view/ticket"),
};

} // namespace
} // namespace game
