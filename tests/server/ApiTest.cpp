/*
 * Checks the wire format and the request handling of the server, first the MessagePack codec alone
 * and then frames that a simulated client sends over HTTP. The fixture supplies `server` and
 * `device`; a test changes one of them, such as a version, the clock or an injected fault, and
 * reads the outcome from the reply's result, error code, flags or body. Each step works on what
 * the steps before it left behind, so the order of lines within a test matters.
 */
#include "server/base/Crypto.h"
#include "server/base/MessagePack.h"
#include "tests/support/ServerDevice.h"

#include <curl/curl.h>

namespace server {
namespace {

using testing::HasSubstr;

using ServerApi = Playing;

TEST(ServerMessagePack, ReadsEveryWidthAndRefusesWhatLies)
{
    // These must survive the trip in both directions, so they also pin the width that Pack picks:
    // 127 stays one byte, 128 takes cc, and -33 takes the four-byte d2 although one byte could
    // hold it.
    const std::pair<const char*, Value> good[] = {{"7f", 127}, {"e0", -32}, {"cc80", 128}, {"cd0100", 256},
        {"d2ffffffdf", -33}, {"cf0000000100000000", int64_t{1} << 32}, {"ca3fc00000", 1.5}, {"a141", "A"},
        {"c40100", Binary{{'\0'}}}, {"93c0c2c3", List(Value(), false, true)}};
    for (const auto& [hex, value] : good) {
        EXPECT_EQ(Unpack(FromHex(hex)), value) << hex;
        EXPECT_EQ(ToHex(Pack(value)), hex);
    }
    // Decoding alone: dc 0002 is a 16-bit count for two elements, d0 ff is -1 in one byte and d1
    // ff00 is -256 in two.
    EXPECT_EQ(Unpack(FromHex("dc0002d0ffd1ff00")), List(-1, -256));

    // In order: an array and a string that claim 4,294,967,295 entries, a byte left over after the
    // value, a map, an unsigned number beyond int64_t, and a number cut off in the middle.
    for (const char* hex : {"ddffffffff", "dbffffffff41", "0101", "80", "cfffffffffffffffff", "cd01"})
        EXPECT_THROW(Unpack(FromHex(hex)), BadValue) << hex;
    // 100,000 arrays nested in one another must end in BadValue, not in an exhausted stack.
    EXPECT_THROW(Unpack(std::string(100'000, '\x91')), BadValue);
}

TEST_F(ServerApi, NamesWhatIsWrongWithAFrame)
{
    const auto errorFor = [&](const std::string& frame) { return ErrorOf(device.Post("/main/mypage", frame)); };
    const auto goodFrame = [&] { return device.Frame(device.Payload(List())); };

    // A flipped bit keeps the length and shows up as a wrong signature, while an added byte or an
    // empty body already counts as undecryptable.
    std::string altered = goodFrame();
    altered.back() ^= 1;
    EXPECT_EQ(errorFor(altered), ErrorCode::WrongSignature);
    EXPECT_EQ(errorFor(goodFrame() + "x"), ErrorCode::Undecryptable);
    EXPECT_EQ(errorFor(""), ErrorCode::Undecryptable);
    // Correctly framed, but the body is a number where the endpoint takes a list.
    EXPECT_EQ(errorFor(device.Frame(device.Payload(7))), ErrorCode::ValidateFailed);

    // The last byte of a payload counts its padding, here 11. 0 and 17 lie outside the 1 to 16
    // that a block allows; 10 leaves one stray byte behind the message and 12 cuts its last byte
    // off, so both decrypt but fail validation.
    const std::pair<char, ErrorCode> paddings[] = {{0, ErrorCode::Undecryptable}, {17, ErrorCode::Undecryptable},
        {10, ErrorCode::ValidateFailed}, {12, ErrorCode::ValidateFailed}, {11, ErrorCode()}};
    for (const auto& [count, error] : paddings) {
        std::string payload = device.Payload(List());
        payload.back() = count;
        EXPECT_EQ(errorFor(device.Frame(payload)), error) << int(count);
    }
}

TEST_F(ServerApi, ChecksVersionsPhaseAndSession)
{
    const auto error = [&] { return ErrorOf(device.Send("/main/mypage")); };

    ++device.appRevision;
    EXPECT_EQ(error(), ErrorCode::InvalidAppRevision);
    --device.appRevision;
    device.dataVersion = server.DataVersion() + 1;
    EXPECT_EQ(error(), ErrorCode::InvalidDataRevision);
    device.dataVersion = server.DataVersion();
    // Nothing puts phaseId back, yet the second call succeeds: a wrong phase costs one refusal and
    // does not lock the client out.
    ++device.phaseId;
    EXPECT_EQ(error(), ErrorCode::InvalidPhaseId);
    EXPECT_EQ(error(), ErrorCode());

    server.EndSessions();
    EXPECT_EQ(error(), ErrorCode::InvalidSession);
    // A new session alone is not enough, the player has to log in again as well.
    Ask("/initial/createSession");
    EXPECT_EQ(error(), ErrorCode::InvalidSession);
    device.Login();
    server.DisableSessions();
    EXPECT_EQ(device.Send("/main/mypage").result, Result::SessionDisabled);
}

TEST_F(ServerApi, FlagsTellOfNewsUntilTheClientHasActed)
{
    const auto flags = [&] { return device.Send("/main/mypage").flags; };
    device.dataVersion = server.DataVersion();
    EXPECT_EQ(flags(), Flag::NotificationUpdate);
    Ask("/notice/get");
    EXPECT_EQ(flags(), 0u);

    server.PublishData();
    server.PublishAssets();
    // The clock starts at noon, so 43,199 seconds later it is still the same day; the one second
    // added below reaches midnight and raises NewDay.
    server.AdvanceClock(12 * 60 * 60 - 1);
    EXPECT_EQ(flags(), Flag::DataUpdate | Flag::BundleUpdate);
    server.AdvanceClock(1);
    device.dataVersion = server.DataVersion();
    EXPECT_EQ(flags(), Flag::NewDay | Flag::BundleUpdate);

    // An optional release only sets a flag. The same revision published as required, further down,
    // turns the old client away with an error.
    server.PublishApp(CurrentAppRevision + 1, false);
    device.Login();
    EXPECT_EQ(flags(), Flag::NotificationUpdate | Flag::AppUpdate);
    EXPECT_EQ(Ask("/version/get")[0], CurrentAppRevision + 1);
    server.PublishApp(CurrentAppRevision + 1, true);
    EXPECT_EQ(ErrorOf(device.Send("/main/mypage")), ErrorCode::TooOldAppRevision);
}

TEST_F(ServerApi, MaintenanceLeavesOnlyItsOwnAnnouncementOpen)
{
    EXPECT_EQ(device.Fetch("/control/maintenance", R"("点検中")").status, 200);
    const ReplyFrame reply = device.Send("/main/mypage");
    EXPECT_EQ(reply.result, Result::InMaintenance);
    Ask("/initial/createSession");
    EXPECT_EQ(Ask("/maintenance/get"), reply.body);
    EXPECT_EQ(reply.body[2], "点検中");
}

TEST_F(ServerApi, AControlIsNotTakenFromAWebPage)
{
    // A foreign Host is refused on its own too, without an Origin beside it; a local name passes
    // with or without a port.
    const std::pair<const char*, int> cases[] = {{"Origin: http://elsewhere.example", 403},
        {"Sec-Fetch-Site: cross-site", 403}, {"Host: elsewhere.example:80", 403}, {"Host: localhost:18640", 200},
        {"Host: 127.0.0.1", 200}};
    for (const auto& [header, status] : cases) {
        device.extraHeader = header;
        EXPECT_EQ(device.PostNothing("/control/recover").status, status) << header;
    }
}

TEST_F(ServerApi, AControlNeedsNoData)
{
    // Nine faults would outlast this test, so the Success below shows that recovering cleared
    // them. The second recovery finds nothing left to clear and must still answer 200.
    server.Fail({.path = "mypage", .times = 9, .result = Result::Retry});
    for ([[maybe_unused]] const int time : {1, 2})
        EXPECT_EQ(device.PostNothing("/control/recover").status, 200);
    EXPECT_EQ(device.Send("/main/mypage").result, Result::Success);
}

TEST_F(ServerApi, AFrameWhoseReplyWasLostGetsThatReplyWithoutASecondEffect)
{
    server.Fail({.damage = Damage::CutShort});
    // The frame is kept because a repeat is recognised by sending the same bytes again.
    const std::string frame = device.Frame(device.Payload(List("ソラ")));
    EXPECT_EQ(device.Fetch("/profile/setName", frame).error, CURLE_PARTIAL_FILE);
    // Marks the state after the first effect: were the repeated frame carried out again, the name
    // would fall back to "ソラ".
    server.EditPlayer([](Player& player) { player.name += "ノ"; });

    EXPECT_EQ(device.Post("/profile/setName", frame).body, List(0));
    EXPECT_EQ(Me().name, "ソラノ");
    EXPECT_EQ(Ask("/tutorial/getLatest"), List(50));
}

TEST_F(ServerApi, FaultsHitTheirPathAsOftenAsToldAndLeaveThePlayerAlone)
{
    server.ForgetRequests();
    server.Fail({.path = "setName", .times = 2, .result = Result::Retry});
    // Waits behind the two Retry faults and so meets the third call. 134217728 is the number
    // behind Flag::Restart, and subResult 12 comes back as the body List(12).
    device.Fetch("/control/fail", R"({"path": "setName", "subResult": 12, "flags": 134217728})");

    // A request to another path uses up none of the faults.
    Ask("/main/mypage");
    EXPECT_EQ(device.Send("/profile/setName", List("ソラ")).result, Result::Retry);
    EXPECT_EQ(device.Send("/profile/setName", List("ソラ")).result, Result::Retry);
    const ReplyFrame third = device.Send("/profile/setName", List("ソラ"));
    EXPECT_EQ(third.body, List(12));
    EXPECT_EQ(third.flags, Flag::Restart);
    EXPECT_EQ(Me().name, "");

    EXPECT_EQ(Ask("/profile/setName", List("ソラ")), List(0));
    // Two retries, the subResult and the call that went through: faulted requests are recorded
    // too.
    EXPECT_EQ(server.Requests("setName").size(), 4u);
    EXPECT_EQ(server.Requests().back().request.body, List("ソラ"));
    EXPECT_EQ(server.Requests().back().http.headers.at("x-device-id"), "phone");
}

TEST_F(ServerApi, DamagedRepliesCannotBeOpened)
{
    for (const Damage damage : {Damage::Corrupt, Damage::Empty, Damage::BadCipher, Damage::BadPadding}) {
        server.Fail({.damage = damage});
        EXPECT_ANY_THROW(device.Send("/initial/createSession")) << int(damage);
    }
}

TEST_F(ServerApi, AnUnknownEndpointOrABadBodyIsAClearErrorAndLoggedWithoutSecrets)
{
    // Declared before the server whose log callback refers to it, so that it is destroyed after
    // that server.
    std::vector<std::string> lines;
    Server logging({.log = [&](const std::string& line) { lines.push_back(line); }});
    Device other(logging);
    other.CreateAccount();
    other.Login();

    EXPECT_EQ(ErrorOf(other.Send("/transfer/existExecute", List("SECRET", "SECRET"))), ErrorCode::ValidateFailed);
    EXPECT_EQ(ErrorOf(other.Send("/shared/newPlayer")), ErrorCode::Unknown);
    EXPECT_THAT(other.Send("/no/such").body[1].Text(), HasSubstr("no rule and no reply file for /no/such"));
    EXPECT_THAT(lines.back(), HasSubstr("no rule and no reply file"));
    EXPECT_THAT(lines, testing::Each(testing::Not(HasSubstr("SECRET"))));
}

} // namespace
} // namespace server
