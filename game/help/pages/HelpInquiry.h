// What to read before writing to the support desk: the guide notices, a caution, and the frequent questions. Its two
// buttons lead to the inquiry form and to the opinion box.
#pragma once

#include "game/help/pages/HelpPage.h"

namespace engine {
class Text;
}

namespace game {

class HelpInquiry : public HelpPage {
public:
    static constexpr int CautionListWindowNo = 7; // the question that is shown as the caution

    void Dispose() override;

private:
    Task CoFill() override;
    Task CoListGuides();
    void ListQuestions();
    void GoTo(SubPage id);

    Ref<Object> importantInfoObj, guides, questions;
    Ref<ButtonEx> nodeBase;
    Ref<Text> textCautionTitle, textCautionDescription;
    float shortTitleSize = 0, longTitleSize = 0;

    DESCRIBE(HelpInquiry, (HelpPage), importantInfoObj, guides, questions, nodeBase, textCautionTitle,
        textCautionDescription, shortTitleSize, longTitleSize, GoTo)
};

} // namespace game
