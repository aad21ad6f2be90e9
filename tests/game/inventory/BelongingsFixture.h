// For the screens of units, inventory and equipment: a player with plenty, whose belongings a test may change.
#pragma once

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "server/player/Player.h"
#include "tests/support/Books.h"
#include "tests/support/Grids.h"
#include "tests/support/MainScene.h"

namespace game {

class Belongings : public GrownPlayer {
public:
    // Of the sample tables.
    static constexpr int ALEX = 2, LIZA = 6; // a warrior and a mage
    static constexpr int PLAIN_GREATSWORD = 1200, ALEXS_GREATSWORD = 3002;

    static Param& Model() { return Share::Get().param; }

    template <class Window>
    Window& Shared()
    {
        return *Await(Hub().mainShare->CoCreate<Window>());
    }

    // At the server; the model follows.
    void Edit(const std::function<void(server::Player&)>& change)
    {
        server.EditPlayer(change);
        LogIn();
    }

    static std::shared_ptr<StockWeaponInfo> OwnedWeapon(int masterId)
    {
        for (const auto& weapon : Model().stockWeaponInfoList) {
            if (weapon->masterId == masterId)
                return weapon;
        }
        return nullptr;
    }

    // When the screen has come to rest, and again afterwards.
    void Press(std::string_view words, double afterSeconds = 0)
    {
        Settle();
        StepSeconds(afterSeconds);
        TapText(words);
        Settle();
    }

    void ExpectTheBooksAgree() { EXPECT_THAT(DifferencesInTheBooks(server), testing::IsEmpty()); }

protected:
    void Start() override
    {
        GrownPlayer::Start();
        SortByArrival();
    }
};

} // namespace game
