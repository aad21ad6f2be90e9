// The objects of the reveal's stage that code dresses, found by their names. tools/pack/stagecraft/tent.py writes it.
#pragma once

#include "engine/scene/Object.h"
#include "game/gacha/page/GachaRecords.h"

namespace game {

struct ImageInfoParam;

class EffectGachaDataReference {
public:
    using Word = std::array<std::shared_ptr<Texture>, 4>; // a picture for each letter

    void Bind(Object& body);

    // The rest concerns the node of this unit's reveal, and leaves the unit before it as it stands.
    void SetUnit(const GachaUnitParam& unit, const ImageInfoParam* placement);
    void SetWord(const Word* letters, int sheetRow); // none hides it

    // Flashes, lights and rings, which would flicker while time is hurried.
    void SetActiveParticles(bool flag);

private:
    Ref<Object> body, node;
    std::vector<Ref<Object>> particles;
};

} // namespace game
