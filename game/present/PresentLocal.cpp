#include "game/present/PresentLocal.h"

#include "engine/format/Strings.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/utils/SafeCast.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/data/records/player/StampData.h"

namespace game::Present::Object::PresentLocal {
namespace {

int64_t SumOf(const ReceiveObject& group)
{
    int64_t sum = 0;
    for (const auto& money : EntriesOf<ReceiveObject::Money>(group))
        sum += money.num;
    return sum;
}

void AddEquipment(Param& model, const ReceiveObject& group)
{
    for (const auto& piece : EntriesOf<ReceiveObject::Equipment>(group)) {
        if (group.objectType == KindParam::Category::Weapon)
            model.AddStockWeapon(piece.uniqueId, piece.masterId, piece.updateUnixTime);
        else
            model.AddStockAccessory({piece.uniqueId, piece.masterId, false, piece.updateUnixTime});
    }
}

void AddStacks(Param& model, const ReceiveObject& group)
{
    for (const auto& stack : EntriesOf<ReceiveObject::Item>(group)) {
        if (group.objectType == KindParam::Category::Material)
            model.AddStockMaterial(stack.masterId, stack.num, stack.updateUnixTime);
        else
            model.AddStockItem(stack.masterId, stack.num);
    }
}

void AddStamp(Param& model, const ReceiveObject& group)
{
    for (const auto& series : EntriesOf<ReceiveObject::Item>(group)) {
        for (const StampData& stamp : Tables().GetStampDataTable()) {
            if (stamp.series_list_id == series.masterId)
                model.stamp.haveStamp.push_back(stamp.stamp_id);
        }
    }
}

void AddAutoItem(UserInfo& user, const ReceiveObject& group)
{
    int64_t ap = user.ap;
    for (const auto& item : EntriesOf<ReceiveObject::AutoUseItem>(group))
        ap += IsApItem(item.itemMId) ? Tables().GetItemListDataTable().At(item.itemMId).number : 0;
    user.ap = static_cast<int>(std::clamp<int64_t>(ap, 0, AP_CEILING));
}

void AddMagicStone(Labyrinth::LabyrinthInfo& labyrinth, const ReceiveObject& group)
{
    for (const auto& stone : EntriesOf<ReceiveObject::MagicStone>(group)) {
        if (!labyrinth.GetMagicStoneInfo(stone.masterId))
            labyrinth.magicStoneInfoList.push_back(std::make_shared<Labyrinth::LabyrinthMagicStoneInfo>(
                stone.masterId, stone.level, stone.updateUnixTime));
    }
}

} // namespace

void AddObject(const ReceiveObject& group)
{
    using enum KindParam::Category;
    Param& model = Share::Get().param;
    UserInfo& user = model.userInfo;
    switch (group.objectType) {
    case Weapon:
    case Accessory: return AddEquipment(model, group);
    case Material:
    case Item: return AddStacks(model, group);
    case Gold: return user.SetGold(user.Gold() + SumOf(group));
    case Diamond: user.freeDiamond = BattleUtils::SafeCast(user.freeDiamond + SumOf(group)); return;
    case Stamp: return AddStamp(model, group);
    case AutoItem: return AddAutoItem(user, group);
    case MagicStone: return AddMagicStone(model.labyrinthInfo, group);
    default: return;
    }
}

bool IsApItem(int itemId)
{
    const ItemListData& item = Tables().GetItemListDataTable().At(itemId);
    return item.typeUse == ItemUseType::AUTO_ITEM && Contains(item.name, "AP");
}

} // namespace game::Present::Object::PresentLocal
