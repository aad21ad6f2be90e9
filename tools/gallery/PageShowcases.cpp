// Whole pages, in the Main scene.
#include "engine/scene/Resources.h"
#include "tests/support/SampleGame.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;

// The example has no id of its own, so it borrows one.
void ShowExampleList()
{
    Resources::AddFile(
        "Prefab/Page/CharaPresent.xml", R"(<ExampleListPage name="Gifts" from="Prefab/Page/ExampleList"/>)");
    ShowPage(SubPage::CharaPresent);
}

const Showcase exampleList("Prefab/Page/ExampleList", ShowExampleList);
const Showcase home("Prefab/Page/MypageHome", [] { ShowPage(SubPage::MypageHome); });
const Showcase stillToCome("Prefab/Page/StillToCome", [] { ShowPage(SubPage::FriendHome); });
const Showcase options("Prefab/Page/OptionHome", [] { ShowPage(SubPage::OptionHome); });

} // namespace
} // namespace gallery
