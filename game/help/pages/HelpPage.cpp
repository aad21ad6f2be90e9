/*
 * Fills a help page first and only then lets it enter: Init starts a task that waits for the
 * subclass's CoFill and afterwards passes the kept parameter to the base class's Init.
 */
#include "game/help/pages/HelpPage.h"

#include "engine/ui/Text.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

void HelpPage::Init(PageParam param)
{
    InitStaging();
    Run(CoInit(std::move(param)));
}

Task HelpPage::CoInit(PageParam param)
{
    co_await CoFill();
    BasePageStagind::Init(param);
}

void HelpPage::OnClickBack()
{
    PlaySound("WindowClose");
    Main& main = *mainManager->main;
    // A player who came from elsewhere has no help home to step back to, so it is opened directly.
    if (main.GetBeforeHistory() == SubPage::HelpHome)
        main.SetPageBefore();
    else
        main.SetPage(SubPage::HelpHome, {}, FadeType::None, Main::HistoryType::None);
}

ButtonEx& HelpPage::AddRow(const ButtonEx& original, Object& parent, const std::string& label, Callback<> onClick)
{
    ButtonEx& row = Copy(original, &parent);
    row.At<Text>("Label").text = label;
    row.onClick.Add(std::move(onClick));
    Show(row.Host());
    return row;
}

} // namespace game
