// Plays a result: its pages one after another, on each its nodes one after another, in each its contents side by side.
// A tap skips the node that is playing, and when a page has played out it leads to the next.
//
// The owning page sets `managerMain`, gives the contents their parameters, and calls `Start`. The template starts from
// "Prefab/Result/ResultBase" and puts its ResultPages into "Pages".
#pragma once

#include "engine/controls/Pointer.h"
#include "game/result/BaseResultContent.h"

namespace game {

struct BootyParam;

// Its contents are all that lie below it.
class ResultPageNode : public Component {
public:
    NESTED_ENUM(ResultInSEType, PAGE_IN, WINDOW_OPEN, NONE)

    std::vector<BaseResultContent*> Contents() const; // but for those left out
    Task CoPlay();

private:
    ResultInSEType typeInSE = ResultInSEType::PAGE_IN;

    DESCRIBE(ResultPageNode, (Component), typeInSE)
};

// Its nodes are all that lie below it. One without any content to show is passed over.
class ResultPage : public Component {
public:
    bool IsLeftOut() const;
    Task CoPageLeave();

    DESCRIBE(ResultPage, (Component))
};

class ResultBase : public Component, public PressHandler {
public:
    template <class T>
    T& Content() const
    {
        return *Ref<T>(Host().FindBelow<T>());
    }

    // Shows nothing yet.
    void InitFirstState();
    // Fetches what the booty's units need. The end waits for it.
    void DownloadUnits(const BootyParam& booty);
    // `callEnd` comes once, when the player has confirmed the last page.
    void Start(Callback<> callEnd);
    // Everything stays as it is, and no further window opens.
    void Stop();

    bool IsEngulfed() const;
    void OnPointerDown(const PointerEvent& event) override { timeIn = event.time; }
    void OnPointerClick(const PointerEvent& event) override;

    Ref<MainManager> managerMain;
    bool canRetry = true; // offered only for a quest that had been cleared before
    int releaseHiddenID = 0; // a quest that has now appeared; 0 for none

private:
    Task CoPlay(Callback<> callEnd);
    Task CoAwaitNext(Ref<Object> prompt);
    Task CoAnnounceHiddenQuest();
    Task CoCheckDownloadUnit();
    void ShowButtons(bool isFinished);
    bool IsTap(const PointerEvent& event) const;
    void NextPage() { next(); }

    Ref<Object> objTouch;
    OptionalRef<Object> objOK, objRetry, objSkip;
    float tapThreshold = 10, tapTimeLimit = 0.4999f;

    std::vector<Ref<BaseResultContent>> contents;
    TaskHandle playing, download;
    Signal<> next;
    double timeIn = 0;

    DESCRIBE(ResultBase, (Component), objTouch, objOK, objRetry, objSkip, tapThreshold, tapTimeLimit, NextPage)
};

} // namespace game
