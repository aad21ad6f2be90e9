/*
 * Keeps the changes to the home page's reply and applies them to its requests. Answer stores a
 * section, while Visit and SetUpAgain arm the edited reply just before they cause the request.
 */
#include "tests/game/home/HomeFixture.h"

#include "engine/ui/Text.h"
#include "server/base/Json.h"

namespace game {

void HomeFixture::Answer(Section section, const std::string& json)
{
    changes[section] = server::ParseJson(json);
}

void HomeFixture::Visit()
{
    // Leaves a home page that is already open, so that going there is a real entry.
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
    // Holds a copy, so a later Answer does not alter a reply already armed.
    const auto edit = [changes = changes](server::Value& body) {
        for (const auto& [section, value] : changes)
            body.Items().at(section) = value;
    };
    server.Fail({.path = "/main/mypage", .edit = edit});
}

const std::string& HomeFixture::TextOf(std::string_view path)
{
    return Home().At<Text>(path).text;
}

} // namespace game
