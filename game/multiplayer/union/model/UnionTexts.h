// The sentences that several screens of the union mode share.
#pragma once

namespace game::UnionBattle {

// Constant Japanese sentences for dialogs, with the line breaks set by hand; they end without a
// full stop, so two can be joined by another break, as CoCheckEntryResult does for a ban.
constexpr auto NoRoomMessage = "部屋がありません";
constexpr auto EntryStartedMessage = "すでにゲーム開始しているため\n入室できませんでした";
constexpr auto EntryLeavedMessage = "すでに解散しているため\n入室できませんでした";
constexpr auto EntryFullMessage = "満員のため\n入室できませんでした";
constexpr auto EntryNotFoundMessage = "条件に合わなかったため\n入室できませんでした";
constexpr auto EntryNoDiamondMessage = "ダイヤが足りないため\nブーストできません";
constexpr auto AutoEntryFailedMessage = "条件に合うルームが\n見つかりませんでした";
constexpr auto BanMessage = "ホストにキックされました";
constexpr auto LeaveErrorMessage = "ホストが出発したため\n退室できませんでした";
// The active form suits the host who closes the room; the passive one below suits the guests.
constexpr auto LeaveHostMessage = "ルームを解散しました";
constexpr auto LeaveHostMessage2 = "ルームが解散されました";
constexpr auto TimeOverMessage = "討伐期間が過ぎたため\n討伐トップ画面に戻ります";
constexpr auto HostBackMessage = "ボス選択画面に戻ります";
constexpr auto GuestBackMessage = "討伐トップ画面に戻ります";
constexpr auto BannedWordMessage = "使用できない言葉が含まれています";

} // namespace game::UnionBattle
