#include "game/ui/framework/SubResultJudge.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/Common.h"
#include "game/net/api/Network.h"
#include "game/net/messages/equipment/EquipmentMessages.h"
#include "game/ui/global/SimpleStretchWindow.h"

namespace game::SubResultJudge {
namespace {

const char* MessageFor(SubResult refusal)
{
    switch (refusal) {
    case SubResult::SYSTEM_MAX: return MESSAGE_SYSTEM_MAX;
    case SubResult::NO_DIAMOND: return MESSAGE_NO_DIAMOND;
    case SubResult::NO_OPEN: return MESSAGE_NO_OPEN;
    case SubResult::MATERIAL_MAX: return MESSAGE_MATERIAL_MAX;
    case SubResult::BANNED_WORD: return MESSAGE_BANNED_WORD;
    case SubResult::LABYRINTH_EQUIP: return MESSAGE_LABYRINTH_EQUIP;
    default: return nullptr;
    }
}

void Tell(SubResult refusal, const std::vector<OverWriting>& overWritings, Callback<> done)
{
    auto found = std::ranges::find(overWritings, refusal, &OverWriting::subResult);
    OverWriting words = found == overWritings.end() ? OverWriting() : *found;
    CommonDialog().PresetOpenOk(words.title.empty() ? Common::COMMON_TITLE : words.title,
        words.message.empty() ? MessageFor(refusal) : words.message, {.onClose = done});
}

void AddEquipment(const ReceiveEquipmentGetList& reply)
{
    Param& param = Share::Get().param;
    for (const auto& weapon : reply.weaponList)
        param.AddStockWeapon(*weapon);
    for (const auto& accessory : reply.accessoryList)
        param.AddStockAccessory(*accessory);
}

void ReloadEquipment(Callback<> done)
{
    Api().Connect(SendEquipmentGetList(), [done](std::shared_ptr<ReceiveEquipmentGetList> reply) {
        Api().Indicator(false);
        if (reply)
            AddEquipment(*reply);
        done();
    });
}

} // namespace

void Run(SubResult target, OnJudged callback, bool isDrawCommonWindow, const std::vector<OverWriting>& overWritings)
{
    Callback<> done = [=] { callback(target, target == SubResult::SUCCESS); };
    if (target == SubResult::EQUIPMENT_MAX)
        ReloadEquipment(done);
    else if (isDrawCommonWindow && MessageFor(target))
        Tell(target, overWritings, done);
    else
        done();
}

} // namespace game::SubResultJudge
