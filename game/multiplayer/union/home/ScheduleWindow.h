// The week, day by day: when the union bosses appear, or when the quests of the weekdays are open. It opens on today.
#pragma once

#include "game/data/kinds/Week.h"
#include "game/model/union/UnionSchedule.h"
#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class ButtonEXToggleGroupSingle;
class InfiniteContent;

class ScheduleWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("ScheduleWindow");

    enum class ScheduleType { Event, Coop };

    struct Node {
        int eventId = 0, unionId = 0; // one of the two
        int64_t startTime = 0, endTime = 0; // seconds from the start of the day
    };

    void Open(ScheduleType scheduleType, Callback<> onComplete = {});
    void OnClickClose() override { Close(onClosed); }

    std::vector<Node> nodeList;

private:
    Task CoOpen();
    void ShowWeek();
    std::vector<Node> CoopNodes(Week week) const;

    Ref<Text> titleText;
    Ref<InfiniteContent> infinite;
    Ref<ButtonEXToggleGroupSingle> days; // from Monday

    ScheduleType currentScheduleType{};
    std::vector<UnionBattle::UnionReceiveWeeklyInfo> coopSchedules;
    Callback<> onClosed;

    DESCRIBE(ScheduleWindow, (UIWindowBase), titleText, infinite, days, ShowWeek)
};

class ScheduleNode : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    Ref<Image> bannerImage;
    Ref<Text> scheduleTimeText;

    DESCRIBE(ScheduleNode, (InfiniteScrollItemBase), bannerImage, scheduleTimeText)
};

} // namespace game
