/*
 * Looks up a unit's line for a murmur and types it into a bubble, which closes by itself. Say
 * starts CoSay as a task and Hush cuts it off, so a new murmur replaces the one still being
 * written.
 */
#include "game/units/PartnerSpeech.h"

#include "engine/animation/Tween.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/core/tasks/CoUtils.h"

namespace game {

REGISTER(PartnerSpeech)

void PartnerSpeech::Say(int unitId, UnitVoiceType murmur)
{
    Hush();
    const auto own = std::ranges::find(murmurs, unitId, &Murmurs::unit);
    // MURMUR_A gives index 0. A type before it wraps round to a huge number and fails the size
    // test below.
    const size_t index = ToInt(murmur) - ToInt(UnitVoiceType::MURMUR_A);
    if (own != murmurs.end() && index < own->lines.size())
        saying = Run(CoSay(own->lines[index]));
}

void PartnerSpeech::Hush()
{
    saying.Stop();
    Hide(bubble);
}

Task PartnerSpeech::CoSay(std::string line)
{
    words->text = std::move(line);
    words->visibleLength = 0;
    Show(bubble);
    bubble->Play("Open");

    // At 30 letters a second, 60 letters take 2 seconds to write.
    const float length = words->Length();
    const auto write = [this](float letters) { words->visibleLength = static_cast<int>(letters); };
    co_await Tweens::Number(words->Host(), 0, length, write, {.seconds = length / lettersPerSecond});
    co_await Seconds(restSeconds);
    co_await CoUtils::CoPlay(bubble, "Close");
}

} // namespace game
