// The boxes of a union battle's members, and what the others do to this player's battle: their cheers heal the party,
// and their stamps show. The members' records are those of `MainToGame::unionParam`; slot 0 is the host.
#pragma once

#include "game/battle/hud/HudPart.h"
#include "game/net/messages/coop/CoopUpdateMessages.h"

namespace engine {
class Image;
class Material;
class Sprite;
class Text;
} // namespace engine

namespace game {

class GaugeGeneral;
struct ReceiveCoopStart;

class BattleUnionInfo : public Component {
public:
    static constexpr int NO_CRYSTAL = -1, SPENT = 6, UNKNOWN_ELEMENT = 7;

    void Enter(const std::string& name, bool isSelf);
    void SetHpGauge(const UserUnion& member); // grey for one who is out
    void SetSummonCrystal(const UserUnion& member);
    void SetIcon(); // for two seconds

    Ref<Text> userName;

private:
    void OnUpdate() override;

    Ref<GaugeGeneral> hpGauge;
    Ref<Object> body, retireImage, iconImage, selfMark;
    std::vector<Ref<Image>> crystalImage;
    std::vector<std::shared_ptr<Sprite>> crystalSprite; // by element, then the spent one
    std::shared_ptr<Material> grayscale;
    float iconTime = 0;

    DESCRIBE(BattleUnionInfo, (Component), userName, hpGauge, body, retireImage, iconImage, selfMark, crystalImage,
        crystalSprite, grayscale)
};

class UnionMembers : public HudPart {
public:
    static constexpr int SLOTS = 4;
    static bool IsSlot(int slot) { return slot >= 0 && slot < SLOTS; }
    static int SelfIndex();
    static int GetCrystalIndex(int summonId);

    void Enter(const ReceiveCoopStart& reply);
    void Update(const SharedList<ReceiveCoopUpdate::OtherUserInfo>& others);
    void SetSummonCrystals();
    Task OtherUserStamp();

    std::string NameOf(int slot) const;
    bool IsAnotherFighting() const;

private:
    void SetOtherUser(const ReceiveCoopUpdate::OtherUserInfo& told);
    void SetMyuser();
    void CheckOtherUser();

    std::vector<Ref<BattleUnionInfo>> unionInfoArray;
    std::array<int, SLOTS> tmpCheerArray{}; // the cheers that have healed

    DESCRIBE(UnionMembers, (HudPart), unionInfoArray)
};

} // namespace game
