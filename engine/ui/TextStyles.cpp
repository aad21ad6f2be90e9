#include "engine/ui/TextStyles.h"

#include "engine/base/Log.h"
#include "engine/base/Service.h"
#include "engine/scene/Template.h"

namespace engine {
namespace {

constexpr const char* STYLES_PATH = "ui/TextStyles";

struct KnownStyles {
    KnownStyles()
    {
        const Object* loaded = FindTemplate(STYLES_PATH);
        const TextStyles* listed = loaded ? loaded->Find<TextStyles>() : nullptr;
        byName[""] = listed && !listed->styles.empty() ? listed->styles[0] : TextStyle();
        for (const TextStyle& style : listed ? listed->styles : std::vector<TextStyle>())
            byName[style.name] = style;
    }

    std::unordered_map<std::string, TextStyle> byName;
};

} // namespace

REGISTER(TextStyles);

const TextStyle& TextStyles::Find(const std::string& name)
{
    auto& known = Service<KnownStyles>().byName;
    if (const auto found = known.find(name); found != known.end())
        return found->second;
    Log::Error("{} has no text style \"{}\"", STYLES_PATH, name);
    return known[name] = known[""];
}

} // namespace engine
