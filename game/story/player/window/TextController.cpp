/*
 * Types a line out by raising the count of visible letters as time passes, and lets one letter of
 * a tagged run hop while drawing. A new line restarts the count, and a tap jumps it to the end.
 */
#include "game/story/player/window/TextController.h"

#include "engine/base/Clock.h"
#include "engine/text/TextLayout.h"

namespace game {

REGISTER(StoryRichText)
REGISTER(TextController)

namespace {

constexpr int HOPS_PER_SECOND = 10;

} // namespace

StoryRichText::StoryRichText()
{
    ownTags = {"pyonpyon"};
}

void StoryRichText::OnCreate()
{
    Text::OnCreate();
    BeginLine();
}

void StoryRichText::BeginLine()
{
    timeBuf = 0;
    visibleLength = isAnim ? 0 : -1;
    textLength = Length();
}

void StoryRichText::OnUpdate()
{
    if (!IsMoving())
        return;
    timeBuf += Clock::Delta();
    // At 0.03 seconds a letter, a frame of 0.1 adds 3 letters and drops the rest. The lower bound
    // prevents a division by zero.
    if (timeBuf >= textInterval)
        visibleLength += static_cast<int>(std::exchange(timeBuf, 0) / std::max(textInterval, INTERVAL_MIN));
}

void StoryRichText::Draw(Painter& painter)
{
    Hop(1);
    Text::Draw(painter);
    // Puts the glyphs back, so that the shift does not add up from frame to frame.
    Hop(-1);
}

void StoryRichText::Hop(float direction)
{
    const auto beat = static_cast<int64_t>(Clock::Time() * HOPS_PER_SECOND);
    for (PlacedGlyph& glyph : Layout().glyphs) {
        if (glyph.runLength > 0 && glyph.indexInRun == beat % glyph.runLength)
            glyph.y += direction * std::floor(glyph.size / 2);
    }
}

void TextController::ChangeCurrentText(std::string str)
{
    text = std::move(str);
    // Ends a temporary change of speed.
    textInterval = intervallBuf.value_or(textInterval);
    BeginLine();
}

void TextController::OnTap()
{
    visibleLength = std::max(visibleLength, textLength);
}

void TextController::ChangeInterval(float rate, bool isTemp)
{
    intervallBuf = isTemp ? std::optional(textInterval) : std::nullopt;
    textInterval = std::clamp(textInterval * rate, INTERVAL_MIN, INTERVAL_MAX);
}

} // namespace game
