// The form by which a player who is logged in writes to the support desk. Leaving the page empties it.
#pragma once

#include "game/ui/framework/BasePageStagind.h"

namespace engine {
class Text;
}

namespace game {

class HelpInquiryConfirmation;
class InquiryFields;

class HelpInquiryForm : public BasePageStagind {
public:
    void Init(PageParam param) override;
    void Exit(PageParam param) override;

private:
    void OnClickBack() override;
    void OnClick_Confirmation();

    Ref<Text> playerIdText, playerNameText;
    Ref<InquiryFields> fields;
    Ref<HelpInquiryConfirmation> helpConfirmation;

    DESCRIBE(HelpInquiryForm, (BasePageStagind), playerIdText, playerNameText, fields, helpConfirmation,
        OnClick_Confirmation)
};

} // namespace game
