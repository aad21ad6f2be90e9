// A text that types itself out, for stories and the tutorial's guide. Beside a text's own tags it knows <pyonpyon>,
// within which one letter after the other hops.
//
//     <TextController name="Line" isAnim="true" textInterval="0.03" align="TopLeft" wrap="true" inset="24"/>
#pragma once

#include "engine/ui/Text.h"
#include "game/Prelude.h"

namespace game {

class StoryRichText : public Text {
public:
    static constexpr float INTERVAL_MIN = 0.01f, INTERVAL_MAX = 10;

    StoryRichText();

    // Without `isAnim` all is drawn at once, but counts as complete only after a tap.
    bool IsCompleteDisplayText() const { return visibleLength >= textLength; }
    bool IsMoving() const override { return isAnim && !IsCompleteDisplayText(); }
    void Draw(Painter& painter) override;

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void BeginLine();

    float textInterval = INTERVAL_MIN; // seconds a letter
    int textLength = 0;

private:
    void Hop(float direction);

    bool isAnim = false;
    float timeBuf = 0;

    DESCRIBE(StoryRichText, (Text), textInterval, isAnim)
};

class TextController : public StoryRichText {
public:
    void ChangeCurrentText(std::string str);
    // Shows the rest of the line.
    void OnTap();
    // A rate above 1 is slower. With `isTemp` it holds for the present line only.
    void ChangeInterval(float rate, bool isTemp);

private:
    std::optional<float> intervallBuf;

    DESCRIBE(TextController, (StoryRichText))
};

} // namespace game
