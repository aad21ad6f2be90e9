/*
 * Fills a calendar with gifts, stamps today's cells and waits for the player before it closes, all
 * in one coroutine that Open starts. CoOpen loads the pictures, lets SetCells fill the cells and
 * name today's, has CoStamp animate those, and may show the small window before it reports. Taps
 * arrive only as the flag isTapped, which is cleared before each stage that listens for one. The
 * cells keep their own state: whether the stamp is active tells whether it has been given.
 */
#include "game/home/popups/LoginBonusWindow.h"

#include "engine/base/Clock.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/core/rules/Rewards.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/data/records/player/LoginBonusData.h"
#include "game/model/IconParam.h"
#include "game/present/RewardIcon.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/TouchBlock.h"

namespace game {
namespace {

constexpr auto ANIM_STAMP = "GetStamp";
constexpr auto SPECIAL_FRAME = "特殊ログイン";
// In seconds. With three gifts a day the stamps start about 1.5, 1.75 and 2 seconds after the
// window is shown, unless a tap cuts the waits short.
constexpr double DELAY_OF_ONE = 0.5, DELAY_OF_SEVERAL = 1.5, BETWEEN_STAMPS = 0.25;

bool IsSpecial(const ItemInfo& gift)
{
    // The id is looked up in the item table, so gifts of another category must leave first: their
    // ids don't belong to it.
    if (gift.category != KindParam::Category::Item)
        return false;
    const std::string& keyword = Tables().GetItemListDataTable().At(gift.id).keyword;
    return keyword == "clover_ticket" || keyword == "ssr";
}

PictureAddress Alone(const std::string& folder, const std::string& name)
{
    // The name is both the last folder and the picture in it: "a/" and "b" give the picture "b" in
    // "a/b".
    return PictureAddress::In(folder + name, name);
}

} // namespace

REGISTER(LoginBonusItemBase)
REGISTER(LoginBonusSubWindow)
REGISTER(LoginBonusWindow)

void LoginBonusItemBase::SetItem(MainManager& manager, const Param& param, std::shared_ptr<Sprite> sprStamp)
{
    // Kept because the calendar later hands the cell's values to the small window.
    this->param = param;
    dayText->text = fmt::format("{0}<size=18>日目</size>", param.day);
    dayText->color = param.isDark ? darkDayColor : defaultDayColor;
    number->text = fmt::format("×{}", param.gift.num);
    number->color = special->At<Image>().color = param.isDark ? darkColor : Color::White();
    special->SetActive(IsSpecial(param.gift));

    const auto icon = Utils::GetSimpleIconParam(param.gift.category, param.gift.id);
    if (icon)
        icon->flagDark = param.isDark;
    rootIcon->UpdateIcon(*manager.poolManager, param.gift.category, param.gift.id, icon.get());

    // The small window passes no sprite, so its cells show neither the stamp nor its light.
    SetActive(stampImage, sprStamp != nullptr);
    SetActive(stampLight, sprStamp != nullptr);
    stampImage->sprite = stampLight->sprite = std::move(sprStamp);
    // An earlier day's stamp is shown as finished, without a sound. On the other cells it is
    // hidden, which SetGetAnim takes as not yet stamped.
    SetActive(stamp, param.isDark);
    if (param.isDark)
        stamp->Play(ANIM_STAMP, 1, 0, 1);
}

void LoginBonusItemBase::SetGetAnim(const std::string& sound)
{
    // An active stamp means that this cell has had its animation and sound. CoStamp relies on this
    // when it goes over today's cells a second time.
    if (stamp->Host().IsActive())
        return;
    Show(stamp);
    stamp->Play(ANIM_STAMP);
    PlaySound(sound);
}

void LoginBonusItemBase::SkipStampAnim(const std::string& sound)
{
    // Shows the stamp and plays the sound if the cell's turn hadn't come yet; otherwise only the
    // jump to the end is left to do.
    SetGetAnim(sound);
    stamp->Play(ANIM_STAMP, 1, 0, 1);
}

bool LoginBonusItemBase::IsPlayAnim() const
{
    return !stamp->IsEndAnim();
}

void LoginBonusSubWindow::Open(MainManager& manager, const LoginBonusItemBase::Param& paramGet,
    const LoginBonusItemBase::Param* paramNext, Callback<> onClosed)
{
    closed = std::move(onClosed);
    UIWindowBase::Open();
    itemGet->SetItem(manager, paramGet);
    next->SetActive(paramNext);
    // Only the day and the gift are passed on, so isDark is false. That matters when a repeating
    // calendar goes back to its first day, whose own cell is dark by then.
    if (paramNext)
        itemNext->SetItem(manager, {paramNext->day, paramNext->gift});
}

void LoginBonusWindow::Open(int id, int day, Callback<bool> callback, MainManager& manager)
{
    mainManager = manager;
    Run(CoOpen(Tables().GetLoginBonusDataTable().At(id), day, std::move(callback)));
}

Task LoginBonusWindow::CoOpen(LoginBonusData bonus, int day, Callback<bool> callback)
{
    // SetCells divides by this number, so it must not be 0.
    bonus.num_of_day = std::max(bonus.num_of_day, 1);
    const bool isSpecial = bonus.frame_type == SPECIAL_FRAME;
    Cells today;
    {
        const TouchHold hold;
        const Picture stamp = co_await CoLoadPicture(Alone("image/login_bonus_stamp/", bonus.stamp_name));
        if (isSpecial)
            co_await CoShowPicture(specialBg, Alone("image/login_bonus/", fmt::format("{:04}", bonus.id)));
        windowFrame->SetActive(!isSpecial);
        specialFrame->SetActive(isSpecial);
        Hide(touch);
        today = SetCells(bonus, day, stamp.sprite);
        // Has to follow SetCells, which sets the icons whose pictures are awaited here.
        co_await CoAwaitPictures(Host());
    }
    UIWindowBase::Open();
    co_await CoStamp(today, bonus.stamp_sound, bonus.num_of_day == 1 ? DELAY_OF_ONE : DELAY_OF_SEVERAL);

    Show(touch);
    isTapped = false;
    co_await Until([this] { return isTapped; });
    Hide(touch);
    // There is no cell for today if the day lies beyond the calendar or has no gift; then the
    // window simply closes.
    const bool hasSubWindow = bonus.num_of_day == 1 && !today.empty();
    // An ordinary calendar begins to close before the small window opens, while a special one
    // stays behind it and is closed afterwards.
    if (hasSubWindow && !isSpecial)
        Close({}, false);
    if (hasSubWindow)
        co_await CoShowSubWindow(today.front(), NextOf(day, bonus.roop));
    if (GetState() == State::SHOW)
        Close({}, !hasSubWindow);
    // Covers both ways of closing, so the report comes only when the calendar is gone.
    co_await Until([this] { return GetState() == State::HIDE; });
    callback(true);
}

// Answers today's.
auto LoginBonusWindow::SetCells(const LoginBonusData& bonus, int day, const std::shared_ptr<Sprite>& sprStamp) -> Cells
{
    Cells today;
    for (int i = 0; i < std::ssize(itemList); ++i) {
        const ItemInfo gift = Slot(bonus.items, i);
        // Cells without a gift are hidden, and NextOf tells by this where the calendar ends.
        SetActive(itemList[i], gift.category != KindParam::Category::None);
        if (gift.category == KindParam::Category::None)
            continue;
        // Whole-number division: with 3 gifts a day, cells 0 to 2 are day 1 and cells 3 to 5 are
        // day 2.
        const int dayOfCell = i / bonus.num_of_day + 1;
        itemList[i]->SetItem(*mainManager, {dayOfCell, gift, dayOfCell < day}, sprStamp);
        if (dayOfCell == day)
            today.push_back(itemList[i]);
    }
    return today;
}

// For a bonus with one gift a day. After the last gift a calendar that repeats goes on with its first day.
auto LoginBonusWindow::NextOf(int day, bool roop) const -> Ref<LoginBonusItemBase>
{
    const auto hasGift = [](const auto& cell) { return cell->Host().IsActive(); };
    // Days count from 1 and cells from 0, so the index `day` is tomorrow's cell: on day 5 the rest
    // starts with cell 5, which is day 6. The day must not exceed the number of cells; the caller
    // has found today's cell before, which ensures it.
    const auto rest = std::span(itemList).subspan(day);
    const bool isLast = std::ranges::none_of(rest, hasGift);
    const Ref<LoginBonusItemBase> next = isLast ? itemList.front() : rest.front();
    // If tomorrow's cell is empty but a later one isn't, the answer is empty too, and the small
    // window shows only today's gift.
    return (!isLast || roop) && hasGift(next) ? next : Ref<LoginBonusItemBase>();
}

Task LoginBonusWindow::CoStamp(Cells today, std::string sound, double delay)
{
    // Forgets taps from before the stamps, which would otherwise skip them.
    isTapped = false;
    co_await Until([this] { return GetState() == State::SHOW; });
    co_await CoWaitUnlessTapped(delay);
    for (const auto& cell : today) {
        cell->SetGetAnim(sound);
        co_await CoWaitUnlessTapped(BETWEEN_STAMPS);
    }
    co_await Until(
        [&] { return isTapped || std::ranges::none_of(today, [](auto& cell) { return cell->IsPlayAnim(); }); });
    // Brings every cell to the same end, also after a tap.
    for (const auto& cell : today)
        cell->SkipStampAnim(sound);
}

Task LoginBonusWindow::CoWaitUnlessTapped(double seconds)
{
    const double end = Clock::Time() + seconds;
    co_await Until([&] { return isTapped || Clock::Time() >= end; });
}

Task LoginBonusWindow::CoShowSubWindow(Ref<LoginBonusItemBase> today, Ref<LoginBonusItemBase> next)
{
    Signal closed;
    subWindow->Open(*mainManager, today->param, next ? &next->param : nullptr, closed);
    co_await closed;
}

} // namespace game
