// The pages that the gallery cannot open by itself.
#include "tests/support/BlankPages.h"
#include "tests/support/SampleGame.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;

// For a template without an id of its own.
void ShowInPlaceOfBlankPage(std::string_view xml)
{
    ShowPage(BLANK_PAGE, [xml] {
        ReplacePage(BLANK_PAGE, xml);
        return nullptr;
    });
}

const Showcase exampleList("Prefab/Page/ExampleList",
    [] { ShowInPlaceOfBlankPage(R"(<ExampleListPage name="Gifts" from="Prefab/Page/ExampleList"/>)"); });
const Showcase stillToCome("Prefab/Page/StillToCome",
    [] { ShowInPlaceOfBlankPage(R"(<StillToComePage name="Page" from="Prefab/Page/StillToCome"/>)"); });

} // namespace
} // namespace gallery
