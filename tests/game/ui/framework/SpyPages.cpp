/*
 * Gives tests pages that write down the calls made on them. Start puts a spy template in place of
 * each page, the spies append to one shared text, and TakeNotes hands that text out and empties
 * it. The text lives in a service and not in a page, so it keeps the order across pages and
 * outlasts those that are destroyed.
 */
#include "tests/game/ui/framework/SpyPages.h"

#include "engine/format/Strings.h"
#include "engine/scene/Resources.h"

namespace game {
namespace {

struct PageNotes {
    std::string text;
};

} // namespace

REGISTER(SpyPage)

void SpyPage::Init(PageParam param)
{
    Note("Init");
    // Needs a param that is not null. Tests that finish a held Init with nullptr call
    // BasePage::Init directly.
    entered = *param;
    if (!dawdles)
        BasePage::Init(param);
}

Task SpyPage::CoCheckExit(PageParam param)
{
    Note("Check");
    // This is the answer to whether the page may be left: PageLocked refuses.
    state = refuses ? State::PageLocked : State::FinishInit;
    co_await NextFrame();
}

void SpyPage::Exit(PageParam param)
{
    Note("Exit");
    left = *param;
    if (!dawdles)
        BasePage::Exit(param);
}

void SpyPage::Dispose()
{
    Note("Dispose");
    BasePage::Dispose();
}

void SpyPage::Function(std::any param)
{
    // The cast throws unless the caller passed a std::string, so a bare literal will not do.
    Note(std::any_cast<std::string>(param));
}

void SpyPage::Note(std::string_view what) const
{
    std::string& text = Service<PageNotes>().text;
    text += fmt::format("{}{}.{}", text.empty() ? "" : " ", Replace(Host().name, "(Clone)", ""), what);
}

void SpyPages::Start()
{
    BeforeMainScene::Start();
    for (const SubPage id : ValuesOf<SubPage>())
        ReplacePage(id, fmt::format(R"(<SpyPage name="{}" from="ui/Page"/>)", NameOf(id)));
    Resources::AddFile("Scene/Battle.xml", R"(<Object name="Battle"/>)");
    Resources::AddFile("Scene/Title.xml", R"(<Object name="Title"/>)");
}

std::string SpyPages::TakeNotes()
{
    return std::exchange(Service<PageNotes>().text, "");
}

} // namespace game
