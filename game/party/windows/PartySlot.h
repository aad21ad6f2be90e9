// One place of a party on the screen: the icon of its unit or summon, borrowed from the pool, or a blank.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class CharaIcon;
class MainPoolManager;
struct SummonIconParam;
struct UnitIconParam;

class PartySlot : public Component {
public:
    // A record of master id 0 shows the blank.
    void Draw(MainPoolManager& pool, const UnitIconParam& unit);
    void Draw(MainPoolManager& pool, const SummonIconParam& summon);
    void DrawBlank();

    int MasterId() const { return masterId; } // 0 while blank
    CharaIcon* Icon() const; // null while blank

protected:
    void OnDestroy() override;

    Ref<Object> iconRoot;

private:
    CharaIcon* Prepare(MainPoolManager& from, int shownId);

    Ref<Object> blank;
    bool showsLevel = true; // above a unit

    Ref<MainPoolManager> pool;
    Ref<CharaIcon> icon;
    int masterId = 0;

    DESCRIBE(PartySlot, (Component), iconRoot, blank, showsLevel)
};

} // namespace game
