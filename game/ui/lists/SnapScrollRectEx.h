// A view of pages, each one line of the InfiniteContent on its content (template "ui/Pager"). A drag ends on a whole
// page and a flick turns one. The events carry the present page, counted from 0; `SetPage` counts from 1.
//
// The number of pages is the list's at the first operation or drag; tell a later one with `PageNumChange`.
#pragma once

#include "game/ui/lists/ScrollRectEx.h"

namespace game {

class InfiniteContent;

class SnapScrollRectEx : public ScrollRectEx {
public:
    int NowPage() const { return nowPage; }

    // A `time` of 0 is at once.
    void SetPage(int page) { SetPage(page, timeMove); }
    void SetPage(int page, float time);
    // The same, but announced by `onStartSnapScroll` and begun in the next frame.
    void ChangeTargetPage(int page, float time);

    // These stop at the first and the last page, unless the list loops.
    void moveNext(int num);
    void moveBack(int num) { moveNext(-num); }
    void moveRight() { moveNext(1); }
    void moveDown() { moveNext(1); }
    void moveLeft() { moveBack(1); }
    void moveUp() { moveBack(1); }

    // With `overMatch` a page beyond the new last one jumps to that. With fewer than two pages the view is disabled.
    void PageNumChange(int page, bool overMatch);
    void SnapScrollEnd();
    void PlayArrowSE();

    bool IsMoving() const override { return isMove || isSlide || ScrollRectEx::IsMoving(); }
    void OnBeginDrag(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent& event) override;

    float timeMove = 0.5f; // seconds of a glide
    bool ignoreSlideFast = false; // a fling faster than `speedDragEndIgnore` coasts down to `speedSlideEndIgnore`
    float speedDragEndIgnore = 100, speedSlideEndIgnore = 100;
    Event<> eventSnap; // a flick turns a page, or tries to
    Event<int> onChangePage, onStartSnapScroll, onEndSnapScroll;

private:
    void OnStart() override;
    void OnDisable() override;
    void OnUpdate() override;
    void OnPause(bool paused) override;

    void Init();
    int Axis() const { return horizontal ? 0 : 1; }
    float Forward() const { return horizontal ? -1 : 1; } // the sign of the offset on the way to later pages
    float& OffsetAlongAxis() const;
    float TargetOffset() const;
    int NearestLine() const;

    void GoTo(int line, float time);
    void Flick(float pixels);
    void SlideEndTarget();
    void BeginGlide(float time);
    void Glide();
    void FoldLoop();

    Ref<InfiniteContent> list;
    Movement movementDefault = Movement::Free;
    float pageWidth = 0, glideStep = 0;
    int pageNum = 0, nowPage = 0;
    int targetLine = 0; // runs on beyond the pages in a loop
    bool isSwipe = false, isMove = false, isSlide = false;
    Vec2 lastMove; // of the finger, in pixels
    int64_t lastMoveFrame = 0;

    DESCRIBE(SnapScrollRectEx, (ScrollRectEx), timeMove, ignoreSlideFast, speedDragEndIgnore, speedSlideEndIgnore,
        eventSnap, onChangePage, onStartSnapScroll, onEndSnapScroll, moveRight, moveDown, moveLeft, moveUp, PlayArrowSE)
};

} // namespace game
