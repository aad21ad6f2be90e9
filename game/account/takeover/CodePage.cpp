/*
 * Stores the kind and fills five labels from one set of texts, which a subclass can replace
 * through Texts().
 */
#include "game/account/takeover/CodePage.h"

namespace game {

REGISTER(CodePage)

void CodePage::SetKind(TakeOverKind newKind)
{
    // Set before Texts() is called, which reads it.
    kind = newKind;
    const TakeOverTexts texts = Texts();
    titleText->text = texts.title;
    descText->text = texts.description;
    cautionText1->text = texts.caution1;
    cautionText2->text = texts.caution2;
    codeLabelText->text = texts.codeLabel;
}

} // namespace game
