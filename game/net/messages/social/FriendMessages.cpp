/*
 * Pairs the friend requests with their paths, reads the search by id, and writes replies to the
 * log in Japanese. The five requests that make, answer or end a friendship are entered with Of;
 * the queries and SendFriendDeleteAll are repeatable. The replies to those five share LogAs and
 * differ in the title they pass.
 */
#include "game/net/messages/social/FriendMessages.h"

#include "game/net/messages/base/Dump.h"
#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendFriendList>("/friend/list"),
    Endpoint::Repeatable<SendFriendFindByHistory>("/friend/findByHistory"),
    Endpoint::Repeatable<SendFriendFindById>("/friend/findById"),
    Endpoint::Repeatable<SendFriendCount>("/friend/count"),
    Endpoint::Of<SendFriendApply>("/friend/apply"),
    Endpoint::Of<SendFriendCancel>("/friend/cancel"),
    Endpoint::Of<SendFriendAllow>("/friend/allow"),
    Endpoint::Of<SendFriendDeny>("/friend/deny"),
    Endpoint::Of<SendFriendLeave>("/friend/leave"),
    Endpoint::Repeatable<SendFriendDeleteAll>("/friend/deleteAll"),
};

void LogUser(const UserNetParam& user)
{
    Log::Message("ユーザID:{}", user.userId);
    Log::Message("名前:{}", user.name);
    Log::Message("ランク:{}", user.rank);
    Log::Message("コメント:{}", user.comment);
    Log::Message("最終ログイン:{}", user.timeLogin);
    Log::Message("パートナーマスターID:{}", user.partnerMId);
    Log::Message("貸出マスターID:{}", user.lendMId);
    Log::Message("貸出覚醒値:{}", user.lendArousal);
}

} // namespace

void UserListReply::Log() const
{
    LogBanner("フレンド一覧通信");
    for (const auto& user : listUser) {
        // Dereferenced without a check, so listUser must hold no null entries.
        LogUser(*user);
        // An empty text padded to 47 characters with asterisks, which makes a line between users.
        Log::Message("{:*<47}", "");
    }
}

void ReceiveFriendFindById::Read(const PackValue& body)
{
    Wire::Read(body, {Wire::Optional(user)});
    // The body has no flag for this: an empty body means that no player was found, which is also
    // why the user above is optional.
    result = body.Size() > 0;
}

void ReceiveFriendFindById::Log() const
{
    LogBanner("IDによるユーザー検索");
    // Without a match `user` holds nothing from the server, so it is not printed.
    if (result)
        LogUser(user);
    else
        Log::Message("見つからなかった");
}

void ReceiveFriendCount::Log() const
{
    LogBanner("フレンド数を返す通信");
    Log::Message("レスポンス:{}", count);
}

void FriendReply::LogAs(std::string_view name) const
{
    LogBanner(name);
    // Logs the name of the response, not its number.
    Log::Message("レスポンス:{}", NameOf(response));
}

} // namespace game
