/*
 * Edits the title or the body of a post in one window and hands the result to a callback. Open
 * picks the field, its length limit and first text; OK and cancel both end in CloseWith.
 */
#include "game/guild/notice/GroupInput.h"

#include "engine/base/Describe.h"
#include "engine/controls/InputField.h"
#include "game/framework/obx/ObxExtensions.h"
#include "game/social/common/PlayerText.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(GroupInput)

namespace {

constexpr int MAX_TITLE_TEXT = 18;
constexpr int MAX_BODY_TEXT = 400;
constexpr int MAX_BODY_LINE_COUNT = 20;

} // namespace

void GroupInput::Open(Part part, const std::string& text, OnComplete onComplete)
{
    // Set first, since Field() chooses by it.
    currentState = part;
    inputComplete = std::move(onComplete);
    SetActive(titleObject, part == Part::Title);
    SetActive(bodyObject, part == Part::Body);
    UIWindowBase::Open([this] { Field().Focus(); });
    TakeOnlyWords(Field(), part == Part::Title ? MAX_TITLE_TEXT : MAX_BODY_TEXT);
    Field().SetText(text);
    // Sets the OK button for the opening text; an empty one starts with it off.
    OnValueChanged();
}

void GroupInput::OnValueChanged()
{
    KeepLines(Field(), MAX_BODY_LINE_COUNT);
    okButton->SetInteravtable(!ObxExtensions::IsNullOrWhiteSpace(Field().GetText()));
}

void GroupInput::OnClickOkButton()
{
    CloseWith(Field().GetText());
}

void GroupInput::CloseWith(std::optional<std::string> result)
{
    Field().Unfocus();
    // Emptied before the call, so one Open gets one answer.
    std::exchange(inputComplete, {})(std::move(result));
    Close();
}

} // namespace game
