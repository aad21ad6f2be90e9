// The game's named constants. Those with brackets are tuned in the master data and read anew each time; they need the
// tables to be loaded, and answer 0 when their row is missing.
#pragma once

#include "engine/base/Enum.h"
#include "game/data/kinds/RarityParam.h"

#include <array>
#include <string>

namespace game::Common {

int GetCommonConstant(const std::string& key);

int CONTINUE_DIAMOND_COST();
int STAMINA_DIAMOND_COST();
int EQUIPMENT_DIAMOND_COST();
int EQUIPMENT_EXPAND_SIZE();
int MAX_STOCK_EQUIP_ITEM();
int MIN_STOCK_EQUIP_ITEM();
int EXCHANGE_STARLIGHT_GRANT_TECHNIC();
int LATEST_BUNDLE_VERSION();
int RAID_BOSS_REBORN_SEC();
int UPDATE_BUTTON_COOL_TIME();
int UNLOCK_KEY_COUNT();
int MAX_UNLOCK_KEY_COUNT();

// The item that a duplicate of this rarity turns into; -1, with a line in the log, outside R to SSR.
int GetMasterId_IconLimitBreak(RarityParam::Rarity rarity);

// Opens the game's page in the platform's store.
void OpenStore();

ENUM(Month, None, Jan, Feb, Mar, Apr, May, Jun, Jul, Aug, Sep, Oct, Nov, Dec)

// Each of these player ranks opens a slot for lending a summon.
inline constexpr std::array LEND_RELEACE_RANK{0, 20, 40, 60, 80, 100};
// The units that a PurelyOnly restriction admits.
inline constexpr std::array PURELY_IDS{296, 297, 298, 299, 300, 301, 302, 303, 304, 305, 306, 307, 308, 309, 310, 311};

// Screen and start-up
inline constexpr int SCREEN_WIDTH = 640;
inline constexpr int SCREEN_HEIGHT = 1136;
inline constexpr float TIME_SPLASH = 1.5f;
inline constexpr float TIME_SCALE_1 = 1.0f;

// Parties, decks and battle counts
inline constexpr int MAX_DECK = 20;
inline constexpr int MAX_LABYRINTH_DECK = 9;
inline constexpr int MAX_PARTY = 6;
inline constexpr int MAX_MONSTER = 3;
inline constexpr int MAX_SUMMON = 1;
inline constexpr int MAX_SUMMON_NEW = 2;
inline constexpr int MAX_DROP = 22;
inline constexpr int MAX_UNION_USER = 4;
inline constexpr int MAX_TANDEMDAMAGE_OBJ = 5;
inline constexpr int MAX_SAME_SKILL = 10;
inline constexpr int LOSE_BATTLE_QUEST_ID = 121;
inline constexpr int SPECIAL_MODEL_ID = 80000;
inline constexpr int SUMMON_MODEL_ID = 90000;

// Buffs, ailments and cool-downs
inline constexpr int MAX_BUFF_OVERLAP = 100;
inline constexpr int MAX_DEBUFF_OVERLAP = 99;
inline constexpr int MAX_STATUS_BUFF = 36;
inline constexpr int MAX_STATUS_BUFF_HISTORY = 9;
inline constexpr int MAX_STATUS_AILMENT = 6;
inline constexpr int COOLTIME_POISON = 10;
inline constexpr int COOLTIME_HEAL = 10;
inline constexpr int COOLTIME_HATE = 45;
inline constexpr float COOLTIME_SKILL = 1.5f;

// Battle defaults
inline constexpr int DEFAULT_CRITICAL_PERCENT = 5;
inline constexpr int DEFAULT_EVASION_PERCENT = 0;
inline constexpr int DEFAULT_DEFENSE = 100;
inline constexpr int DEFAULT_PHYSICAL_RESIST = 100;
inline constexpr int DEFAULT_MAGIC_RESIST = 100;
inline constexpr float UNIT_MAX_SKILL_GAUGE = 100.0f;
inline constexpr int HATE_NORMAL_ATTACK = 5;
inline constexpr int MAX_HATE_HISTORY = 20;
inline constexpr float FOURWAY = 1.5f;
inline constexpr float FOURWAY_WEAK = 0.5f;
inline constexpr int MAX_MONSTER_SKILL_LENGTH = 10;
inline constexpr int MAX_MONSTER_BERSERK_LENGTH = 3;
inline constexpr int MAX_MONSTER_BB_STATUS = 4;
inline constexpr int SKILL_LEVEL_SECOND = 81;

// Tandem gauge
inline constexpr int BURST_NORMAL_ATTACK = 5;
inline constexpr int BURST_SKILL = 20;
inline constexpr int BURST_DAMAGE = 5;
inline constexpr int BURST_MONSTER_DIE = 20;
inline constexpr int BURST_UNIT_DIE = 50;
inline constexpr float MAX_BURST_GAUGE = 1.0f;

// Growth
inline constexpr int MAX_USER_RANK = 999;
inline constexpr int MAX_AP = 999;
inline constexpr int MAX_LIMIT = 4;
inline constexpr int LIMIT_ADD_LEVEL = 10;
inline constexpr int MAX_TECHNIC = 99;
inline constexpr int MAX_UNIT_LEVEL = 120;
inline constexpr int MAX_SUMMON_AROUSAL = 99;
inline constexpr float SYNTHESIS_UNIT_EXP_PERCENT = 0.4f;
inline constexpr int SYNTHESIS_MAT_MAX = 20;
inline constexpr int EQUIP_BUILDER_MAT_MAX = 8;
inline constexpr int WEAPON_STRVAL_MAX = 20;

// AP and stocks
inline constexpr int AP_COOLTIME_SEC = 180;
inline constexpr int AP_STOCK_MAX = 1000;
inline constexpr int MAX_STOCK_MATERIAL = 300;
inline constexpr int MAX_STOCK_ITEM = 300;
inline constexpr int MAX_STOCK_GOLD = 999999999;
inline constexpr int MAX_STOCK_DIAMOND = 999999;
inline constexpr int MAX_STACK_MATERIAL = 9999999;
inline constexpr int MAX_STACK_ITEM = 9999999;
inline constexpr int MAX_STACK_ITEM_ICON = 9999;

// Items
inline constexpr int SKIP_TICKET_ITEM_ID = 74;
inline constexpr int DUE_DATA_SKIP_TICKET_ITEM_ID = 74;
inline constexpr int ITEM_MASTER_ID_LIMITBREAK_R = 7;
inline constexpr int ITEM_MASTER_ID_LIMITBREAK_SR = 8;
inline constexpr int ITEM_MASTER_ID_LIMITBREAK_SSR = 9;
inline constexpr int ITEM_MASTER_ID_MEDAL_UNIT = 13;

// Friends
inline constexpr int FRIEND_REQUEST_LIMIT = 30;
inline constexpr int FRIEND_APPROVAL_PENDING_LIMIT = 30;

// Notifications
inline constexpr int NOTIFICATION_AP_ID = 1;
inline constexpr int NOTIFICATION_EXPEDITION_ID = 2;
inline constexpr int NOTIFICATION_EP_ID = 3;

// Layout, sound and movies
inline constexpr float LAYOUT_GROUP_SPACE = -45.0f;
inline constexpr float SCROLLBAR_POS_X = 305.0f;
inline constexpr float STOCKOBJ_POS_X = 224.4f;
inline constexpr float STOCKOBJ_POS_Y = -337.0f;
inline constexpr float PARTY_EDIT_ANIM_SPEED = 2.0f;
inline constexpr float VOLUME_MOVIE_OPENING = 0.7f;
inline constexpr float VOLUME_MOVIE_TUTORIAL = 1.0f;
inline constexpr float BGM_VOLUME_MAX = 0.4f;

// Texts
inline constexpr const char* COMMON_TITLE = "確認";
inline constexpr const char* COMMON_ERROR_TITLE = "エラー";
inline constexpr const char* ERROR_NATIVE_NETWORK_MESSAGE = "通信処理に失敗しました\n(エラー番号:{0})";
inline constexpr const char* NOTIFICATION_CHANNEL_NAME = "全ての通知";
inline constexpr const char* INQUIRY_SEND_CS_ID = "3";

// Sounds of the common buttons
inline constexpr const char* SE_OK = "OK2";
inline constexpr const char* SE_CANCEL = "WindowClose";
inline constexpr const char* SE_OPEN = "WindowOpen";
inline constexpr const char* SE_CLOSE = "WindowClose";
inline constexpr const char* SE_TAB = "Swipe";

// Animation states of windows and layers
inline constexpr const char* ANIM_WINDOW_OPEN = "Window@Open";
inline constexpr const char* ANIM_WINDOW_CLOSE = "Window@Close";
inline constexpr const char* ANIM_WINDOW_HIDE = "Window@Hide";
inline constexpr const char* ANIM_LAYER_IN_LEFT = "Layer@InLeft";
inline constexpr const char* ANIM_LAYER_IN_RIGHT = "Layer@InRight";
inline constexpr const char* ANIM_LAYER_OUT_LEFT = "Layer@OutLeft";
inline constexpr const char* ANIM_LAYER_OUT_RIGHT = "Layer@OutRight";
inline constexpr const char* ANIM_LAYER_HIDE = "Layer@Hide";
inline constexpr const char* ANIM_LAYER_SHOW = "Layer@Show";

} // namespace game::Common
