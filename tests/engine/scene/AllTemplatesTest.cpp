#include "engine/scene/Resources.h"
#include "engine/ui/Text.h"
#include "tests/support/Stage.h"

#include <set>

namespace engine {

using AllTemplates = Stage;

// Whatever is wrong in one is logged, which fails the test; once, though others start from it.
TEST_F(AllTemplates, OpenWithoutAnError)
{
    const std::vector<std::string> paths = Resources::List(".xml");
    ASSERT_THAT(paths, testing::Contains("ui/Window"));
    std::set<std::string> told;
    for (const std::string& path : paths) {
        for (Text* text : TemplateAt(path).AllBelow<Text>())
            text->Layout();
        for (const std::string& error : TakeErrors()) {
            if (told.insert(error).second)
                ADD_FAILURE() << error;
        }
    }
}

} // namespace engine
