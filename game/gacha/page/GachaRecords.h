// What the gacha page makes of the server's replies. Rows are copies, so a data update leaves none dangling.
#pragma once

#include "game/data/kinds/KindParam.h"
#include "game/data/kinds/RarityParam.h"
#include "game/data/records/shop/GachaData.h"
#include "game/model/StockInfo.h"
#include "game/net/messages/gacha/LotteryMessages.h"

#include <optional>

namespace engine {
class Texture;
}

namespace game {

using GachaParam::LotteryStatus;
using GachaParam::LotteryType;
using GachaStatus = ReceiveLotteryStatus::Status;

constexpr int CLOVER_TICKET_ID = 29, CLOVER_ID = 55, COLLABO_TICKET_ID = 94;
constexpr int NO_TICKET = -1, NOT_COUNTED = -1;

// The meaning of `GachaData::tab_id`. "Free" and "Pay" say which diamonds pay.
enum class TabID {
    None, // for tickets only
    Regular,
    Limited,
    Tab,
    StepUp,
    OnlyOneTimeFree,
    OnlyOneTimePay,
    MultipleTimesFree,
    MultipleTimesPay,
    LimitedTab,
};

// A gacha on offer, or a tab group of several, which goes by its first member's row and status.
struct GachaHeldParam {
    TabID Kind() const { return static_cast<TabID>(data.tab_id); }
    bool ShowsItsEnd() const { return Kind() > TabID::Regular && Kind() != TabID::Tab; }
    bool IsOver() const; // by the phone's clock, which may be ahead of the server's
    bool HasOnlyMultipleDraws() const { return Kind() >= TabID::StepUp && Kind() <= TabID::MultipleTimesPay; }

    GachaData data;
    GachaStatus status;
    std::vector<GachaHeldParam> listGachaData;
};

struct GachaTicketParam {
    int masterId = 0; // of the item
    bool ticketTab = false; // it is listed on the ticket page
    std::optional<GachaHeldParam> gacha; // that only this ticket draws from
    int stockNum = 0;
};

// The draw that is being prepared; afterwards, what one more would be.
struct LotteryParam {
    static LotteryParam Of(const GachaData& row, LotteryType type, LotteryStatus status, int ticketId, int remainNum);

    // A ticket that stands in for diamonds has a type of its own on the wire.
    LotteryType TypeToSend() const;
    bool IsTicketOnly() const;

    int masterId = 0;
    int ticketId = NO_TICKET;
    TabID tabId = TabID::None;
    LotteryStatus status = LotteryStatus::NONE;
    int step = 0;
    int remainNum = 0;
    LotteryType type = LotteryType::NONE;
    std::string gachaName;
};

struct GachaUnitParam {
    // The show knows R, SR and SSR; the other rarities take the nearest.
    RarityParam::Rarity ShownAs() const;

    int id = 0;
    RarityParam::Rarity rarity{};
    StockUnitInfo stockUnitInfo; // after the draw
    bool isNewComer = false;
    int autoSynthesisLimit = 0, autoSynthesisTechnic = 0, autoSynthesisMedal = 0, autoSynthesisTechnicOverflow = 0;
    float magnification = 1;
    std::shared_ptr<Texture> Character;
};

// Something that came with a draw.
struct GetItemParam {
    bool IsClover() const { return category == KindParam::Category::Item && masterId == CLOVER_ID; }

    KindParam::Category category{};
    int masterId = 0;
    int64_t uniqueId = 0;
    std::string name;
    int count = 0;
    bool isPopupWindow = false;
};

struct ReceiveLotteryExecute;

// The result of a draw.
struct LocalGacha {
    // Puts units and goods into the model, without those that the tables lack. Gold, diamonds and a duplicate's medals
    // and gems are not booked here.
    static LocalGacha Book(const ReceiveLotteryExecute& reply);

    bool HasSSR() const;

    std::vector<GachaUnitParam> unitList;
    std::vector<GetItemParam> itemList;
};

LotteryStatus GetStatus(LotteryType type, const GachaStatus& status);

} // namespace game
