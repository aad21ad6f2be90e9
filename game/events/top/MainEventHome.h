// The page EventHome: the top of a point event or a raid event, with the panel of its kind.
// An event that the tables lack counts as ended; one of another kind has only its banner.
#pragma once

#include "game/events/EventPage.h"

namespace engine {
class Text;
class TextureImage;
} // namespace engine

namespace game {

class ButtonEx;
class EventHomePointUI;
class EventHomeRaidUI;

class MainEventHome : public EventPage {
public:
    void Init(PageParam param) override;

private:
    struct Standing {
        EventNet::Phase phase{};
        bool isFirst = false;
    };

    Task CoInit(PageParam param);
    void ShowBanner(bool isRaid);
    TaskOf<Standing> EventTopPointNet();
    TaskOf<Standing> EventTopRaidNet();

    void OnClickRankingButton() { Go(SubPage::EventRanking, FadeType::Screen); }
    void OnClickAchievementButton() { Go(SubPage::EventReward, FadeType::Screen); }
    void OnClickEventGacha() { Go(SubPage::EventGacha, FadeType::Page); }
    void OnClickRaidMap() { Go(SubPage::RaidList, FadeType::None); }
    void OnClickExchange();
    void OnClickEventQuest();
    void OnClickEpilogue();
    void OnClickHowToPlayButton();

    Ref<TextureImage> rawimageTopBanner;
    Ref<Text> eventEndText;
    Ref<Object> eventEnd, buttonReward, buttonBack;
    Ref<ButtonEx> buttonRanking;
    Ref<EventHomePointUI> pointUI;
    Ref<EventHomeRaidUI> raidUI;
    Color colorDark;

    DESCRIBE(MainEventHome, (EventPage), rawimageTopBanner, eventEndText, eventEnd, buttonReward, buttonBack,
        buttonRanking, pointUI, raidUI, colorDark, OnClickRankingButton, OnClickAchievementButton, OnClickEventGacha,
        OnClickRaidMap, OnClickExchange, OnClickEventQuest, OnClickEpilogue, OnClickHowToPlayButton)
};

} // namespace game
