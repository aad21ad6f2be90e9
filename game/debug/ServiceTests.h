// A log overlay, and buttons that try the phone's services and the loader. "Scene/TestServices" has them.
#pragma once

#include "engine/controls/Pointer.h"
#include "engine/ui/Text.h"
#include "game/Prelude.h"
#include "game/net/api/Http.h"

namespace game {

// "Prefab/Debug/DebugLogWindow": numbered lines on pages, over everything else.
class DebugLogWindow : public Component {
public:
    static constexpr int MAX_PRINT_INDEX = 120;

    static DebugLogWindow& CreateCanvas(); // one that outlives the scenes
    void Print(int index, std::string text, Color color = Color::White()); // a line that isn't there is ignored

    bool show = false;

private:
    struct Line {
        std::string text;
        Color color;
    };

    void OnUpdate() override;
    void OnDisplayButton() { show = !show; }
    void OnPageButton(int page) { displayPage = page; }

    std::array<Line, MAX_PRINT_INDEX> lines;
    int displayPage = 0;
    Ref<Object> obj;
    std::vector<Ref<Text>> debugText;

    DESCRIBE(DebugLogWindow, (Component), show, obj, debugText, OnDisplayButton, OnPageButton)
};

// Logs the replies of a development server's helpers.
class DebugNetwork : public Component {
public:
    static void OnRecvFillStamina(const Kro::Http::Param& reply);
    static void OnRecvDevUnitSet(const Kro::Http::Param& reply);
    void TestAdd();
};

class DebugNotificationCheck : public Component {
    void GetToken();
    void Local1();
    void Local2();
    void Cancel();
    void Clear();
    void ShowId();
    void ShowPer();

    Ref<Text> id, per;

    DESCRIBE(DebugNotificationCheck, (Component), id, per, GetToken, Local1, Local2, Cancel, Clear, ShowId, ShowPer)
};

class DebugBundleTest : public Component {
    void Test1_Load();

    std::string bundleName = "sound/voice/liz";

    DESCRIBE(DebugBundleTest, (Component), bundleName, Test1_Load)
};

class TestShareSheet : public Component {
public:
    void Connector(std::string text, std::string link, bool hasScreenshot, Callback<> onComplete, Callback<> onFailed);

private:
    void OnShare(int number); // 1 to 4

    DESCRIBE(TestShareSheet, (Component), OnShare)
};

// Draws nothing, and logs every event that it gets.
class SampleHandler : public TouchArea,
                      public PressHandler,
                      public HoverHandler,
                      public DragHandler,
                      public DropHandler,
                      public ScrollHandler,
                      public SelectHandler {
    static void Note(const char* handler = __builtin_FUNCTION());

    void OnPointerDown(const PointerEvent&) override { Note(); }
    void OnPointerUp(const PointerEvent&) override { Note(); }
    void OnPointerClick(const PointerEvent&) override { Note(); }
    void OnPointerEnter(const PointerEvent&) override { Note(); }
    void OnPointerExit(const PointerEvent&) override { Note(); }
    void OnPotentialDrag(const PointerEvent&) override { Note(); }
    void OnBeginDrag(const PointerEvent&) override { Note(); }
    void OnDrag(const PointerEvent&) override { Note(); }
    void OnEndDrag(const PointerEvent&) override { Note(); }
    void OnDrop(const PointerEvent&) override { Note(); }
    void OnScroll(const PointerEvent&) override { Note(); }
    void OnSelect() override { Note(); }
    void OnDeselect() override { Note(); }
    void OnUpdateSelected() override { Note(); }
    void OnMove(Vec2) override { Note(); }
    void OnSubmit() override { Note(); }
    void OnCancel() override { Note(); }

    DESCRIBE(SampleHandler, (TouchArea))
};

} // namespace game
