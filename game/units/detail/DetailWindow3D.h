// The battle's figure of a unit or summon, as a detail window shows it. It stands among the window's own graphics.
#pragma once

#include "engine/scene/Component.h"
#include "game/assets/ImageInfo3dManager.h"
#include "game/sound/Voices.h"

namespace engine {
class Animator;
}

namespace game {

class DetailWindow3D : public Component {
public:
    struct Model {
        int masterId = 0; // 0 for none
        int modelId = 0;
        bool isSummon = false;
        bool isTrained = false; // the training page has placements of its own
    };
    // A motion that a tap may play, and the lines that may go with it.
    struct ValueList {
        std::string nameAnim;
        std::vector<UnitVoiceType> listVoice;

        DESCRIBE(ValueList, (), nameAnim, listVoice)
    };

    // Keeps the figure, as it was turned, if it is there or on its way.
    void LoadModel(const Model& model, const ImageInfo3dManager& placements, Callback<> onFailed);
    void PlayRandomMotion();
    // Faces the player again; a unit also rejoices.
    void Cheer(bool isSummon);
    // Takes the figure away; one that arrives later is dropped.
    void Stop();

private:
    void Place(const ImageInfo3dManager::ObjectData& placement);
    void TakeModel(const Model& model, const Object& original);
    Task CoReturnToIdle();
    Task CoRejoice();

    int modelMasterId = 0;
    Ref<Animator> anim;
    TaskHandle loading, returnToIdle;

    Ref<Object> rootModel, rootControll; // the first takes the placement, the second is turned by the finger
    std::vector<ValueList> listMotion;
    float timeCrossFade = 0.1f;

    DESCRIBE(DetailWindow3D, (Component), rootModel, rootControll, listMotion, timeCrossFade)
};

} // namespace game
