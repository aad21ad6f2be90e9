// The labyrinth's pages, in the middle of a season.

#include "game/labyrinth/Season.h"
#include "game/labyrinth/corps/MainLabyrinthEdit.h"
#include "game/labyrinth/corps/MainLabyrinthUnitEquip.h"
#include "game/ui/framework/Main.h"
#include "game/ui/page_inputs/MagicStoneEnhanceParam.h"
#include "server/Server.h"
#include "tests/support/SampleGame.h"
#include "tests/support/SampleSeason.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;
using enum SubPage;

// All the inputs are set whichever page is opened, so this one function serves every page that
// Open is used for.
PageParam InSeason()
{
    // The season has to begin first, as the party and the stone below are read from it.
    BeginSampleSeason(Service<server::Server>());
    const Labyrinth::Party& party = Labyrinth::Season().partyInfo.Current();
    // Both sides of the edit get the same current party, so the page starts from an edit in which
    // nothing has changed yet.
    Main::SetCookie(MainLabyrinthEdit::Cookie{
        .whenEditParty = party, .changedNowParty = party, .isUnit = true, .isAllChange = true});
    Main::SetCookie(MainLabyrinthUnitEquip::Cookie{2, Labyrinth::BACKGROUND});
    // The stone is dereferenced without a check, so the sample season has to contain the one with
    // id 3.
    Main::SetCookie(MagicStoneEnhanceParam::Of(*Labyrinth::Season().GetMagicStoneInfo(3)));
    return nullptr;
}

// The page is a template argument, so each page gives a plain function without parameters that
// fits the table below.
template <SubPage PAGE>
void Open()
{
    ShowPage(PAGE, InSeason);
}

const Showcase showcases[] = {
    {"Prefab/Page/LabyrinthHome", Open<LabyrinthHome>},
    {"Prefab/Page/LabyrinthUnitElection", Open<LabyrinthUnitElection>},
    {"Prefab/Page/LabyrinthUnitElectionConfirm", Open<LabyrinthUnitElectionConfirm>},
    {"Prefab/Page/LabyrinthMap", Open<LabyrinthMap>},
    {"Prefab/Page/LabyrinthEdit", Open<LabyrinthEdit>},
    {"Prefab/Page/LabyrinthEditSelect", Open<LabyrinthEditSelect>},
    {"Prefab/Page/LabyrinthUnitEquip", Open<LabyrinthUnitEquip>},
    {"Prefab/Page/StigmaEquip", Open<StigmaEquip>},
    {"Prefab/Page/StigmaList", Open<StigmaList>},
    {"Prefab/Page/StigmaSelect", Open<StigmaSelect>},
    {"Prefab/Page/StigmaEnhance", Open<StigmaEnhance>},
    {"Prefab/Page/LabyrinthResult",
        [] {
            // The result needs a battle that has been won and none of the cookies, so it has a
            // preparation of its own in place of InSeason.
            ShowPage(SubPage::LabyrinthResult, [] {
                WinSampleBattle(Service<server::Server>());
                return PageParam();
            });
        }},
};

} // namespace

} // namespace gallery
