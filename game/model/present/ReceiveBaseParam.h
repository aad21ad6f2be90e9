// A reward as the rows of the present box and of the achievements show it. Times are Unix seconds.
#pragma once

#include "game/data/kinds/KindParam.h"
#include "game/model/present/PresentData.h"

namespace game {

struct IconParam;

struct ReceiveBaseParam {
    NESTED_ENUM(
        Category, GOLD, DIAMOND, WEAPON, ACCESSORY, MATERIAL, ITEM, UNIT, SUMMON, STAMP, AUTO_ITEM, MAGIC_STONE, Max)

    static constexpr char NUM_FORMAT[] = "×{0}";
    static constexpr char RECEIVED_FORMAT[] = "受け取り日時： {0}";
    static constexpr char DAY_FORMAT[] = "あと{0}日";
    static constexpr char HOUR_FORMAT[] = "あと{0}時間";
    static constexpr char MINUTE_FORMAT[] = "あと{0}分";

    // The time until then in its largest whole unit; a deadline that has passed has 0 minutes.
    static std::string TimeLeftText(int64_t deadline);

    Category category{};
    int itemId = 0; // the master id
    int num = 0;
    int64_t receivedUnixTime = 0; // 0 while it waits
    std::string name;
    std::string description;
    std::shared_ptr<IconParam> iconParam; // null for a kind without an icon
};

struct MainPresentParam : ReceiveBaseParam {
    enum class Current { HOME, HISTORY };

    int presentId = 0; // 0 in the history
    Current current{};
    int64_t receptionUnixTime = 0; // when it was sent
    int64_t deadLineUnixTime = 0;
    bool flagInfinity = false; // it waits without a deadline
    Present::Enum::PresentFrom fromType{};
};

namespace ReceiveBaseParamExt {

// None for Max and beyond.
KindParam::Category ToCategory(ReceiveBaseParam::Category category);

} // namespace ReceiveBaseParamExt

namespace Present::Enum::PresentObjectExtension {

// Max for NONE and for an unknown kind.
ReceiveBaseParam::Category ToCategory(PresentObject::Type type);

} // namespace Present::Enum::PresentObjectExtension

} // namespace game
