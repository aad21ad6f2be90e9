// The main save record: settings, and the few things the device remembers by itself. Whoever changes it writes it, with
// Share::FileSave. Names, types and order of the fields are the file's format, the unused ones too, and nothing in it
// may vary in size.
#pragma once

#include "game/Prelude.h"
#include "game/framework/kro/StringByte.h"

namespace game {

struct Config {
    bool sound = true;
    bool skillAuto = false;
    bool speedUp = false;
    bool isLowQuality = false;
    bool isSkillCutin = true;
    float bgmVolume = 1; // volumes run from 0 to 1
    float seVolume = 1;
    float voiceVolume = 1;
    bool isAPFullNotice = true;
    bool isExpeditionEnd = true;

    void Clear() { *this = {}; }
    DESCRIBE(Config, (), sound, skillAuto, speedUp, isLowQuality, isSkillCutin, bgmVolume, seVolume, voiceVolume,
        isAPFullNotice, isExpeditionEnd)
};

struct Save {
    // Settings that came later live in reserveInt, so that old files stay readable.
    enum class ReserveIntIndex {
        First = 0,
        EpFullNotification = 1,
        CoopSoundNotification = 2,
        CoopVibrateNotification = 3,
        SupportSummonFilter = 4,
        MypageSlideMenu = 10,
        IsEventHardButton = 11,
        DiamondsBeforeContinue = 12, // while one is being paid for; 0 for none
        OnceMobageLinkPrompt = 80,
        DebugBundlePath = 98,
        End = 99,
    };

    Config config;
    std::array<int, 100> reserveInt{};
    std::array<uint8_t, 256> reserveByte{};
    std::array<int, 23> sortContent{}; // SaveSort has taken over from these two
    std::array<int, 23> sortOrder{};
    bool isClearedQuest = false; // the quest started last had been cleared before
    int openChapter = 0;
    int openChapterHard = 0;
    bool isHardButton = false;
    int questItemId = 0;
    bool assetBundleBatchDownload = false; // the first bulk download is complete
    int assetBundleVersion = 0;
    Kro::StringByte titleCallVoice{64};
    std::array<int, 4> recentUseStamp{}; // newest first; see MyStamp
    int64_t appRevision = 0;
    int64_t appUpdateRevision = 0;
    int lastSelectPartyCurrentId = 0; // see Party::Current
    int mypageStandCharaIndex = 0; // the slot whose unit stands on the home page
    int enemyElement = 6; // for choosing a support summon; 6 is no element
    int debugServer = 0;

    void Clear();
    // An index without a name reads -1 and cannot be set.
    int GetReserveInt(ReserveIntIndex index) const;
    void SetReserveInt(ReserveIntIndex index, int value);

    DESCRIBE(Save, (), config, reserveInt, reserveByte, sortContent, sortOrder, isClearedQuest, openChapter,
        openChapterHard, isHardButton, questItemId, assetBundleBatchDownload, assetBundleVersion, titleCallVoice,
        recentUseStamp, appRevision, appUpdateRevision, lastSelectPartyCurrentId, mypageStandCharaIndex, enemyElement,
        debugServer)
};

} // namespace game
