// The scene "Title": where the player starts the game, and where every failure leads back to. It is the first to ask
// for the global state. A new player starts with a button, a registered one with a tap anywhere.
//
// Title.cpp is the screen, TitleStartUp.cpp the way from the tap into the game, and TitleResume.cpp what becomes of
// play that was left unfinished. A start that fails leaves the player here, free to try again.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class AgreementWindow;
class AnimatorWrapper;
class DataClearWindow;
class DataDownLoadWindow;
class TitleDataTakeOverWindow;
class TitleHelpInquiryForm;

class Title : public Component {
public:
    // The device has neither an account nor one on its way by a transfer.
    static bool IsNewGame();

private:
    // The screen.
    void OnCreate() override;
    void OnStart() override { Run(CoInit()); }
    Task CoInit();
    void CreateWindows();
    void ShowPlayer();
    Task CoReveal();
    Task CoAnim();
    void SkipAnim();
    void ShowUi(float fromShare);
    void ShowPrompt(bool show);
    void LoadTitleCall();
    void PlayTitleCall() const;

    void OnClickNewGameButton();
    void OnClickScreenButton();
    void OnClickDataTakeOverButton();
    void OnClickRestoreButton();
    void OnClickHelpInquiryFormButton();
    void OnClickOfficialSiteButton();

    // The start. A step that answers false ends it.
    void StartGame();
    bool IsStarting() const { return start.IsRunning() || isLeaving; }
    Task CoGameStart();
    Task CoStartSteps();
    TaskOf<bool> CoCheckMaintenance();
    TaskOf<bool> CoCheckInfomation();
    TaskOf<bool> CoLoadData();
    Task CoDataInitWait();
    TaskOf<bool> CoEnterAccount();
    Task CoCheckAppUpdate();
    TaskOf<bool> CoAgreeToTerms();
    Task CoFirstDownload();

    // Unfinished play, and the change of scene.
    struct UnfinishedRun;
    Task CoEnterGame();
    TaskOf<bool> CoSettleQuest();
    TaskOf<bool> CoSettleRaid();
    TaskOf<bool> CoSettleLabyrinth();
    TaskOf<bool> CoSettle(UnfinishedRun run, Task endOnServer);
    Task CoEndQuest();
    Task CoEndRaid(int64_t raidBossUniqueId);
    Task CoEndLabyrinth(int iconId);
    void Leave(std::string sceneName, bool isViewTips);

    Ref<Text> appVersionText, userIdText;
    Ref<Object> nonUser, registUser, uiObj, spray, sunLight, windowRoot;
    Ref<AnimatorWrapper> uiAnim, logoAnim, tapAnim;
    Ref<Image> screenImage; // covers the screen until all is set up

    Ref<AgreementWindow> agreementWindow; // made when it is first needed
    Ref<TitleDataTakeOverWindow> dataTakeOverWindow;
    Ref<DataClearWindow> dataClearWindow;
    Ref<DataDownLoadWindow> dataDownLoadWindow;
    Ref<TitleHelpInquiryForm> helpInquiryForm;

    TaskHandle anim, start;
    bool isNewPlayer = false; // as the screen was set up; an account made since then changes nothing on it
    bool isLeaving = false; // another scene has been asked for
    std::string titleCallVoice;

    DESCRIBE(Title, (Component), appVersionText, userIdText, nonUser, registUser, uiObj, spray, sunLight, windowRoot,
        uiAnim, logoAnim, tapAnim, screenImage, OnClickNewGameButton, OnClickScreenButton, OnClickDataTakeOverButton,
        OnClickRestoreButton, OnClickHelpInquiryFormButton, OnClickOfficialSiteButton)
};

} // namespace game
