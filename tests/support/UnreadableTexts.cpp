/*
 * Lists shown texts whose letters run into each other or off the sides of the screen. CollectTexts
 * goes through the graphics in the world's order, taking later ones as drawn on top, and drops a
 * text again once a later image covers it. FindUnreadableTexts then checks what is left, each text
 * against the screen and against those before it.
 */
#include "tests/support/UnreadableTexts.h"

#include "engine/base/Service.h"
#include "engine/controls/ScrollView.h"
#include "engine/graphics/Screen.h"
#include "engine/scene/World.h"
#include "engine/text/TextLayout.h"
#include "engine/ui/Group.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScreenPoints.h"
#include "engine/ui/Text.h"

namespace engine {
namespace {

constexpr float LEAST_ALPHA = 0.1f, COVERING_ALPHA = 0.6f;
constexpr float CORE = 0.25f; // of a line's height, above and below which its letters may touch others
constexpr float ROUNDING = 2; // pixels

struct ShownText {
    Text* text;
    Rect letters; // on the screen
};

Vec2 SharedSize(const Rect& a, const Rect& b)
{
    // Negative along an axis on which the two lie apart, so they overlap only if both parts are
    // positive.
    return glm::min(a.Max(), b.Max()) - glm::max(a.Min(), b.Min());
}

Rect LettersOf(Text& text)
{
    // The box starts inside out. If no line has any width it stays so, and the text gets an empty
    // rectangle.
    Vec2 low(FLT_MAX), high(-FLT_MAX);
    for (const TextLine& line : text.Layout().lines) {
        if (line.width > 0) {
            low = glm::min(low, Vec2(line.left, line.top - line.height * (1 - CORE)));
            high = glm::max(high, Vec2(line.left + line.width, line.top - line.height * CORE));
        }
    }
    const Vec2 origin = text.LayoutOrigin();
    return low.x < high.x ? LocalRectToScreen(text.Host(), Rect::Between(origin + low, origin + high)) : Rect();
}

float AlphaOf(const Graphic& graphic)
{
    // The alphas multiply up to the root. A color of 0.8 in a group of 0.5 comes to 0.4: enough
    // for a text to count as shown, too little for an image to cover one.
    float alpha = graphic.color.a * graphic.FadedAlpha();
    for (const Object* above = &graphic.Host(); above; above = above->Parent()) {
        const Group* group = above->Find<Group>();
        alpha *= group ? group->alpha : 1;
    }
    return alpha;
}

// A list or a ticker, which cuts what passes through it.
const Object* ClipOf(const Object& object)
{
    const Object* above = object.Parent();
    while (above && !above->Find<Clip>() && !above->Find<ScrollView>())
        above = above->Parent();
    return above;
}

std::vector<ShownText> CollectTexts()
{
    std::vector<ShownText> texts;
    for (Graphic* graphic : World::Get().All<Graphic>()) {
        const float alpha = graphic->IsLive() ? AlphaOf(*graphic) : 0;
        if (auto* text = dynamic_cast<Text*>(graphic); text && alpha > LEAST_ALPHA) {
            texts.push_back({text, LettersOf(*text)});
        } else if (dynamic_cast<Image*>(graphic) && alpha > COVERING_ALPHA) {
            const Rect cover = LocalRectToScreen(graphic->Host(), graphic->Host().LocalRect());
            // A text goes only if the image covers its letters wholly; one that is partly covered
            // stays in the list.
            std::erase_if(texts,
                [&](const ShownText& shown) { return SharedSize(cover, shown.letters) == shown.letters.Size(); });
        }
    }
    return texts;
}

bool AreNeighbours(const Text& a, const Text& b)
{
    constexpr int LEVELS = 3;
    // The panel is up to three levels above the first text, or the root if that comes sooner.
    // Texts under different clips are no neighbours even within one panel.
    const Object* panel = &a.Host();
    for (int i = 0; i < LEVELS && panel->Parent(); ++i)
        panel = panel->Parent();
    return b.Host().IsBelow(*panel) && ClipOf(a.Host()) == ClipOf(b.Host());
}

bool Collide(const ShownText& a, const ShownText& b)
{
    const Vec2 shared = SharedSize(a.letters, b.letters);
    // An overlap of 2 pixels or less is let pass, as are two texts with the same words.
    return std::min(shared.x, shared.y) > ROUNDING && AreNeighbours(*a.text, *b.text) && a.text->text != b.text->text;
}

bool IsCutByScreen(const ShownText& shown)
{
    // Only the width is compared. Of letters 200 wide, 150 visible count as cut and 199 don't.
    // Letters wholly off the screen are not reported, nor are those inside a clip.
    const Vec2 visible = SharedSize(shown.letters, Rect::Between({0, 0}, Service<Screen>().Size()));
    return std::min(visible.x, visible.y) > 0 && visible.x < shown.letters.width - ROUNDING
        && !ClipOf(shown.text->Host());
}

std::string Describe(const ShownText& shown)
{
    return fmt::format("{} ({})", shown.text->Host().Path(), shown.text->text);
}

} // namespace

std::vector<std::string> FindUnreadableTexts()
{
    std::vector<std::string> faults;
    const std::vector<ShownText> texts = CollectTexts();
    for (auto shown = texts.begin(); shown != texts.end(); ++shown) {
        if (IsCutByScreen(*shown))
            faults.push_back(Describe(*shown) + " is cut by the screen");
        // Stops at the text itself, so that each pair is checked once and the later text is named
        // as the one on top.
        for (auto other = texts.begin(); other != shown; ++other) {
            if (Collide(*other, *shown))
                faults.push_back(Describe(*shown) + " lies over " + Describe(*other));
        }
    }
    return faults;
}

} // namespace engine
