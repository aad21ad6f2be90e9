/*
 * Brings a list to rest on whole pages. GoTo sets targetLine, which runs on unwrapped in a loop,
 * and nowPage, which is wrapped there; BeginGlide then fixes a step per frame, and Glide walks the
 * offset to the target. A released drag flicks one page on, settles on the nearest line, or, if it
 * is fast and ignoreSlideFast is set, slides until it has slowed down. isSwipe, isSlide and isMove
 * tell OnUpdate which of these is under way.
 */
#include "game/ui/lists/SnapScrollRectEx.h"

#include "engine/base/Clock.h"
#include "game/sound/SoundManager.h"
#include "game/ui/lists/InfiniteContent.h"

namespace game {

REGISTER(SnapScrollRectEx)

namespace {

constexpr float FLICK_PIXELS = 2;
constexpr int FLICK_FRAMES =
    4; // by which the release may follow the last move: a mouse button lags, as does a slow device
constexpr float ARRIVED = 0.01f;

} // namespace

void SnapScrollRectEx::Init()
{
    // The public calls may come before the first drag, so each entry point that needs the list
    // calls Init, and later calls change nothing.
    if (list)
        return;
    list = content->At<InfiniteContent>();
    pageNum = list->itemMax;
    pageWidth = list->ItemBase().Host().MeasuredSize()[Axis()] + list->spacing;
    movementDefault = list->isInfinited ? Movement::Free : movement;
}

void SnapScrollRectEx::SetPage(int page, float time)
{
    Init();
    GoTo(page - 1, time);
    // The first step is taken within the call, so a time of 0 arrives before it returns.
    if (isMove && !isSwipe)
        Glide();
}

void SnapScrollRectEx::ChangeTargetPage(int page, float time)
{
    Init();
    onStartSnapScroll(nowPage);
    GoTo(page - 1, time);
}

void SnapScrollRectEx::moveNext(int num)
{
    Init();
    onStartSnapScroll(nowPage);
    if (pageNum < 1)
        return;
    GoTo(list->isInfinited ? targetLine + num : std::clamp(targetLine + num, 0, pageNum - 1), timeMove);
}

void SnapScrollRectEx::PageNumChange(int page, bool overMatch)
{
    Init();
    onStartSnapScroll(nowPage);
    if (!list->isInfinited)
        content->size[Axis()] += pageWidth * static_cast<float>(page) - content->MeasuredSize()[Axis()];
    pageNum = page;
    // If 5 pages become 3 while nowPage is 4, then 2 < 4 and the view jumps to page 3. A count of
    // 0 asks for page 1.
    if (overMatch && page - 1 < nowPage)
        SetPage(std::max(page, 1), 0);
    SetEnabled(page > 1);
}

void SnapScrollRectEx::SnapScrollEnd()
{
    isMove = false;
    onEndSnapScroll(nowPage);
}

void SnapScrollRectEx::PlayArrowSE()
{
    PlaySound("Swipe");
}

void SnapScrollRectEx::OnBeginDrag(const PointerEvent& event)
{
    Init();
    onStartSnapScroll(nowPage);
    if (movementDefault == Movement::Elastic)
        movement = Movement::Elastic;
    ScrollRectEx::OnBeginDrag(event);
    isSwipe = true;
    isSlide = false;
}

void SnapScrollRectEx::OnDrag(const PointerEvent& event)
{
    ScrollRectEx::OnDrag(event);
    lastMove = event.delta;
    lastMoveFrame = Clock::Frame();
}

void SnapScrollRectEx::OnEndDrag(const PointerEvent& event)
{
    // The release of a pointer that is not dragging this view leaves the drag as it is.
    if (!IsDraggedBy(event))
        return;
    ScrollRectEx::OnEndDrag(event);
    isSwipe = false;
    isSlide = ignoreSlideFast && !IsSlowerThan(speedDragEndIgnore);
    if (isSlide)
        return;
    // A finger that rested before it was lifted gives no flick, as its last move is too old.
    const float pixels = Clock::Frame() - lastMoveFrame <= FLICK_FRAMES ? lastMove[Axis()] : 0;
    // A drag that already reached another line settles there, without a flick adding one more
    // page.
    if (NearestLine() == targetLine && std::abs(pixels) >= FLICK_PIXELS)
        Flick(pixels);
    else
        SlideEndTarget();
    if (movementDefault == Movement::Elastic)
        movement = Movement::Clamped;
}

void SnapScrollRectEx::Flick(float pixels)
{
    eventSnap();
    // Forward gives the sign in which the offset changes as lines advance, so a move with that
    // sign goes to the next line.
    const int line = targetLine + (pixels * Forward() > 0 ? 1 : -1);
    if (list->isInfinited || (line >= 0 && line < pageNum))
        GoTo(line, timeMove);
    else
        BeginGlide(timeMove);
}

void SnapScrollRectEx::SlideEndTarget()
{
    if (const int pages = NearestLine() - targetLine; pages != 0)
        moveNext(pages);
    // Needed when the nearest line is the target already, since moveNext then starts no glide.
    BeginGlide(timeMove);
}

void SnapScrollRectEx::OnStart()
{
    ScrollRectEx::OnStart();
    // Comes after the base call, which sets the factor itself.
    wheelFactor = 0;
}

// No end will come for a drag under way: it is settled like a fling when the view is back.
void SnapScrollRectEx::OnDisable()
{
    ScrollRectEx::OnDisable();
    if (std::exchange(isSwipe, false))
        isSlide = true;
}

void SnapScrollRectEx::OnUpdate()
{
    if (!list || isSwipe)
        return;
    if (isSlide && IsSlowerThan(speedSlideEndIgnore))
        SlideEndTarget();
    else if (isMove && !isSlide)
        Glide();
}

// A drag that the pause cut off is settled like a fling.
void SnapScrollRectEx::OnPause(bool paused)
{
    if (!paused && list) {
        isSwipe = false;
        isSlide = true;
    }
}

float& SnapScrollRectEx::OffsetAlongAxis() const
{
    return content->anchoredPosition[Axis()];
}

float SnapScrollRectEx::TargetOffset() const
{
    return Forward() * pageWidth * static_cast<float>(targetLine);
}

int SnapScrollRectEx::NearestLine() const
{
    return RoundToInt(Forward() * OffsetAlongAxis() / pageWidth);
}

void SnapScrollRectEx::GoTo(int line, float time)
{
    // The target is set before BeginGlide, which measures the way to it, and nowPage before the
    // listeners are told.
    targetLine = line;
    nowPage = list->isInfinited ? WrapIndex(line, pageNum) : line;
    BeginGlide(time);
    onChangePage(nowPage);
}

void SnapScrollRectEx::BeginGlide(float time)
{
    StopMovement();
    // The glide counts frames rather than time. If FRAME_RATE is 60, a way of 300 in 0.2 seconds
    // takes 12 steps of 25; a time of 0 leaves a single step.
    glideStep = std::abs(TargetOffset() - OffsetAlongAxis()) / std::max(time * Clock::FRAME_RATE, 1.0f);
    isSlide = false;
    isMove = true;
}

void SnapScrollRectEx::Glide()
{
    const float way = TargetOffset() - OffsetAlongAxis();
    // A step below ARRIVED would hardly move the content, so such a glide ends at once.
    const bool arrives = std::abs(way) <= glideStep + ARRIVED || glideStep < ARRIVED;
    OffsetAlongAxis() = arrives ? TargetOffset() : OffsetAlongAxis() + std::copysign(glideStep, way);
    // The offset is folded before the list exchanges its nodes, and the end is reported last, when
    // both are settled.
    FoldLoop();
    list->ExchangeUpdate();
    if (arrives)
        SnapScrollEnd();
}

// Takes whole rounds off the offset, so that it never grows beyond what a float holds exactly.
void SnapScrollRectEx::FoldLoop()
{
    if (!list->isInfinited || pageNum < 1)
        return;
    const int lines = ToInt(Forward() * OffsetAlongAxis() / pageWidth) / pageNum * pageNum;
    OffsetAlongAxis() -= Forward() * pageWidth * static_cast<float>(lines);
    targetLine -= lines;
}

} // namespace game
