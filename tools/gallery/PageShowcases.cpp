// The pages that the gallery cannot open by itself.
#include "tests/support/BlankPages.h"
#include "tests/support/SampleGame.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;

// The example has no id of its own.
PageParam StandInForBlankPage()
{
    ReplacePage(BLANK_PAGE, R"(<ExampleListPage name="Gifts" from="Prefab/Page/ExampleList"/>)");
    return nullptr;
}

const Showcase exampleList("Prefab/Page/ExampleList", [] { ShowPage(BLANK_PAGE, StandInForBlankPage); });

} // namespace
} // namespace gallery
