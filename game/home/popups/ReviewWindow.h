// Asks whether the game is enjoyable, and then for a review in the store or for an opinion. Every way out tells the
// server whether it may ask again.
#pragma once

#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class Text;
class Toggle;
} // namespace engine

namespace game {

class MainManager;

class ReviewWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("ReviewWindow");

    enum class ReviewStatus { None, First, Second };

    void Init(ReviewStatus status, MainManager& manager);
    void Open(); // does nothing with the status None

private:
    enum class Screen { Question, Satisfied, NotSatisfied };

    void ShowScreen(Screen newScreen);
    void OnClickPositive();
    void OnClickNegative();
    void Finish(bool canSecondTime, Callback<> onClosed = {});

    Ref<Text> titleText, mainText, positiveLabel, negativeLabel;
    Ref<Toggle> checkBox;
    Ref<Object> doNotShowText;

    Ref<MainManager> mainManager;
    ReviewStatus status = ReviewStatus::First;
    Screen screen = Screen::Question;

    DESCRIBE(ReviewWindow, (UIWindowBase), titleText, mainText, positiveLabel, negativeLabel, checkBox, doNotShowText,
        OnClickPositive, OnClickNegative)
};

} // namespace game
