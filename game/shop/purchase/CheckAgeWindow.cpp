/*
 * Takes a year and month from pull-down lists and shows them for confirmation before handing them
 * to the caller. Open stores the callback and today's date, which bounds both lists; ShowScreen
 * switches between entry and confirmation and rewrites the texts.
 */
#include "game/shop/purchase/CheckAgeWindow.h"

#include "engine/ui/Text.h"
#include "game/sound/SoundManager.h"
#include "game/ui/windows/PullDownWindow.h"

#include <numeric>

namespace game {
namespace {

constexpr int INIT_YEAR = 1900;

} // namespace

REGISTER(CheckAgeWindow)

void CheckAgeWindow::Open(Callback<CallbackData> onResult)
{
    onResultObject = std::move(onResult);
    today = Clock::Now();
    pullDown->Init();
    ShowScreen(Ready::NONE);
    UIWindowBase::Open();
}

void CheckAgeWindow::ShowScreen(Ready ready)
{
    objSet->SetActive(ready == Ready::NONE);
    objCheck->SetActive(ready == Ready::OK);
    textYear->text = std::to_string(year);
    textMonth->text = std::to_string(month);
    textAge->text = fmt::format("{0}年　{1}月生まれ", year, month);
}

// The numbers are taken by value because they are still needed after the wait. The picked id is an
// index into them.
TaskOf<int> CheckAgeWindow::CoPick(std::vector<int> numbers, int chosen)
{
    std::vector<std::string> entries;
    for (const int number : numbers)
        entries.push_back(std::to_string(number));
    Signal<PullDownWindowNode::Param> picked;
    pullDown->Open(entries, static_cast<int>(std::ranges::find(numbers, chosen) - numbers.begin()), picked);
    co_return numbers.at((co_await picked).id);
}

Task CheckAgeWindow::CoClickYearButton()
{
    // Newest year first: if today is in 2024, there are 124 + 1 = 125 entries, and filling from
    // the back puts 1900 last.
    std::vector<int> years(std::max(today.year - INIT_YEAR, 0) + 1);
    std::iota(years.rbegin(), years.rend(), INIT_YEAR);
    year = co_await CoPick(years, year);
    // A move to the current year can put the month in the future: with today in May, December
    // becomes 5.
    month = std::min(month, LastMonth());
    ShowScreen(Ready::NONE);
}

Task CheckAgeWindow::CoClickMonthButton()
{
    std::vector<int> months(LastMonth());
    std::iota(months.begin(), months.end(), 1);
    month = co_await CoPick(months, month);
    ShowScreen(Ready::NONE);
}

void CheckAgeWindow::OnClickRegister()
{
    PlaySound("OK2");
    ShowScreen(Ready::OK);
}

void CheckAgeWindow::OnClickReturn()
{
    PlaySound("WindowClose");
    ShowScreen(Ready::NONE);
}

void CheckAgeWindow::OnClickOk()
{
    PlaySound("OK2");
    Close([this] { onResultObject({true, year, month}); }, false);
}

void CheckAgeWindow::OnClickClose()
{
    // The caller hears of a dismissal too, through a default result with isSuccess false.
    Close([this] { onResultObject({}); });
}

} // namespace game
