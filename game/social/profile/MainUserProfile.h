// A player's profile, the own or another's, with what the relation allows. It is opened with a UserProfileParam.
//
// Visits are kept on a stack in the cookie: one for every departure to another page, and one for every hop from another
// player's profile to the own. Coming back restores the last of them, with its lending tab and detail window.
#pragma once

#include "game/data/kinds/SubPage.h"
#include "game/model/BasePageParam.h"
#include "game/model/FriendShip.h"
#include "game/model/social/FriendNetParam.h"
#include "game/net/messages/info/ProfileMessages.h"
#include "game/ui/framework/BasePageStagind.h"

namespace engine {
class Text;
class TextureImage;
} // namespace engine

namespace game {

class MainGroupInvitationWindow;
class MainSendProfileWindow;
class PartySlot;
class ProfileLending;
class ProfileParty;
class SummonDetailWindow;
class UnitDetailWindow;

class MainUserProfile : public BasePageStagind {
public:
    struct History {
        int64_t userId = 0; // 0 is the player
        bool isApplicable = true;
        int lendTabId = 0;
        int64_t detailUId = 0; // the unit, or
        int detailSummonMId = 0; // the summon, whose window led away
        bool inPage = false; // left by a hop
    };

    struct Cookie {
        static constexpr auto KEY = SubPage::UserProfile;

        std::vector<History> listHistory;
    };

    void Init(PageParam param) override;
    void Exit(PageParam param) override;
    void Function(std::any param) override;

private:
    Task CoInit(PageParam param);
    Task CoLoad(History wanted);
    Task CoHop(History wanted);
    void PushVisit(bool inPage);
    static History PopVisit();
    void OnClickBack() override;

    bool IsMySelf() const;
    void SetUserParam();
    void ChangeRelevanceUI();

    void onClickPlayerNameEdit();
    void onClickCommentEdit();
    void onClickUSerID();
    Task onClickAppliButton();
    Task onClickReleaseButton();
    void Conclude(FriendNetParam::Response response, const char* successFormat, Relevance after);
    void OnClickGroupInvitationWindow();
    void GoTo(SubPage id, FadeType fade);
    void onClickLendingChange() { GoTo(SubPage::LendingList, FadeType::Page); }
    void OnClickDegreeSetting() { GoTo(SubPage::DegreeSetting, FadeType::None); }
    void OnClickPartnerSelect() { GoTo(SubPage::PartnerSelect, FadeType::None); }
    void OnClickLendIcon();

    void OnPressPartner();
    void OnPressParty(int slot);
    void OnPressLend();
    void OpenOwnUnit(int64_t uniqueId);
    void OpenOwnSummon(int masterId);

    std::shared_ptr<ReceiveProfileGet> proParam;
    History visit;
    SubPage beforePageId = SubPage::Empty;
    bool isBack = false;
    Ref<UnitDetailWindow> detailUnit;
    Ref<SummonDetailWindow> detailSummon;

    Ref<PartySlot> iconPartner;
    Ref<Text> textUserName, textUserRank, textComment, textLastLogin, textUserId, textDegree;
    Ref<TextureImage> rawimageDegree;
    Ref<ProfileParty> party;
    Ref<ProfileLending> lending;
    std::vector<Ref<Object>> ownControls;
    Ref<Object> objLastLogin, objAppliButton, objReleaseButton, objApplyingButton, objGroupInvitationButton;
    Ref<MainSendProfileWindow> windowSend;
    Ref<MainGroupInvitationWindow> windowGroupInvitation;

    DESCRIBE(MainUserProfile, (BasePageStagind), iconPartner, textUserName, textUserRank, textComment, textLastLogin,
        textUserId, textDegree, rawimageDegree, party, lending, ownControls, objLastLogin, objAppliButton,
        objReleaseButton, objApplyingButton, objGroupInvitationButton, windowSend, windowGroupInvitation,
        onClickPlayerNameEdit, onClickCommentEdit, onClickUSerID, onClickAppliButton, onClickReleaseButton,
        OnClickGroupInvitationWindow, onClickLendingChange, OnClickDegreeSetting, OnClickPartnerSelect, OnClickLendIcon,
        OnPressPartner, OnPressParty, OnPressLend)
};

} // namespace game
