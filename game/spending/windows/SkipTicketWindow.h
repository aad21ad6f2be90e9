// Lets the player choose how many runs of a quest to skip, each for a ticket and the quest's AP. It answers when it has
// closed, and spends nothing.
#pragma once

#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class Text;
class TextureImage;
} // namespace engine

namespace game {

class SelectNumberUI;

class SkipTicketWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("SkipTicketWindow");
    static constexpr int TICKET_ID = 74;
    static constexpr int MAX_TICKET = 10;

    struct Offer {
        int baseCostAp = 0; // of one run
        std::optional<int> mustCount; // a lower limit than MAX_TICKET, such as the runs left today
        bool saveCount = true; // the next opening begins with the count chosen now
        int hasDueDataTicketCount = 0; // tickets with a due date
    };

    struct Result {
        enum class Code { Close, UseTicket, LessAp, Shop };

        Code code = Code::Close;
        int ticketCount = 0; // with UseTicket and LessAp
    };

    void Open(const Offer& offer, Callback<Result> onResult);
    void OnClickClose() override { Answer({}); }

private:
    void SetCount(int count);
    void OnClickOkButton();
    void Answer(Result result);

    Ref<TextureImage> skipTicketImage, dueDataSkipTicketImage;
    Ref<Text> hasTicketText, hasDueDataTicketText, maxText, costApText, okButtonLabel;
    Ref<Object> emptyText;
    Ref<SelectNumberUI> counter;
    Ref<ButtonEx> okButton;
    std::string okLabel, shopLabel;

    Offer offer;
    Callback<Result> onResult;
    int costAp = 0;
    bool leadsToShop = false;

    DESCRIBE(SkipTicketWindow, (UIWindowBase), skipTicketImage, dueDataSkipTicketImage, hasTicketText,
        hasDueDataTicketText, maxText, costApText, okButtonLabel, emptyText, counter, okButton, okLabel, shopLabel,
        SetCount, OnClickOkButton)
};

} // namespace game
