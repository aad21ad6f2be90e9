#include "tests/game/home/HomeFixture.h"

#include "engine/ui/Text.h"
#include "server/base/Json.h"
#include "server/base/MessagePack.h"

namespace game {
namespace {

constexpr auto PATH = "/main/mypage";

} // namespace

void HomeFixture::Answer(Section section, const std::string& json)
{
    if (reply.IsNil()) {
        const std::vector<uint8_t> usual = server.SampleBody(PATH);
        reply = server::Unpack(std::string(usual.begin(), usual.end()));
    }
    reply.Items().at(section) = server::ParseJson(json);
}

void HomeFixture::Visit()
{
    if (FindHub() && Pages().GetCurrentPageId() == SubPage::MypageHome)
        Leave();
    ExpectRequest();
    if (FindHub())
        Open(SubPage::MypageHome);
    else
        EnterMain();
}

void HomeFixture::SetUpAgain()
{
    ExpectRequest();
    Home().Init(std::make_shared<BasePageParam>());
    StepUntil([] { return Home().state == BasePage::State::FinishInit; });
    Settle();
}

void HomeFixture::ExpectRequest()
{
    if (!reply.IsNil())
        server.Fail({.path = PATH, .body = reply});
}

const std::string& HomeFixture::TextOf(std::string_view path)
{
    return Home().At<Text>(path).text;
}

} // namespace game
