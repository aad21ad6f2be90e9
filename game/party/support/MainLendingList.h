// The page LendingList: the six places for summons that other players may borrow. Rank opens them one by one.
#pragma once

#include "game/party/windows/PartySlot.h"
#include "game/ui/framework/BasePageStagind.h"
#include "game/ui/framework/PageJumps.h"

namespace engine {
class Image;
class Sprite;
class Text;
} // namespace engine

namespace game {

class ButtonEx;
class MainLendingListNode;

class MainLendingList : public BasePageStagind {
public:
    // The elements, and then the two kinds of place without a summon.
    enum class LendType { FIRE, WATER, EARTH, WIND, LIGHT, DARK, NONE, NOT_SET, NOT_RELEASE };

    struct Cookie {
        static constexpr auto KEY = SubPage::LendingList;
        int detailSummonMId = 0; // whose details open again on return
    };

    void Init(PageParam param) override;

private:
    Task CoInit(PageParam param);
    void OnClickChange(int id);
    void OnPressSummon(int id);
    void OpenDetail(int masterId);

    std::vector<Ref<MainLendingListNode>> nodeLend;

    DESCRIBE(MainLendingList, (BasePageStagind), nodeLend, OnClickChange, OnPressSummon)
};

class MainLendingListNode : public PartySlot {
public:
    // A summon that the player doesn't own leaves it empty.
    void Set(MainPoolManager& pool, int masterId);
    void SetNotRelease(int neededRank);

private:
    void Dress(MainLendingList::LendType type);

    Ref<Text> textName, textDesc, textReleaseInfo;
    Ref<Image> imageElement;
    Ref<Object> objEmpty, objUnOpen;
    Ref<ButtonEx> buttonChange;
    std::vector<std::shared_ptr<Sprite>> sprsLendTab; // by LendType

    DESCRIBE(MainLendingListNode, (PartySlot), textName, textDesc, textReleaseInfo, imageElement, objEmpty, objUnOpen,
        buttonChange, sprsLendTab)
};

} // namespace game
