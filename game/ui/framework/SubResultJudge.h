// The shared decision about a reply's sub-result: success passes, the well-known refusals are shown to the player, and
// after a refusal for full storage the list of equipment is fetched anew.
#pragma once

#include "engine/scene/Task.h"
#include "game/Prelude.h"
#include "game/data/kinds/SubResult.h"

namespace game::SubResultJudge {

constexpr const char* MESSAGE_SYSTEM_MAX = "上限に達しています";
constexpr const char* MESSAGE_NO_DIAMOND = "ダイヤが不足しています";
constexpr const char* MESSAGE_NO_OPEN = "現在開催されていません";
constexpr const char* MESSAGE_MATERIAL_MAX = "素材の所持枠上限に\n達しています";
constexpr const char* MESSAGE_BANNED_WORD = "使用できない言葉が含まれています";
constexpr const char* MESSAGE_LABYRINTH_EQUIP = "古代迷宮で装備中のものが\n含まれています";

// Other words for one refusal. An empty text keeps the usual one.
struct OverWriting {
    SubResult subResult{};
    std::string title, message;
};

// The code, and whether it is a success.
using OnJudged = Callback<SubResult, bool>;

// Calls back once: at once, when the dialog is closed, or when the equipment has come.
void Run(SubResult target, OnJudged callback, bool isDrawCommonWindow = true,
    const std::vector<OverWriting>& overWritings = {});

} // namespace game::SubResultJudge

namespace game {

// Tells whether the code is a success. Any other has been put into words for the player when this ends, also one that
// the game has never heard of. A screen first deals with the codes that mean something to it.
TaskOf<bool> CoJudge(SubResult subResult, std::vector<SubResultJudge::OverWriting> overWritings = {});

} // namespace game

namespace game::Utils {

inline constexpr auto& CheckSubResult = SubResultJudge::Run;

} // namespace game::Utils
