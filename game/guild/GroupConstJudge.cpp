/*
 * Turns a guild result code into a dialog and a yes or no for the caller. Run looks up the usual
 * text, lets the caller's own wording replace it, and reports through a callback; CoJudgeGroup
 * wraps Run for coroutines.
 */
#include "game/guild/GroupConstJudge.h"

#include "game/data/master/Common.h"
#include "game/ui/global/SimpleStretchWindow.h"

namespace game {

namespace {

// Empty for a code that has no dialog.
std::string BaseMessage(GroupConst code)
{
    using enum GroupConst;
    switch (code) {
    case SELF_REQUEST_MAX:
    case SELF_GUILD_MAX: return "いっぱいです";
    case TARGET_REQUEST_MAX:
    case TARGET_GUILD_MAX: return "いっぱいでした";
    case SELF_REQUESTED: return "申請済みです";
    case TARGET_REQUESTED: return "相手が既に申請済みです";
    case ALREADY_ACCEPTED: return "既に承認されています";
    case ALREADY_REJECTED: return "既に拒否されています";
    case ALREADY_JOINED: return "既にグループに加入済みです";
    case ALREADY_KICKED: return "既にグループからは\n除名されています";
    case DISBANDED: return "このグループは既に解散しています";
    case NOT_ALLOWED: return "権限がありません";
    case CREATE_GUILD_MAX: return "マスター登録数がいっぱいです";
    case SAME_NAME_EXISTS: return "このグループ名は\n既に使用されています";
    case CREATE_BOARD_MAX: return "これ以上掲示板を\n作成できません";
    case BANNED_WORD: return "使用できない言葉が含まれています";
    case BLACKLIST_MAX: return "ブラックリストの登録数が\nいっぱいです";
    default: return "";
    }
}

} // namespace

void GroupConstJudge::Run(
    GroupConst target, Callback<GroupConst, bool> callback, bool isDrawCommonWindow, const OverWritings& overWritings)
{
    const std::string usual = BaseMessage(target);
    // SUCCESS has no text, so it leaves here with true. Every other code that comes this way gets
    // false, and an overwriting for a code without a usual text is not looked at.
    if (usual.empty() || !isDrawCommonWindow) {
        callback(target, target == GroupConst::SUCCESS);
        return;
    }

    const auto found = std::ranges::find(overWritings, target, &OverWriting::constValue);
    // Without a match the default entry has two empty texts, so title and message each fall back
    // on their own.
    const OverWriting own = found != overWritings.end() ? *found : OverWriting();
    // The dialog closes after Run has returned, so the callback and the code are captured by
    // value.
    CommonDialog().PresetOpenOk(own.title.empty() ? Common::COMMON_TITLE : own.title,
        own.message.empty() ? usual : own.message, {.onClosed = [=](ButtonResultID) { callback(target, false); }});
}

TaskOf<bool> CoJudgeGroup(GroupConst target, GroupConstJudge::OverWritings overWritings)
{
    Signal<bool> judged;
    GroupConstJudge::Run(target, [judged](GroupConst, bool isSuccess) { judged(isSuccess); }, true, overWritings);
    // Run may have called back already, as it does for SUCCESS, so a result that has come is taken
    // directly and only an open dialog is awaited.
    co_return judged.HasCome() ? judged.Result() : co_await judged;
}

} // namespace game
