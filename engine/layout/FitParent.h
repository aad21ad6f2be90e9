// Scales its object, keeping its shape, until that fills the height or the width of its parent:
//
//     <Object name="Stage" pivot="0.5 0" bottom="0" w="360" h="266"><FitParent/> … </Object>
//
// So what is drawn for a phone uses the room that a taller screen has.
#pragma once

#include "engine/scene/Component.h"

namespace engine {

class FitParent final : public Component {
    void OnLateUpdate() override;

    DESCRIBE(FitParent, (Component))
};

} // namespace engine
