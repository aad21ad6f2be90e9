// Asks for the year and month of birth, and has them confirmed. It only hands the answer back, and then closes. The
// choice is never later than this month, and is kept for the next opening.
#pragma once

#include "engine/base/Clock.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class Text;
}

namespace game {

class PullDownWindow;

class CheckAgeWindow : public UIWindowBase {
public:
    static constexpr auto PATH = "Prefab/Main/Common/Window/CheckAgeWindow";

    struct CallbackData {
        bool isSuccess = false;
        int year = 0, month = 0;
    };

    void Open(Callback<CallbackData> onResult);
    void OnClickClose() override;

private:
    enum class Ready { NONE, OK }; // the entry, its confirmation

    void ShowScreen(Ready ready);
    TaskOf<int> CoPick(std::vector<int> numbers, int chosen);
    int LastMonth() const { return year == today.year ? today.month : 12; }

    Task CoClickYearButton();
    Task CoClickMonthButton();
    void OnClickRegister();
    void OnClickReturn();
    void OnClickOk();

    Ref<Object> objSet, objCheck;
    Ref<Text> textYear, textMonth, textAge;
    Ref<PullDownWindow> pullDown;

    Callback<CallbackData> onResultObject;
    DateTime today;
    int year = 2000, month = 1;

    DESCRIBE(CheckAgeWindow, (UIWindowBase), objSet, objCheck, textYear, textMonth, textAge, pullDown,
        CoClickYearButton, CoClickMonthButton, OnClickRegister, OnClickReturn, OnClickOk)
};

} // namespace game
