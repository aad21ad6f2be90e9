/*
 * Owns the game's global state and brings it up in two stages. Init empties the model, loads the
 * five save records and then creates the managers. InitHeavy later loads the master data and the
 * file list, which takes time and can fail. Other code changes the records through Share's
 * references, and a change reaches the disk only when the matching FileSave function is called.
 * Managers are created only where they are missing, so another Init keeps those that exist.
 */
#include "game/core/state/Share.h"

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/device/Device.h"
#include "engine/graphics/Screen.h"
#include "engine/scene/Object.h"
#include "engine/scene/Template.h"
#include "engine/scene/Waits.h"
#include "game/assets/DataLoader.h"
#include "game/boot/StartUp.h"
#include "game/core/state/AppSetting.h"
#include "game/core/state/FileLoader.h"
#include "game/core/state/LogHook.h"
#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/core/state/SaveFile.h"
#include "game/core/state/SaveLogin.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/SaveSort.h"
#include "game/core/tasks/CoUtils.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/master/Common.h"
#include "game/device/AttributionController.h"
#include "game/device/NotificationManager.h"
#include "game/device/SocialSDKManager.h"
#include "game/framework/kro/Debug.h"
#include "game/net/api/Http.h"
#include "game/net/api/Network.h"
#include "game/net/master/MasterDataManager.h"
#include "game/present/AchievementNotify.h"
#include "game/sound/SoundManager.h"
#include "game/story/player/AdvPlayer.h"
#include "game/ui/global/ErrorDialog.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "game/ui/scenes/SceneWrapper.h"

namespace game {
namespace {

// True only if the manager was created by this call, so that a caller can do its first-time set-up
// exactly then.
template <class Manager>
bool AttachIfMissing(Ref<Manager>& manager, Object& host)
{
    if (manager)
        return false;
    manager = host.Add<Manager>();
    return true;
}

} // namespace

// Share's public references point into this block, so it has to live as long as Share and must not
// be replaced.
struct Share::Owned {
    LogHook logHook;
    Param param;
    SaveFile<Save> save{"Save"};
    SaveFile<SaveQuestBattle> saveQB{"SaveQB"};
    // These two hold the only key to the account and are seldom written. The others are not worth a dropped frame.
    SaveFile<SaveLogin> saveLogin{"SaveLogin", Files::Sync::Now};
    SaveFile<SaveLink> saveLink{"SaveLink", Files::Sync::Now};
    SaveFile<SaveSort> saveSort{"SaveSort"};
    FileLoader fileLoader;
};

Share& Share::Get()
{
    return BaseShare::Get<Share>();
}

// The references bind to objects inside `owned`, which must therefore be initialised first. The
// order of declaration in the class decides that, not the order of this list.
Share::Share()
    : owned(std::make_unique<Owned>()),
      param(owned->param),
      save(owned->save.record),
      saveQB(owned->saveQB.record),
      saveLogin(owned->saveLogin.record),
      saveLink(owned->saveLink.record),
      saveSort(owned->saveSort.record),
      fileLoader(owned->fileLoader)
{
}

// Defined here because deleting Owned needs its full definition, which only this file has.
Share::~Share() = default;

void Share::Init()
{
    Random::Seed(Clock::UnixMilliseconds() % 1000);
    originWidth = Service<Screen>().width;
    originHeight = Service<Screen>().height;

    AttachIfMissing(network, Host());
    AttachIfMissing(utils, Host());
    AttachIfMissing(masterDataManager, Host());
    SetRequestHeaders();
    achievementNotify = std::make_shared<AchievementNotify>();
    // When Init runs again, the model is emptied here and the records are read anew below, so
    // changes that were not saved are gone.
    param.Clear();
    Kro::DebugAll::SetLog(false);

    FileLoad();
    FileLoadQB();
    FileLoadLogin();
    FileLoadLink();
    FileLoadSort();

    // Only the game's own messages are off: exceptions must still reach the log hook.
    Log::SetEnabled(true);
    Service<AttributionController>().TryCreateObject();
    ManagersInit();
}

void Share::SetRequestHeaders()
{
    const Device& device = Service<Device>();
    // Replaces the whole set of headers, so any header added elsewhere has to be set after this.
    Kro::Http::Header() = {
        {"Content-Type", "application/octet-stream"},
        {"User-Agent", device.name + " / " + device.system},
        {"X-Device-Id", GetVendorIdentifier()},
        {"X-Platform-Type", std::to_string(SendServerClass::GetPlatform())},
    };
    Kro::Http::SetLog(false, true);
}

// The order matters: a manager may use those before it, and the save records, while it starts.
void Share::ManagersInit()
{
    AttachIfMissing(appSetting, Host());
    AttachIfMissing(social, Host());
    // The channel is made and old notices are cleared only when the manager is new; a second call
    // leaves planned notices alone.
    if (AttachIfMissing(notificationManager, Host())) {
        notificationManager->CreateChannel(Common::NOTIFICATION_CHANNEL_NAME);
        notificationManager->ClearNotificationAll();
    }
    AttachIfMissing(dataloader, Host());
    // Sits on an object of its own under the host. Inited asks this manager whether it is ready.
    if (!soundMgr) {
        soundMgr = CreateObjectFromScript("SoundManager").Add<SoundManager>();
        soundMgr->Initialize();
    }
    if (!globalUI) {
        // If the template is not found, globalUI stays empty and the next call tries again.
        if (const Object* root = CreateObjectFromTemplate("Prefab/GlobalUI/GlobalUI"))
            globalUI = root->At<GlobalUI>();
    }
    AttachIfMissing(errorDialog, Host());
    AttachIfMissing(sceneWrapper, Host());
    AttachIfMissing(sceneManagerVeyra, Host());
}

// Created at the first request rather than in ManagersInit; later calls get the same player.
Ref<advEx::AdvPlayer> Share::Adv()
{
    if (!adv)
        adv = CreateObjectFromScript("AdvPlayer").Add<advEx::AdvPlayer>();
    return adv;
}

// May be asked at any time, as it is false until the sound manager exists. It says nothing about
// InitHeavy.
bool Share::Inited() const
{
    return soundMgr && soundMgr->IsInitialize();
}

void Share::FileSave()
{
    owned->save.Save();
}

void Share::FileSaveQB()
{
    // Stamped before the write, so that the file carries the time of its own saving.
    saveQB.lastSaveTime = Clock::UnixTime();
    owned->saveQB.Save();
}

// Hands the result on, unlike FileSave, so that the caller can tell whether the key reached the
// file.
bool Share::FileSaveLogin()
{
    return owned->saveLogin.Save();
}

bool Share::FileSaveLink()
{
    return owned->saveLink.Save();
}

void Share::FileSaveSort()
{
    owned->saveSort.Save();
}

bool Share::FileLoad()
{
    return owned->save.Load();
}

bool Share::FileLoadQB()
{
    return owned->saveQB.Load();
}

bool Share::FileLoadLogin()
{
    return owned->saveLogin.Load();
}

bool Share::FileLoadLink()
{
    return owned->saveLink.Load();
}

bool Share::FileLoadSort()
{
    return owned->saveSort.Load();
}

// The outcome arrives through onResult, not as a return value.
void Share::InitHeavy(Callback<bool> onResult)
{
    Run(CoInitHeavy(std::move(onResult)));
}

Task Share::CoInitHeavy(Callback<bool> onResult)
{
    bool hasMasterData = co_await Utils::CoLoadMasterData(false);
    // The list's address is in the constants, which a first start lacks if the master data has not come.
    bool hasFileVersions = Tables().IsCreateTable<CommonConstant>() && co_await CoLoadFileVersion();
    // Set after a failure as well, so it means that the attempt is over, not that the data is
    // there. It is set before onResult, which may already rely on it.
    initHeavyFlag = true;
    onResult(hasMasterData && hasFileVersions);
}

TaskOf<bool> Share::CoLoadFileVersion()
{
    // Repeats until the list has loaded or the player gives up. The indicator is off while the
    // dialog is open and comes back on for the next attempt. Only BUTTON_2 retries; any other
    // result leads to the title and yields false, with the indicator left off.
    while (!co_await fileLoader.CoLoadVersion()) {
        network->Indicator(false);
        if (co_await CommonDialog()
                .PresetOpenTitleRetry(Common::COMMON_TITLE,
                    "サーバーとの通信が切れました\n(エラー番号:2097168)\n\nリトライしますか？", {.useTopClose = false})
                .AtPress()
            != ButtonResultID::BUTTON_2) {
            ChangeScene("Title");
            co_return false;
        }
        network->Indicator(true);
    }
    co_return true;
}

// Leaves the model and the save records as they are.
void Share::TitleReset()
{
    Debug::LogWarning("#TitleReset");
    network->Indicator(false);
}

void Share::BattleReset()
{
    network->Indicator(false);
    // Clearing sets resumeReq and resultReq to false, and the write that follows carries this to
    // the file, so the next start finds no battle to resume. The loading times are kept.
    saveQB.Clear();
    FileSaveQB();
}

const std::string& Share::GetVendorIdentifier()
{
    try {
        // Asked of the device once and then kept. A failure is kept too: "Error" is not empty, so
        // later calls return it without asking again.
        if (vendorIdentifier.empty())
            vendorIdentifier = Service<Device>().Id();
    } catch (const std::exception& exception) {
        vendorIdentifier = "Error";
        Debug::LogException(exception);
    }
    return vendorIdentifier;
}

// Null if the template does not exist, so check the result as ManagersInit does. The copy hangs
// under the host.
Object* Share::CreateObjectFromTemplate(const std::string& path)
{
    const Object* original = FindTemplate(path);
    if (!original) {
        Debug::LogError("CreateObjectFromTemplate() " + path);
        return nullptr;
    }
    Object& copy = Copy(*original, &Host());
    // Gives the copy exactly the template's name, whatever Copy has called it.
    copy.name = original->name;
    return &copy;
}

// Despite its name it adds no component; the caller does that, as Adv shows.
Object& Share::CreateObjectFromScript(std::string name)
{
    return NewObject(std::move(name), &Host());
}

} // namespace game
