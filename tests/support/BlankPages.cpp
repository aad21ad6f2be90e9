/*
 * Supplies a page class with nothing but frame, title and music, and puts it behind two page ids
 * by adding template files to the resources.
 */
#include "tests/support/BlankPages.h"

#include "engine/scene/Resources.h"
#include "game/sound/SoundManager.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/framework/BasePageStagind.h"
#include "game/ui/framework/Main.h"

namespace game {
namespace {

class BlankPage : public BasePageStagind {
public:
    void Init(PageParam param) override
    {
        InitStaging();
        mainManager->main->ShowFrame(true, true);
        mainManager->header->SetTitle("見本");
        PlaySound(mainManager->main->GetBgmMypage());
        BasePageStagind::Init(param);
    }

    DESCRIBE(BlankPage, (BasePageStagind))
};

REGISTER(BlankPage)

} // namespace

void AddBlankPages()
{
    // Both ids get the same template, so a test can move between two pages that differ only in
    // their id.
    for (const SubPage id : {BLANK_PAGE, OTHER_BLANK_PAGE})
        ReplacePage(id, R"(<BlankPage name="Blank" from="ui/Page"/>)");
}

void ReplacePage(SubPage id, std::string_view xml)
{
    // The file name comes from the id's own name, which is how the template ends up under that
    // page.
    Resources::AddFile("Prefab/Page/" + NameOf(id) + ".xml", xml);
}

} // namespace game
