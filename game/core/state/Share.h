// The global state: the game model, the five save records and the managers. `Share::Get()` makes and starts it on first
// use; it then lasts as long as the world, and so do references to its records.
//
// Nothing is saved by itself: whoever changes a record writes it. A file that cannot be loaded is put aside and
// replaced by the defaults. Main thread only. Nearly every file includes this one, so it only names its members' types.
#pragma once

#include "game/framework/kro/BaseShare.h"

namespace game {

class AchievementNotify;
class AppSetting;
class CoUtils;
class DataLoader;
class ErrorDialog;
class FileLoader;
class GlobalUI;
class MasterDataManager;
class Network;
class NotificationManager;
class Param;
class SceneManagerVeyra;
class SceneWrapper;
class SocialSDKManager;
class SoundManager;
struct Save;
struct SaveLink;
struct SaveLogin;
struct SaveQuestBattle;
struct SaveSort;

namespace advEx {
class AdvPlayer;
}

class Share : public Kro::Private::BaseShare {
    struct Owned;
    std::unique_ptr<Owned> owned;

public:
    static Share& Get();
    ~Share() override;

    Param& param;
    Save& save;
    SaveQuestBattle& saveQB;
    SaveLogin& saveLogin;
    SaveLink& saveLink;
    SaveSort& saveSort;
    FileLoader& fileLoader;
    std::shared_ptr<AchievementNotify> achievementNotify;

    Ref<Network> network;
    Ref<CoUtils> utils; // also the host of tasks that outlive a screen
    Ref<MasterDataManager> masterDataManager;
    Ref<AppSetting> appSetting;
    Ref<SocialSDKManager> social;
    Ref<NotificationManager> notificationManager;
    Ref<DataLoader> dataloader;
    Ref<SoundManager> soundMgr;
    Ref<GlobalUI> globalUI;
    Ref<ErrorDialog> errorDialog;
    Ref<SceneWrapper> sceneWrapper;
    Ref<SceneManagerVeyra> sceneManagerVeyra;
    Ref<advEx::AdvPlayer> Adv(); // made on first use

    int originWidth = 0, originHeight = 0; // the screen's pixels at start-up
    bool sendPushIdOnce = false; // the push token has been sent in this run

    // A failed write leaves the old file whole. Those that hold keys tell whether they are on the disk.
    void FileSave();
    void FileSaveQB(); // stamps lastSaveTime
    bool FileSaveLogin();
    bool FileSaveLink();
    void FileSaveSort();

    // False if neither the file could be loaded nor the defaults written.
    bool FileLoad();
    bool FileLoadQB();
    bool FileLoadLogin();
    bool FileLoadLink();
    bool FileLoadSort();

    // Loads the master data and then the file cache's version list, and tells whether both came.
    void InitHeavy(Callback<bool> onResult);
    bool IsEndInitHeavy() const { return initHeavyFlag; } // has ended, well or not
    bool Inited() const;

    // Attaches the managers that are missing.
    void ManagersInit();
    void TitleReset();
    void BattleReset();
    const std::string& GetVendorIdentifier(); // "Error" if the device won't tell

    // Children of the global object, which survive with it. A template that fails is logged and gives nothing.
    Object* CreateObjectFromTemplate(const std::string& path);
    Object& CreateObjectFromScript(std::string name);

private:
    friend class BaseShare;

    Share();
    void Init() override;
    void SetRequestHeaders();
    Task CoInitHeavy(Callback<bool> onResult);
    TaskOf<bool> CoLoadFileVersion();

    bool initHeavyFlag = false;
    std::string vendorIdentifier;
    Ref<advEx::AdvPlayer> adv;
};

} // namespace game
