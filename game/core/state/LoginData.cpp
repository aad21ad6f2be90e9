/*
 * Moves a login's reply into the shared Param. SetLoginData runs Rebuild, which empties the model,
 * then fills in the belongings, the status and the remaining fields, and an exception from any of
 * these steps becomes false. AddEquipment serves both that rebuild and replies with equipment
 * alone.
 */
#include "game/core/state/LoginData.h"

#include "game/core/rules/Rewards.h"
#include "game/core/state/Param.h"
#include "game/core/state/PlayerStatus.h"
#include "game/core/state/SaveLogin.h"
#include "game/core/state/Share.h"
#include "game/core/utils/Tutorial.h"
#include "game/framework/kro/Debug.h"
#include "game/net/messages/account/LoginMessages.h"

namespace game::Utils {
namespace {

void SetBelongings(Param& param, const ReceiveMainLogin& login)
{
    using enum KindParam::Category;
    for (const auto& unit : login.unitList) {
        // AddStockUnit raises for an id without a row, so without this test one unknown unit would
        // end the whole rebuild.
        if (IsKnown(Unit, unit->masterId))
            param.AddStockUnit(*unit);
    }
    for (const auto& summon : login.summonList) {
        if (IsKnown(Summon, summon->masterId))
            param.AddStockSummon(summon->masterId, summon->arousal, summon->unixGetTime);
    }
    AddEquipment(login.weaponList, login.accessoryList);
    // Materials and items need no such test, since their setters log an unknown id and carry on.
    for (const auto& material : login.materialList)
        param.SetStockMaterial(material->masterId, material->stockNum, material->unixAddTime);
    for (const auto& item : login.itemList)
        param.SetStockItem(item->masterId, item->stockNum);
    for (int stampId : login.stampIds) {
        if (std::ranges::count(param.stamp.haveStamp, stampId) == 0)
            param.stamp.haveStamp.push_back(stampId);
    }
}

void SetStatus(UserInfo& user, const ReceiveMainLogin& login)
{
    // The public id comes from the saved login, not from the reply, so it has to be stored there
    // beforehand.
    user.public_userId = Share::Get().saveLogin.publicUserId;
    user.SetLendingSummon(login.supportSummons);
    user.partnerUnitUId = login.partnerUid;
    user.name = login.userName;
    user.message = login.userComment;
    user.SetGold(login.gold);
    user.SetDiamonds(login.payDiamond, login.freeDiamond);
    SetAp(login.nowAp, login.maxAp, login.apTime);
    SetUserExp(login.userExp);
}

void Rebuild(Param& param, const ReceiveMainLogin& login)
{
    // Has to come first: the adding functions merge into what is there, so belongings absent from
    // the reply would otherwise stay.
    param.Clear();
    SetBelongings(param, login);
    SetStatus(param.userInfo, login);
    param.party.edit = login.edit;
    param.party.partyName = login.partyName;
    param.stockEquipMax = login.maxEquip;
    SetTutorialStep(login.tutorialId);
    param.popupTutorialFlags = login.popTutorialFlags;
    param.unionSessionId = login.unionSessionId;
    param.unionStatus = login.unionStatus;
}

} // namespace

void AddEquipment(const SharedList<StockWeaponInfo>& weapons, const SharedList<StockAccessoryInfo>& accessories)
{
    // Writes to the shared model directly. That suits Rebuild only because SetLoginData passes it
    // this same Param.
    Param& param = Share::Get().param;
    for (const auto& weapon : weapons) {
        if (IsKnown(KindParam::Category::Weapon, weapon->masterId))
            param.AddStockWeapon(*weapon);
    }
    for (const auto& accessory : accessories) {
        if (IsKnown(KindParam::Category::Accessory, accessory->masterId))
            param.AddStockAccessory(*accessory);
    }
}

bool SetLoginData(const ReceiveMainLogin& login)
{
    // Nothing is rolled back. By the time a row raises, Clear has already discarded the earlier
    // model.
    try {
        Rebuild(Share::Get().param, login);
        return true;
    } catch (const std::exception& exception) {
        Debug::LogException(exception);
        return false;
    }
}

} // namespace game::Utils
