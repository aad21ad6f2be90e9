// The page LabyrinthMap, on which the player walks the season's current floor. It brings its parts together, asks the
// server how the icons stand, and remembers where the view was. What may be played is the server's word alone.
#pragma once

#include "game/data/kinds/KindParam.h"
#include "game/ui/framework/BasePage.h"

namespace game {

class MainLabyrinthMapBg;
class MainLabyrinthMapFloor;
class MainLabyrinthMapHeader;
class MainLabyrinthMapIcon;
class MainLabyrinthMapIconDetail;
class MainLabyrinthMapPartyWindow;
class MainLabyrinthMapQuest;

class MainLabyrinthMap : public BasePage {
public:
    // What the next visit opens or tells, once.
    struct Cookie {
        static constexpr auto KEY = SubPage::LabyrinthMap;

        int detailId = 0;
        KindParam::Category detailWindowCateogry{};
        bool isOpenPartyWindow = false;
        int labyrinthTypeBattleDataId = 0;
        int getDiamond = 0; // for the story just read
    };

    void Init(PageParam param) override;
    void Exit(PageParam param) override;
    void Dispose() override;

    // The one tapped last; null if that is not on this floor.
    const MainLabyrinthMapIcon* LastIcon() const;
    void RememberPosition() const;

    void OnClickQuestIcon(int labyrinthTypeBattleDataId); // opens the quest panel
    void OnClickQuestBanner(int labyrinthTypeBattleDataId, bool isPlaySE); // goes on from there
    void OnChangeMap();
    Task CallMapAPI();

    Ref<MainLabyrinthMapFloor> floor;

private:
    Task CoInit(PageParam param);
    Task CoCreateWindows();
    Task CoLayOutFloor();
    void Restore(bool isBackPage);
    Task CoPlayScenario(int questId);
    void ShowPartyCover(bool isShown);
    void OnClickBack() override;

    Ref<MainLabyrinthMapBg> bgManager;
    Ref<MainLabyrinthMapIconDetail> iconDetail;
    Ref<MainLabyrinthMapQuest> questManager;
    Ref<MainLabyrinthMapHeader> headerManager;
    Ref<MainLabyrinthMapPartyWindow> partyWindow;
    Ref<Object> touchBlockObject;

    DESCRIBE(MainLabyrinthMap, (BasePage), floor, bgManager, iconDetail, questManager, headerManager, partyWindow,
        touchBlockObject)
};

} // namespace game
