// The fixture of tests on the home page, which may change the server's reply before each visit.
#pragma once

#include "game/home/MainMypageHome.h"
#include "tests/support/MainScene.h"

namespace game {

class HomeFixture : public BeforeMainScene {
public:
    // The places in the reply: see content/replies/main/mypage.json.
    enum Section {
        Bonuses = 1,
        CampaignBonuses,
        OpenEvent,
        Banners,
        Expedition,
        Counts,
        Flags,
        Statuses,
        SubEvents,
        LabyrinthFlags,
        DailyPacks,
        Notices,
        ChatRoom,
        EventPopUp,
        Campaigns,
    };

    // For all later visits.
    void Answer(Section section, const std::string& json);
    // Enters the Main scene on the home page; from then on, goes there from whatever page is open.
    void Visit();
    // The page on the screen is set up anew, as at the end of the tutorial.
    void SetUpAgain();
    void Leave() { Open(OTHER_BLANK_PAGE); }

    static MainMypageHome& Home() { return Page<MainMypageHome>(); }
    static Object& Part(std::string_view path) { return Home().At(path); }
    static const std::string& TextOf(std::string_view path);

private:
    void ExpectRequest();

    std::map<Section, server::Value> changes;
};

} // namespace game
