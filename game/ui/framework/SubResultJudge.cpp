/*
 * Turns a result code into words for the player and a yes or no for the caller. `Run` answers
 * through a callback and opens a window only for refusals with a common message; `CoJudge` is
 * awaited and tells of every refusal, falling back to a general text. In both, reaching the
 * equipment limit first fetches the equipment again, and the answer waits for that.
 */
#include "game/ui/framework/SubResultJudge.h"

#include "game/core/state/LoginData.h"
#include "game/data/master/Common.h"
#include "game/net/api/Network.h"
#include "game/net/messages/equipment/EquipmentMessages.h"
#include "game/ui/global/SimpleStretchWindow.h"

namespace game::SubResultJudge {
namespace {

// Null means that `Run` opens no window for the code, so adding a case here also changes what
// `Run` shows.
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

// Those that `Run` leaves to its caller too.
std::string AnyMessageFor(SubResult refusal)
{
    switch (refusal) {
    case SubResult::ALREADY_EXECUTED: return "すでに実行されています";
    case SubResult::NO_STAMINA: return "APが不足しています";
    case SubResult::NO_ITEM: return "アイテムが不足しています";
    case SubResult::NO_GOLD: return "ゴールドが不足しています";
    case SubResult::NO_PAY_DIAMOND: return "有償ダイヤが不足しています";
    case SubResult::EQUIPMENT_MAX: return "装備の所持枠上限に\n達しています";
    default: break;
    }
    const char* known = MessageFor(refusal);
    // A code without words of its own shows its number: 99 would appear as (エラー番号:99).
    return known ? known : fmt::format("実行できませんでした\n(エラー番号:{})", static_cast<int>(refusal));
}

OverWriting WordsFor(SubResult refusal, const std::vector<OverWriting>& overWritings)
{
    const auto found = std::ranges::find(overWritings, refusal, &OverWriting::subResult);
    const OverWriting own = found == overWritings.end() ? OverWriting() : *found;
    // Title and message fall back separately, so an entry may replace just one of them.
    return {refusal, own.title.empty() ? Common::COMMON_TITLE : own.title,
        own.message.empty() ? AnyMessageFor(refusal) : own.message};
}

SimpleStretchWindow::Answer Tell(
    const OverWriting& words, SimpleStretchWindow::Options options = SimpleStretchWindow::Defaults())
{
    return CommonDialog().PresetOpenOk(words.title, words.message, std::move(options));
}

void ReloadEquipment(Callback<> done)
{
    Api().Connect(SendEquipmentGetList(), [done](std::shared_ptr<ReceiveEquipmentGetList> reply) {
        Api().Indicator(false);
        // Without a reply the equipment stays as it is, but `done` still runs, or the caller would
        // wait for ever.
        if (reply)
            Utils::AddEquipment(reply->weaponList, reply->accessoryList);
        done();
    });
}

} // namespace

void Run(SubResult target, OnJudged callback, bool isDrawCommonWindow, const std::vector<OverWriting>& overWritings)
{
    // Captures copies, as it may be called after `Run` has returned, when the reply comes or the
    // window closes.
    Callback<> done = [=] { callback(target, target == SubResult::SUCCESS); };
    if (target == SubResult::EQUIPMENT_MAX)
        ReloadEquipment(done);
    else if (isDrawCommonWindow && MessageFor(target))
        Tell(WordsFor(target, overWritings), {.onClose = done});
    else
        done();
}

} // namespace game::SubResultJudge

namespace game {

// The list is taken by value, so that it outlives the waits.
TaskOf<bool> CoJudge(SubResult subResult, std::vector<SubResultJudge::OverWriting> overWritings)
{
    if (subResult == SubResult::SUCCESS)
        co_return true;
    Signal reloaded;
    // The false keeps `Run` from opening a window, since one opens below for every refusal. Except
    // for EQUIPMENT_MAX, `Run` calls back before it returns.
    SubResultJudge::Run(subResult, reloaded, false);
    co_await reloaded;
    co_await SubResultJudge::Tell(SubResultJudge::WordsFor(subResult, overWritings));
    co_return false;
}

} // namespace game
