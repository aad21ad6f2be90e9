// The season's bonus gauge: small at the top of the map, and large in the pop-up that a tap there opens.
#pragma once

#include "game/ui/framework/UIWindowBase.h"

namespace game {

class MainLabyrinthMapFlagment : public UIWindowBase {
public:
    void Open();

private:
    std::vector<Ref<Object>> gaugeLayouts;

    DESCRIBE(MainLabyrinthMapFlagment, (UIWindowBase), gaugeLayouts)
};

class MainLabyrinthMapHeader : public Component {
public:
    void DrawGauge();

private:
    void OnClickHeaderButton() { flagment->Open(); }

    std::vector<Ref<Object>> gaugeLayouts; // red, blue and green, each with a bar "Fill" and a "MyNumber"
    Ref<MainLabyrinthMapFlagment> flagment;

    DESCRIBE(MainLabyrinthMapHeader, (Component), gaugeLayouts, flagment, OnClickHeaderButton)
};

} // namespace game
