// The options page: three buttons, each leading to a window that takes their place. The back button steps back one
// level at a time.
//
// The view on show is kept in a cookie under the name of the page's id, so that the way back through the history
// reopens it. Storing a fresh cookie, as the menu does, brings the page back to its buttons.
#pragma once

#include "game/ui/framework/BasePage.h"
#include "game/ui/page_inputs/OptionHomeInput.h"

namespace game {

class AnimatorWrapper;
class CodeEntryPage;
class CodeIssuePage;
class MainDataDownLoadWindow;
class MainSystemConfigWindow;
class TakeOverMenu;

class MainOptionWindow : public BasePage, public OptionHomeInput {
public:
    void Init(PageParam param) override { Run(CoInit(std::move(param))); }
    void Exit(PageParam param) override { Run(CoExit(std::move(param))); }

    OptionStatus Status() const { return status; }

private:
    Task CoInit(PageParam param);
    Task CoExit(PageParam param);
    void OnUpdate() override;

    void onClickSystemConfigButton() { OnChoice(OptionStatus::System); }
    void onClickDataDownloadButton() { OnChoice(OptionStatus::Download); }
    void onClickDataTakeOverButton() { OnChoice(OptionStatus::DataTakeOrCollabo); }
    void OnChoice(OptionStatus next);
    void OnClickBack() override;

    void GoTo(OptionStatus next);
    Task CoChangeView(OptionStatus next);
    Task CoLeaveView();
    Task CoEnterView(OptionStatus next);
    Task CoFillView();
    void FillTakeOverMenu();
    AnimatorWrapper& View() const;

    Ref<AnimatorWrapper> mainOptionButtons;
    // Each of these lies on a panel that slides.
    Ref<MainSystemConfigWindow> systemConfig;
    Ref<MainDataDownLoadWindow> dataDownload;
    Ref<TakeOverMenu> dataTakeOver;
    Ref<CodeEntryPage> dataTakeOverInsert;
    Ref<CodeIssuePage> dataTakeOverIssue;

    OptionStatus status = OptionStatus::Home;
    TaskHandle change;

    DESCRIBE(MainOptionWindow, (BasePage), mainOptionButtons, systemConfig, dataDownload, dataTakeOver,
        dataTakeOverInsert, dataTakeOverIssue, onClickSystemConfigButton, onClickDataDownloadButton,
        onClickDataTakeOverButton)
};

} // namespace game
