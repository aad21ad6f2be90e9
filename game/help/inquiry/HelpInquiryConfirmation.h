// Shows a checked inquiry once more and sends it. It closes after either result; a success also empties the form.
#pragma once

#include "game/help/inquiry/Inquiry.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class ScrollView;
class Text;
} // namespace engine

namespace game {

class InquiryFields;

class HelpInquiryConfirmation : public UIWindowBase {
public:
    struct Sender {
        int64_t userId = 0; // 0 without an account
        std::string name;
        bool showsName = false;
    };

    // Opens if the fields pass their check. `onDone` comes when the player has read the thanks.
    void Confirm(InquiryFields& form, Sender from, Callback<> onDone);

private:
    void OnClickInquiryButton();
    void OnSuccessed();
    void OnFailed();

    Ref<Text> playerIdText, playerNameText, categoryText, maillAddressText, dateText, inquiryMessageText;
    Ref<ScrollView> messageView;

    Ref<InquiryFields> fields;
    Inquiry inquiry;
    Sender sender;
    Callback<> onDone;

    DESCRIBE(HelpInquiryConfirmation, (UIWindowBase), playerIdText, playerNameText, categoryText, maillAddressText,
        dateText, inquiryMessageText, messageView, OnClickInquiryButton)
};

} // namespace game
