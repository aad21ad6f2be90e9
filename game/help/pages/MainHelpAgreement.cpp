/*
 * Builds one button per agreement, in the order of their ids, and links each to a viewer window
 * obtained from the share manager. Dispose destroys the buttons and releases that window.
 */
#include "game/help/pages/MainHelpAgreement.h"

#include "game/data/master/CSVAccessor.h"
#include "game/data/records/app/AgreementData.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/windows/AgreementViewWindow.h"

namespace game {

REGISTER(MainHelpAgreement)

Task MainHelpAgreement::CoFill()
{
    const Ref<AgreementViewWindow> viewWindow = co_await mainManager->mainShare->CoCreate<AgreementViewWindow>();
    const auto& table = Tables().GetAgreementDataTable();
    std::vector<AgreementData> rows(table.begin(), table.end());
    std::ranges::sort(rows, {}, &AgreementData::id);
    // Both are captured by value, since the buttons outlive this task's locals.
    for (const AgreementData& row : rows)
        AddRow(*nodeBase, *contentRoot, row.title, [viewWindow, row] { viewWindow->Open(row); });
}

void MainHelpAgreement::Dispose()
{
    DestroyChildren(*contentRoot);
    mainManager->mainShare->Release<AgreementViewWindow>();
    HelpPage::Dispose();
}

} // namespace game
