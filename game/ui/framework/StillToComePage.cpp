#include "game/ui/framework/StillToComePage.h"

#include "game/ui/frame/MypageHeader.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/PageTable.h"

namespace game {

REGISTER(StillToComePage)

void StillToComePage::Init(PageParam param)
{
    InitStaging("std_bg_01");

    const SubPage id = mainManager->main->GetCurrentPageId();
    NOT_BUILT("the page " + NameOf(id));
    // The page table has dressed the frame for the real page, which may do without title, header or footer.
    mainManager->main->ShowFrame(true, true);
    if (const MainConst* row = FindPageRow(id); !row || row->pageTitle.empty())
        mainManager->header->SetTitle("準備中");

    BasePageStagind::Init(param);
}

} // namespace game
