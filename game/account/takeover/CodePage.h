// What the pages for entering and for issuing a code share: the explanations of their kind. Both serve the title and
// the options page. A code opens an account, so it is never logged or stored.
#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Text.h"
#include "game/ui/windows/TakeOverTexts.h"

namespace game {

class CodePage : public Component {
protected:
    void SetKind(TakeOverKind newKind);
    bool IsTransfer() const { return kind == TakeOverKind::Transfer; }
    virtual TakeOverTexts Texts() const { return TakeOverTexts::Of(kind); }

    TakeOverKind kind = TakeOverKind::Transfer;

private:
    Ref<Text> titleText, descText, cautionText1, cautionText2, codeLabelText;

    DESCRIBE(CodePage, (Component), titleText, descText, cautionText1, cautionText2, codeLabelText)
};

} // namespace game
