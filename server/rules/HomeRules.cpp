// The home page. Its reply is the file main/mypage.json; the first visit of a day adds gifts and pop-ups to it.
//
// Each player has a time of their own: the calendars go on only when the player comes, and the festival is on the
// seventh day of every 28, with a countdown on those before.

#include "server/base/Days.h"
#include "server/rules/Events.h"
#include "server/rules/Shop.h"
#include "server/rules/Stock.h"

#include <fmt/format.h>

namespace server {
namespace {

constexpr Table LoginBonuses{"LoginBonusData"};
constexpr Table CampaignBonuses{"CampaignBonusData"};

constexpr int GiftSlots = 10;
constexpr int DaysToTheFestival = 6, DaysBetweenFestivals = 28, MorningsBetweenReviews = 7;
constexpr int NoCountdown = -1;

// Positions in the reply.
enum Section {
    Bonuses = 1,
    Campaigns,
    OpenEvent,
    Expedition = 5,
    Flags = 7,
    Statuses,
    SubEvents,
    DailyPacks = 11,
    Notices,
    EventPopUp = 14,
};
constexpr size_t StartDashFlag = 3, ReviewStatus = 2;

// Gold and diamonds have no id here.
std::vector<Goods> GiftsOf(const Row& bonus)
{
    std::vector<Goods> gifts;
    for (int slot = 1; slot <= GiftSlots; ++slot) {
        const auto column = [slot](std::string_view name) { return fmt::format("item{}_{}", slot, name); };
        if (const Kind kind = bonus.KindAt(column("category_id")); kind != Kind::None)
            gifts.push_back({kind, bonus.Int(column("id")), bonus.Int(column("num"))});
    }
    return gifts;
}

// Each calendar begins a morning after the one before it.
Value GiveLoginBonuses(Call& call)
{
    Value given = List();
    size_t mornings = call.player.mornings.count;
    for (const auto& [id, bonus] : call.tables.Rows(LoginBonuses)) {
        const std::vector<Goods> gifts = GiftsOf(bonus);
        const size_t aDay = std::max(bonus.Int("num_of_day"), 1), days = (gifts.size() + aDay - 1) / aDay;
        if (mornings == 0)
            break;
        const size_t before = --mornings;
        if (days == 0 || (before >= days && bonus.Int("roop") != 1))
            continue;
        const size_t day = before % days + 1;
        for (size_t cell = (day - 1) * aDay; cell < std::min(day * aDay, gifts.size()); ++cell)
            SendPresent(call, gifts[cell], fmt::format("ログインボーナス {}日目", day), Present::Source::Operator);
        given.Add(List(id, day));
    }
    return given;
}

// A countdown runs from its number to the next, so the festival's own is 1.
Value GiveCampaignBonuses(Call& call)
{
    const auto days = static_cast<int>(DayOf(call.now) - call.player.mornings.firstDay);
    const int daysToGo = DaysToTheFestival - days % DaysBetweenFestivals;
    Value given = List();
    for (const auto& [id, bonus] : call.tables.Rows(CampaignBonuses)) {
        const int countdown = bonus.Int("count_down_day");
        if (countdown == NoCountdown ? daysToGo != 0 : countdown != daysToGo + 1)
            continue;
        for (const Goods& gift : GiftsOf(bonus))
            SendPresent(call, gift, bonus.Text("bonus_title"), Present::Source::Operator);
        given.Add(id);
    }
    return given;
}

Value Reply(Call& call)
{
    const std::set<int> endedPacks = DeliverDailyPacks(call);
    const auto hasEnded = [&](const Value& event) { return PhaseOf(call, event.Int()) == Phase::End; };
    Value reply = call.File("/main/mypage");
    for (const Section events : {OpenEvent, SubEvents})
        std::erase_if(reply.Items().at(events).Items(), hasEnded); // a day after its end
    reply.Items().at(Expedition) = ExpeditionRecord(call);
    for (Value& pack : reply.Items().at(DailyPacks).Items()) {
        const int id = pack[0].Int();
        pack = List(id, DaysLeft(call, id), endedPacks.contains(id));
    }
    return reply;
}

Value NewestNoticeIfUnread(Call& call)
{
    const Value notices = call.File("/shared/notices");
    if (notices.Size() == 0 || call.player.preferences.readNotices.contains(notices[0][0].Int()))
        return List();
    return List(notices[0][0]);
}

Value AnnounceEvent(Call& call, int id)
{
    Mornings& mornings = call.player.mornings;
    if (id == 0 || id == mornings.hiddenEvent)
        return List();
    return List(std::exchange(mornings.announcedEvent, id) != id, call.player.ventures.events[id].points);
}

// 0 for none.
int RunningEvent(Call& call, const Value& openEvents)
{
    const int id = openEvents.Size() > 0 ? openEvents[0].Int() : 0;
    return PhaseOf(call, id) == Phase::InSession ? id : 0;
}

// One piece of news a morning: there are the gifts to see as well. Only a new event doesn't wait for its turn.
void BringNews(Call& call, Value::Array& sections)
{
    enum { OfStartDash, OfNotices, OfEvent, Turns };
    Mornings& mornings = call.player.mornings;
    const int event = RunningEvent(call, sections.at(OpenEvent));
    const int turn = event != 0 && event != mornings.announcedEvent ? OfEvent : (mornings.count + 1) % Turns;
    if (turn == OfEvent)
        sections.at(EventPopUp) = AnnounceEvent(call, event);
    else if (turn == OfNotices)
        sections.at(Notices) = NewestNoticeIfUnread(call);
    else
        sections.at(Flags).Items().at(StartDashFlag) = !mornings.hidesStartDash && IsStartDashOnOffer(call);
}

Value Morning(Call& call)
{
    Mornings& mornings = call.player.mornings;
    mornings.lastDay = DayOf(call.now);
    ++mornings.count;
    if (mornings.firstDay == 0 || mornings.firstDay > mornings.lastDay)
        mornings.firstDay = mornings.lastDay - mornings.count + 1;
    const Value bonuses = GiveLoginBonuses(call), campaigns = GiveCampaignBonuses(call);

    Value reply = Reply(call);
    Value::Array& sections = reply.Items();
    sections.at(Bonuses) = bonuses;
    sections.at(Campaigns) = campaigns;
    if (mornings.nextReview != Mornings::Review::None && mornings.count >= mornings.reviewMorning)
        sections.at(Statuses).Items().at(ReviewStatus) = mornings.nextReview;
    else
        BringNews(call, sections);
    return reply;
}

Value Home(Call& call)
{
    return call.player.mornings.lastDay != DayOf(call.now) ? Morning(call) : Reply(call);
}

// Nobody is asked a third time.
Value AnswerReview(Call& call)
{
    using enum Mornings::Review;
    Mornings& mornings = call.player.mornings;
    mornings.nextReview = mornings.nextReview == First && call.request[0].Bool() ? Second : None;
    mornings.reviewMorning = mornings.count + MorningsBetweenReviews;
    return List();
}

Value AnswerStartDash(Call& call)
{
    call.player.mornings.hidesStartDash = !call.request[0].Bool();
    return List();
}

Value HideEventPopUp(Call& call)
{
    call.player.mornings.hiddenEvent = call.player.mornings.announcedEvent;
    return List();
}

} // namespace

const Subject homeRules({
    {"/main/mypage", Home},
    {"/main/hideEventPopup", HideEventPopUp},
    {"/shop/notifyStartDash", AnswerStartDash},
    {"/sns/review", AnswerReview},
});

} // namespace server
