// A draw: the units, the bonuses that come with them, and the state of the gachas afterwards.
#pragma once

#include "game/data/kinds/KindParam.h"
#include "game/net/messages/base/Message.h"
#include "game/net/messages/gacha/LotteryMessages.h"

namespace game {

struct ReceiveLotteryExecute : ReceiveServerClass {
    struct Unit {
        std::shared_ptr<StockUnitInfo> unitInfo = std::make_shared<StockUnitInfo>(); // after this draw
        bool isNew = false; // or else a duplicate, which gave the following
        int autoSynthesisLimit = 0;
        int autoSynthesisTechnic = 0;
        int autoSynthesisMedal = 0;
        int autoSynthesisTechnicOverflow = 0; // limit-break orbs for technic that did not fit
        float magnification = 0; // of the technic gained
    };

    struct Bonus {
        KindParam::Category category{};
        int addNum = 0; // 0 for a weapon or an accessory, which is one piece
        bool isPopupWindow = false;
    };

    struct Weapon : Bonus {
        StockWeaponInfo stockWeapon;
    };

    struct Accessory : Bonus {
        StockAccessoryInfo stockAccessory;
    };

    struct Material : Bonus {
        StockMaterialInfo stockMaterial;
    };

    struct Item : Bonus {
        StockItemInfo stockItem;
    };

    struct Gold : Bonus {
        int stockGoldNum = 0;
    };

    struct Diamond : Bonus {
        int stockDiamondNum = 0;
    };

    SharedList<Unit> unitList; // in the order of the reveal
    SharedList<Weapon> weaponList;
    SharedList<Accessory> accessoryList;
    SharedList<Material> materialList;
    SharedList<Item> itemList;
    Gold goldParsm; // of no category if there was none
    Diamond diamondParsm;
    std::string popUpTitle;

    // Null if it alone was unreadable, which must not cost the player the units: ask for the status again then.
    std::shared_ptr<ReceiveLotteryStatus> status;

    void Read(const PackValue& body);
    void Log() const;
};

struct SendLotteryExecute : Trade<ConnectID::LOTTERY_EXECUTE, ReceiveLotteryExecute> {
    int id = 0;
    GachaParam::LotteryType type_Id{};

    DESCRIBE(SendLotteryExecute, (), id, type_Id)
};

} // namespace game
