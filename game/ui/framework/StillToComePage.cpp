#include "game/ui/framework/StillToComePage.h"

#include "game/ui/framework/Main.h"
#include "game/ui/framework/UnbuiltPages.h"

namespace game {

REGISTER(StillToComePage)

void StillToComePage::Init(PageParam param)
{
    InitStaging("std_bg_01");

    const SubPage id = mainManager->main->GetCurrentPageId();
    NOT_BUILT("the page " + NameOf(id));
    title->text = TitleOfUnbuiltPage(id).value();

    BasePageStagind::Init(param);
}

} // namespace game
