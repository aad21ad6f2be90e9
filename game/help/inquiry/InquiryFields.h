// The fields of an inquiry, for the title's form and for the help section's: "Prefab/Main/Help/InquiryFields".
#pragma once

#include "engine/scene/Component.h"
#include "game/help/inquiry/Inquiry.h"

namespace engine {
class Dropdown;
class InputField;
} // namespace engine

namespace game {

class InquiryFields : public Component {
public:
    void FillDateIfEmpty(); // with the present time
    void Clear();
    // What was entered; nothing if it breaks a rule, which the player is then told.
    std::optional<Inquiry> Checked() const;

private:
    void OnClickCategory();
    void OnValueChanged(int dateIndex);
    void OnValueInputChanged();

    Ref<Dropdown> categoryButton;
    Ref<InputField> maillAddress, inquiryMessage;
    std::vector<Ref<InputField>> dateInputs; // from the year to the minute

    DESCRIBE(InquiryFields, (Component), categoryButton, maillAddress, inquiryMessage, dateInputs, OnClickCategory,
        OnValueChanged, OnValueInputChanged)
};

} // namespace game
