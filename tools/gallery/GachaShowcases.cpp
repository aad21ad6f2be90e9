// The gacha, its windows, the greeting of a new unit and the present campaign.

#include "game/gacha/info/MainCharaPresent.h"
#include "game/gacha/page/MainGachaHome.h"
#include "game/gacha/result/UnitIntroduce.h"
#include "game/ui/framework/MainManager.h"
#include "tests/support/MainScene.h"
#include "tests/support/SampleGame.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;

// The reference belongs to the page now open, so use it only until another page is shown.
MainGachaHome& ShowGacha()
{
    ShowPage(SubPage::GachaHome);
    return MainScene::Page<MainGachaHome>();
}

const Showcase check("Prefab/Main/Gacha/CheckWindow", [] {
    MainGachaHome& page = ShowGacha();
    // The page's own click handler is called with the first offer, so the window opens by the same
    // way as for a player. With no offers, at would throw.
    page.OnClick_DiamondGacha(page.offers.gachaList.at(0), LotteryType::TYPE2_DIA);
});

const Showcase choice("Prefab/Main/Gacha/SelectWindow", [] { ShowGacha().OnClick_TicketGacha(CLOVER_TICKET_ID); });

const Showcase rates("Prefab/Main/Gacha/UnitListWindow", [] {
    MainGachaHome& page = ShowGacha();
    // CoShowRates is a coroutine, and the page runs it as an errand of its own.
    page.RunErrand(page.CoShowRates(page.offers.gachaList.at(0).data, false));
});

const Showcase result("Prefab/Main/Gacha/ResultPhase", [] {
    using RarityParam::Rarity;
    // No draw is made on the server: the parameters, units and items of a result are written
    // straight into the page, and then the phase is changed to show them.
    MainGachaHome& page = ShowGacha();
    page.lotParam =
        LotteryParam::Of(page.offers.Find(103)->data, LotteryType::TYPE2_DIA, LotteryStatus::LOTTERY, NO_TICKET, 0);
    // Only the first entry is spelled out as a pair. The type of the whole list is deduced from
    // it, and the entries in bare braces follow.
    for (const auto& [id, rarity] :
        {std::pair(421, Rarity::UR), {9, Rarity::SR}, {46, Rarity::R}, {126, Rarity::SSR}, {431, Rarity::R},
            {428, Rarity::SR}, {21, Rarity::R}, {25, Rarity::SSR}, {34, Rarity::R}, {17, Rarity::SR}}) {
        // Either 1 or 0, and used as a factor: ids under 100 count as units owned before. Unit 46
        // gains a limit of 1 + 46 % 4 = 3 and a technic of 3, while unit 421 gains nothing and has
        // the opposite first flag.
        const int gain = id < 100;
        page.localGacha.unitList.push_back(
            {id, rarity, {.limit = gain * (1 + id % 4), .technic = gain * 3}, !gain, gain, gain});
    }
    page.localGacha.itemList = {{.category = KindParam::Category::Item, .masterId = CLOVER_ID, .count = 3}};
    MainScene::Hub().main->ShowFrame(false, false); // as the effect before it leaves them
    // This comes last, when everything the result phase reads has been filled in.
    page.ChangePhase(MainGachaHome::PhaseID::PhaseResult);
});

const Showcase greeting("Prefab/Main/Common/Window/UnitIntroduce", [] {
    ShowPage(BLANK_PAGE);
    // The greeting is given to the hub to run over a blank page, so nothing but the greeting
    // itself fills the screen.
    MainScene::Hub().Run(UnitIntroduce::CoGreet(&MainScene::Hub(), 421, "std_bg_08"));
});

const Showcase campaign("Prefab/Page/CharaPresent", [] {
    ShowPage(SubPage::CharaPresent, [] {
        Main::SetCookie(MainCharaPresent::Cookie{8});
        return PageParam();
    });
});

} // namespace
} // namespace gallery
