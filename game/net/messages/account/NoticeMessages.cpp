/*
 * Enters the two notice requests in the endpoint table, both as repeatable, before `main` runs.
 */
#include "game/net/messages/account/NoticeMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendNoticeGet>("/notice/get"),
    Endpoint::Repeatable<SendNoticeOpen>("/notice/open"),
};

} // namespace
} // namespace game
