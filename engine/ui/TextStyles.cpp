/*
 * Looks up text styles by name and fits the colours of tags to the text around them. Both read
 * KnownStyles, a service filled once from the template, so a lookup doesn't search the template
 * again. Without the template, a default style and no inks remain.
 */
#include "engine/ui/TextStyles.h"

#include "engine/base/Log.h"
#include "engine/base/Service.h"
#include "engine/scene/Template.h"

namespace engine {
namespace {

constexpr const char* STYLES_PATH = "ui/TextStyles";
constexpr float VIVID = 0.7f; // from this saturation on, a colour is an ink's
constexpr float SAME_HUE = 18;
constexpr float LIGHT = 0.55f; // of 1, white's brightness
constexpr float PALEST_ON_PAPER = 0.69f; // orange can still be read, cyan can't

struct KnownStyles {
    KnownStyles()
    {
        const Object* loaded = FindTemplate(STYLES_PATH);
        const TextStyles* listed = loaded ? loaded->Find<TextStyles>() : nullptr;
        // Set in either case, because Find falls back to this entry.
        byName[""] = listed && !listed->styles.empty() ? listed->styles[0] : TextStyle();
        for (const TextStyle& style : listed ? listed->styles : std::vector<TextStyle>())
            byName[style.name] = style;
        if (listed)
            inks = listed->inks;
    }

    std::unordered_map<std::string, TextStyle> byName;
    std::vector<Ink> inks;
};

// In degrees from -60 to 300; nothing for a pale colour.
std::optional<float> VividHue(Color color)
{
    const auto [r, g, b, a] = color;
    const float most = std::max({r, g, b}), range = most - std::min({r, g, b});
    // Also catches black, whose range of 0 would otherwise be divided by.
    if (range <= VIVID * most)
        return std::nullopt;
    return 60 * (most == r ? (g - b) / range : most == g ? 2 + (b - r) / range : 4 + (r - g) / range);
}

float Brightness(Color color)
{
    return 0.3f * color.r + 0.59f * color.g + 0.11f * color.b;
}

} // namespace

REGISTER(TextStyles);

const TextStyle& TextStyles::Find(const std::string& name)
{
    auto& known = Service<KnownStyles>().byName;
    if (const auto found = known.find(name); found != known.end())
        return found->second;
    Log::Error("{} has no text style \"{}\"", STYLES_PATH, name);
    // Storing the copy under the unknown name keeps the error from being logged again. References
    // handed out earlier stay good, as the map doesn't move its entries.
    return known[name] = known[""];
}

std::optional<Color> TextStyles::InkFor(Color tag, Color around)
{
    if (const std::optional<float> hue = VividHue(tag)) {
        for (const Ink& ink : Service<KnownStyles>().inks) {
            // As hues start at -60, a red that leans to blue, such as (1, 0, 0.2) at -12, still
            // lies within 18 of an ink at 0.
            if (std::abs(*hue - ink.hue) <= SAME_HUE)
                return (IsLight(around) ? ink.light : ink.dark).WithAlpha(tag.a);
        }
    }
    // A grey of 0.8 has brightness 0.8, above 0.69, so a dark text drops it and a light one keeps
    // it.
    return IsLight(around) || Brightness(tag) <= PALEST_ON_PAPER ? std::optional(tag) : std::nullopt;
}

bool TextStyles::IsLight(Color text)
{
    return Brightness(text) > LIGHT;
}

} // namespace engine
