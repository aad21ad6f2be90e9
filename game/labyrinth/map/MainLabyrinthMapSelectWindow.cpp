/*
 * Lists the labyrinth's floors in a scrolling pop-up and turns a tap into a change of page. Open
 * builds labyrinthFloreList from the master table, and the scroll nodes read that list through
 * their window when they are updated. A node's tap comes back as an index into the same list,
 * where Click_SelectFlore refuses a locked floor or stores the choice in the season before it
 * closes the window.
 */
#include "game/labyrinth/map/MainLabyrinthMapSelectWindow.h"

#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/labyrinth/LabyrinthData.h"
#include "game/labyrinth/Season.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/global/Tell.h"
#include "game/ui/lists/InfiniteContent.h"

namespace game {

REGISTER(MainLabyrinthMapSelectWindow)
REGISTER(MainLabyrinthMapSelectScrollNode)

void MainLabyrinthMapSelectWindow::Open(
    MainManager& manager, const std::vector<int>& unlockLabyrinthIds, bool isElection)
{
    mainManager = &manager;
    this->isElection = isElection;
    labyrinthFloreList.clear();
    for (const LabyrinthMasterData& floor : Tables().GetTable<LabyrinthMasterData>())
        labyrinthFloreList.push_back({floor.id});
    std::ranges::sort(labyrinthFloreList, {}, &LabyrinthFlore::id);
    // Both lists are compared place by place, up to the shorter one. With floors 1, 2, 3 and ids
    // 1, 2, the third floor has no partner and stays locked.
    for (size_t i = 0; i < std::min(labyrinthFloreList.size(), unlockLabyrinthIds.size()); ++i)
        labyrinthFloreList[i].isUnlock = labyrinthFloreList[i].id == unlockLabyrinthIds[i];

    UIWindowBase::Open();
    content->SetItemCount(static_cast<int>(labyrinthFloreList.size()), 0);
}

void MainLabyrinthMapSelectWindow::Click_SelectFlore(int index)
{
    const LabyrinthFlore& floor = labyrinthFloreList.at(index);
    if (!floor.isUnlock) {
        Tell("<size=26>一つ前の階層をクリアすると開放されます</size>");
        return;
    }
    Labyrinth::LabyrinthInfo& season = Labyrinth::Season();
    // The exchange stores the new floor and yields the old one. The remembered map position is
    // dropped only on a real change, so choosing the same floor again keeps it.
    if (std::exchange(season.labyrinthMasterDataId, floor.id) != floor.id) {
        season.lastAnchoredPosition = {};
        season.isLastHidden = false;
    }
    const auto enter = [this] {
        if (isElection)
            PlaySound("OK2");
        mainManager->main->SetPage(
            isElection ? SubPage::LabyrinthMap : SubPage::LabyrinthUnitElection, nullptr, FadeType::Page);
    };
    Close(enter, false);
}

void MainLabyrinthMapSelectScrollNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    const auto* floor = ShowEntryOf(Window().labyrinthFloreList);
    if (!floor)
        return;
    banner->color = floor->isUnlock ? openColor : lockedColor;
    lockImage->SetActive(!floor->isUnlock);
    // The three zeros are fixed text, not padding: floor 3 gives banner_0003, floor 12 gives
    // banner_00012.
    ShowPicture(*banner, PictureAddress::In("image/labyrinth/top", fmt::format("banner_000{}", floor->id)));
}

} // namespace game
