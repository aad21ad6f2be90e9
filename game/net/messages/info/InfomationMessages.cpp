/*
 * Registers the requests for notices, the title screen and the web pages; the replies that carry
 * data describe their fields in their own structs, so a new field needs no change here.
 */
#include "game/net/messages/info/InfomationMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendInfomationList>("/information/list"),
    Endpoint::Repeatable<SendInfomationDetail>("/information/detail"),
    Endpoint::Repeatable<SendInfomationReadAll>("/information/readAll"),
    Endpoint::Repeatable<SendInfomationGetTitleInfo>("/information/getTitleInfo"),
    Endpoint::Of<SendNotifyTwitterAchievement>("/information/notifyTwitterAchievement"),
    Endpoint::Repeatable<SendWebViewProxy>("/web_view/proxy"),
    Endpoint::Repeatable<SendWebViewTicket>("/web_view/ticket"),
};

} // namespace
} // namespace game
