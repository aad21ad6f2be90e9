/*
 * Reads, fills and empties the input controls of an inquiry form. The controls themselves hold the
 * input: Checked builds a fresh Inquiry from them at each call, and the change handlers write the
 * filtered text straight back into them. The date fields run from year to minute, in the same
 * order as Inquiry::date.
 */
#include "game/help/inquiry/InquiryFields.h"

#include "engine/base/Clock.h"
#include "engine/controls/Dropdown.h"
#include "engine/controls/InputField.h"
#include "engine/format/Strings.h"
#include "engine/scene/Object.h"
#include "game/core/state/StringExtension.h"
#include "game/sound/SoundManager.h"
#include "game/ui/global/SimpleStretchWindow.h"

namespace game {

REGISTER(InquiryFields)

void InquiryFields::FillDateIfEmpty()
{
    // The year alone decides. If it is filled, no field is touched; if it is empty, all five are
    // overwritten.
    if (!dateInputs.front()->GetText().empty())
        return;
    // One reading of the clock serves all five fields, so they cannot straddle a change of minute
    // or year.
    const DateTime now = Clock::Now();
    for (int index = 0; int value : {now.year, now.month, now.day, now.hour, now.minute})
        dateInputs.at(index++)->SetText(std::to_string(value));
}

void InquiryFields::Clear()
{
    // Option 0 is the one Check treats as none chosen.
    categoryButton->SetIndex(0, Notify::No);
    maillAddress->SetText("");
    inquiryMessage->SetText("");
    for (const Ref<InputField>& field : dateInputs)
        field->SetText("");
}

std::optional<Inquiry> InquiryFields::Checked() const
{
    // The place in the dropdown is the category number that gets sent, so reordering the options
    // changes what the support desk receives. The address is trimmed because its pattern allows no
    // blanks around it.
    Inquiry input{
        .categoryNo = categoryButton->Index(),
        .categoryText = categoryButton->Options().at(categoryButton->Index()),
        .mailAddress = std::string(Trim(maillAddress->GetText())),
        .message = inquiryMessage->GetText(),
    };
    for (size_t index = 0; index < input.date.size(); ++index)
        input.date[index] = dateInputs.at(index)->GetText();
    const Inquiry::ErrorStatus error = input.Check();
    if (error == Inquiry::ErrorStatus::NONE)
        return input;
    CommonDialog().PresetOpenClose("確認", Inquiry::MessageOf(error));
    return std::nullopt;
}

void InquiryFields::OnClickCategory()
{
    PlaySound("OK2");
}

void InquiryFields::OnValueChanged(int dateIndex)
{
    // 0 is the year and 4 the minute; at() throws for an index without a field.
    InputField& field = *dateInputs.at(dateIndex);
    field.SetText(StringExtension::RegexNumeral(field.GetText()));
}

void InquiryFields::OnValueInputChanged()
{
    inquiryMessage->SetText(StringExtension::CharRestriction(inquiryMessage->GetText()));
}

} // namespace game
