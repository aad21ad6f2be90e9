// The home page: the hub from which every mode is reached. Each entry asks the server how things stand, hands the reply
// to the game model and to the page's parts, waits for its pictures, and then slides in.
#pragma once

#include "game/ui/framework/BasePage.h"
#include "game/ui/page_inputs/MypageHomeInput.h"

namespace game {

class AnimatorWrapper;
class HomeBadge;
class HomeEvents;
class HomeModes;
class HomePacks;
class HomePartner;
class HomePopUps;
class InfoElectionWindow;
class InfoWindow;
class TutorialMissionPopUp;
struct ReceiveMainMypage;

class MainMypageHome : public BasePage, public MypageHomeInput {
public:
    static constexpr auto BG_NAME = "std_bg_11";
    static constexpr auto UNION_GUERRILLA_BG = "std_bg_11_02";

    void Init(PageParam param) override;
    Task CoCheckExit(PageParam param) override;
    void Exit(PageParam param) override;

    void SetInfoBadge(int count);

    std::shared_ptr<ReceiveMainMypage> recv; // of this visit; null until it has come
    Ref<InfoWindow> infoWindow;
    Ref<InfoElectionWindow> infoElectionWindow;

private:
    Task Coinit(PageParam param);
    void HideAll();
    void ShowLastBackground();
    Task CoCreateWindows();
    Task CoServerMypage(Network::Flags flags, bool isIndicator);
    void ApplyToModel();
    Task CoChangeBackground();
    void PrepareBonuses();
    void ShowReply();
    void ShowMission();
    Task CoShowBanners();
    void SlideIn();
    Task CoWelcome();
    Task CoGuideTo(std::string focusKey, std::optional<int> step, SubPage page);
    Task CoFinishTutorial();
    Task CoExit(PageParam param);
    Task CoSlideOut();

    Ref<AnimatorWrapper> layerLeft, layerRight;
    Ref<Object> effectRoot, bannerRoot, tutprialMissionRoot, tutorialBlock;
    Ref<HomeBadge> infoBadge, presentBadge, achievementBadge;
    Ref<HomePartner> stand;
    Ref<HomeEvents> events;
    Ref<HomeModes> modes;
    Ref<HomePacks> packs;
    Ref<HomePopUps> popUps;
    Ref<TutorialMissionPopUp> tutorialMission;
    TaskHandle setUp;

    DESCRIBE(MainMypageHome, (BasePage), layerLeft, layerRight, effectRoot, bannerRoot, tutprialMissionRoot,
        tutorialBlock, infoBadge, presentBadge, achievementBadge, stand, events, modes, packs, popUps)
};

} // namespace game
