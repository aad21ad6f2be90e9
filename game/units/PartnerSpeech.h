// Shows what a unit murmurs, in a bubble that writes itself out and goes after a while. The words are the template's;
// a unit that has none there shows no bubble.
#pragma once

#include "engine/scene/Component.h"
#include "game/sound/Voices.h"

namespace engine {
class Text;
}

namespace game {

class AnimatorWrapper;

class PartnerSpeech : public Component {
public:
    struct Murmurs {
        int unit = 0;
        std::vector<std::string> lines; // from MURMUR_A on

        DESCRIBE(Murmurs, (), unit, lines)
    };

    void Say(int unitId, UnitVoiceType murmur);
    void Hush();

    std::vector<Murmurs> murmurs;

private:
    void OnDisable() override { Hush(); }
    Task CoSay(std::string line);

    Ref<AnimatorWrapper> bubble;
    Ref<Text> words;
    float lettersPerSecond = 30, restSeconds = 3;
    TaskHandle saying;

    DESCRIBE(PartnerSpeech, (Component), murmurs, bubble, words, lettersPerSecond, restSeconds)
};

} // namespace game
