#include "engine/scene/Resources.h"
#include "engine/scene/XmlFile.h"
#include "engine/ui/Text.h"
#include "tests/support/Stage.h"

#include <set>

namespace engine {
namespace {

using AllTemplates = Stage;

bool IsXml(const std::string& path)
try {
    const std::string file = path + ".xml";
    XmlFile(file, std::string(AsText(Resources::ReadFile(file).value())));
    return true;
} catch (const std::exception& error) {
    ADD_FAILURE() << error.what();
    return false;
}

// Whatever is wrong in one is logged, which fails the test; once, though others start from it.
TEST_F(AllTemplates, OpenWithoutAnError)
{
    const std::vector<std::string> paths = Resources::List(".xml");
    ASSERT_THAT(paths, testing::Contains("ui/Window"));
    if (std::ranges::count(paths, false, IsXml) > 0)
        return; // or all that start from it, or link to it, would seem at fault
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

} // namespace
} // namespace engine
