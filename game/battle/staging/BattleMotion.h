// Plays the motions of an actor's model. Without a model every request is ignored; while "death" plays, nothing else
// starts.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Animator;
}

namespace game {

class BattleMotion : public Component {
public:
    static constexpr const char* ATTACK = "attack";
    static constexpr const char* SKILL = "skill";
    static constexpr const char* IDLE = "idle";
    static constexpr const char* CRITICAL_DAMAGE = "criticalDamage";
    static constexpr const char* DAMAGE = "damage";
    static constexpr const char* WIN = "win";
    static constexpr const char* ENTRY = "entry";
    static constexpr const char* DEATH = "death";

    // Binds the animator of the model below, and reads the lengths of its motions.
    void Attach();
    void Detach();

    void Play(const std::string& name);
    void PlayCrossFade(const std::string& name);
    // Plays the motion and, shortly before its end, fades back to "idle". A later one takes its place.
    Task CoPlayCrossFadeIdle(std::string name, bool isBoss = false, float delay = 0);
    // Runs that on this component, unless it is hidden.
    void PlayCrossFadeIdle(const std::string& name, bool isBoss = false, float delay = 0);
    void Stop(); // freezes the pose until the next motion

    // Cheers again and again. With a delay of 0 or more it keeps a fixed schedule, else it draws its own.
    void PlayWin(float random_time);
    void StopWin();

    float Speed(std::string_view name) const;
    bool IsCancel() const;
    bool IsPlaying() const;

    float SPEED2 = 1; // of all motions but "entry" and "death"
    Ref<Animator> animator;
    float crossFade = 0.3f;
    // Seconds; 0 for a motion that the model lacks.
    float attackTime = 0, winTime = 0, skillTime = 0, idleTime = 0;
    float criticalDamageTime = 0, damageTime = 0, entryTime = 0, deathTime = 0;
    std::string clipName; // the last that CoPlayCrossFadeIdle started
    bool disable = false; // somebody else drives the model
    bool skillmotion = false; // a monster's own skill motion plays
    bool isSpecialBossEntry = false, isSpecialBossAttack = false; // these motions play to their very end

private:
    void Begin(const std::string& name);
    float SecondsBeforeIdle(const std::string& name) const;
    Task CoWinLoop(float delay, bool isFixed);
    void FadeOverShare(const char* name);

    int latestCountdown = 0; // an earlier one ends without going back to "idle"
    bool isCountingDown = false;
    TaskHandle winLoop;

    DESCRIBE(BattleMotion, (Component))
};

} // namespace game
