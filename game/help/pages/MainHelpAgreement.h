// The list of the terms and rights notices. Each opens in the viewer.
#pragma once

#include "game/help/pages/HelpPage.h"

namespace game {

class MainHelpAgreement : public HelpPage {
public:
    void Dispose() override;

private:
    Task CoFill() override;

    Ref<Object> contentRoot;
    Ref<ButtonEx> nodeBase;

    DESCRIBE(MainHelpAgreement, (HelpPage), contentRoot, nodeBase)
};

} // namespace game
