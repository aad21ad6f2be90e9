/*
 * Presents two labelled buttons, first for the kind and then for entering or issuing a code.
 * FillTop and Fill differ only in their texts and callbacks; both end in SetChoices, which sets up
 * the buttons and stores the actions that OnButton later runs.
 */
#include "game/account/takeover/TakeOverMenu.h"

#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(TakeOverMenu)

namespace {

constexpr char FOR_TRANSFER[] = "※別端末のプレイ情報を引き継ぐ際にはこちら！";
constexpr char FOR_LINK[] = "※PCとモバイルで連携をする際にはこちら！";

} // namespace

void TakeOverMenu::FillTop(Callback<TakeOverKind> onKind)
{
    titleText->text = "データ引き継ぎ＆データ連携";
    descText->text = "別の端末のプレイ情報を引き継ぎ、もしくは\nPCとモバイルでデータ連携を行えます";
    // Each action holds its own copy of onKind, as the parameter is gone by the time a button is
    // pressed.
    SetChoices({"データ引き継ぎ", FOR_TRANSFER, [onKind] { onKind(TakeOverKind::Transfer); }},
        {"データ連携", FOR_LINK, [onKind] { onKind(TakeOverKind::Link); }}, true);
}

void TakeOverMenu::Fill(TakeOverKind kind, Callback<> onInsert, Callback<> onIssue)
{
    titleText->text = TakeOverTexts::Of(kind).title;
    if (kind == TakeOverKind::Transfer) {
        descText->text = "別の端末のプレイ情報を引き継ぐ\nコードを入力、または発行します。";
        SetChoices({"引き継ぎコード入力", FOR_TRANSFER, onInsert},
            {"引き継ぎコード発行", "※別端末でプレイする前に引き継ぎコードを発行！", onIssue}, false);
    } else {
        descText->text = "PCとモバイルでデータ連携を行えます\nコードを入力、または発行します。";
        SetChoices({"連携コード入力", FOR_LINK, onInsert},
            {"連携コード発行", "※PCとモバイルで連携をする前に連携コードを発行！", onIssue}, false);
    }
}

// The second button exists as two objects, red for the top and plain below it. One of them is
// active at a time, and the label must go to that same one.
void TakeOverMenu::SetChoices(Choice first, Choice second, bool isTop)
{
    SetActive(button2, !isTop);
    SetActive(button2Red, isTop);
    button1->At<Text>("Label").text = first.label;
    (isTop ? button2Red : button2)->At<Text>("Label").text = second.label;
    button1CautionText->text = first.caution;
    button2CautionText->text = second.caution;
    // Index 0 belongs to the first button and 1 to the second, in whichever colour it is shown.
    actions = {first.action, second.action};
}

void TakeOverMenu::OnButton(int number)
{
    PlaySound("OK2");
    actions.at(number)();
}

} // namespace game
