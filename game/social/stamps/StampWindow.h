// The picker of stamps: the four used last, then all that the player owns, twelve to a page. It stands at the bottom
// of whatever it is put into, and dims nothing.
//
//     stampWindow = co_await mainManager->mainShare->CoCreate<StampWindow>();
//     stampWindow->Init(Guard(this, [this](int stampId) { … }));
//     stampWindow->Open();
#pragma once

#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"
#include "game/ui/gestures/SwipeEx.h"

namespace game {

class AnimatorWrapper;
class ButtonEx;
class MultiPageInfoIcon;
struct StampData;

class StampWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("StampWindow");
    static constexpr int VIEW_STAMP_NUM = 12;

    // A stamp with what the tables say of it. Id 0 is an empty cell.
    struct StampParam {
        int id = 0, subId = 0, seriesId = 0, seriesListId = 0;
        std::string name;
        std::string path; // a label; pictures are found through `Stamp`
    };
    static StampParam GetStampParam(const StampData& row);
    // For trying the window out: the player owns three series of nine.
    static void CreateStampId();

    // The owned stamps are read the first time only. `onDismissed` comes when the player closes it without a choice.
    void Init(Callback<int> onPicked, Callback<> onDismissed = {});
    // While it answers true, picks are ignored.
    void RegisterCloseFlagEvent(std::function<bool()> flag) { isCloseFlag = std::move(flag); }
    void Release();

    void Open();
    void Close() { UIWindowBase::Close({}, false); }
    void OnClickClose() override;
    void CheckOpenClose();

    int CurrentPage() const { return currentPage; }
    std::vector<int> ListStamp() const; // by place; 0 is an empty one

private:
    int PageCount() const;
    void ShowPage();
    void DrawingStamp(int cell);
    Task CoChangeStampPage(int step);
    void CallbackSwipeAction(SwipeEx::Direction direction);

    Callback<int> closed;
    Callback<> dismissed;
    std::function<bool()> isCloseFlag;
    std::optional<std::vector<int>> listHaveStamp;
    int currentPage = 0;
    bool isSentAtOnce = true; // or its owner closes it and notes the use when the picked stamp goes out

    Ref<Object> objRecentUse, pageTurning;
    Ref<AnimatorWrapper> animStamp;
    Ref<MultiPageInfoIcon> toggleStamp;
    std::vector<Ref<ButtonEx>> cells;

    DESCRIBE(StampWindow, (UIWindowBase), isSentAtOnce, objRecentUse, pageTurning, animStamp, toggleStamp, cells,
        DrawingStamp, CoChangeStampPage, CallbackSwipeAction)
};

} // namespace game
