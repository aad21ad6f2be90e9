// Music, effects and voices by their keys in the sound table. A key of another kind, or of none, does nothing.
#include "game/core/state/Share.h"
#include "game/sound/SoundManager.h"
#include "game/story/player/script/Command.h"

namespace game::adv {
namespace {

SoundManager& Sounds()
{
    return *Share::Get().soundMgr;
}

class Bgm final : public Command {
public:
    NESTED_ENUM(SubType, Play, Stop, MAX)

    using Command::Command;

    void Do(ObjectManager&) override
    {
        if (Is(SubType::Play))
            PlaySound(sndKey);
        else if (Is(SubType::Stop))
            Sounds().Stop(sndKey);
    }

    void Teminate(ObjectManager&) override
    {
        if (Is(SubType::Stop))
            Sounds().UnloadBgm();
    }

private:
    bool Is(SubType type) const { return sub == type && Sounds().CheckBgm(sndKey); }

    const SubType sub = ParseEnum<SubType>(SubName()).value();
    const std::string& sndKey = row[Arg1];
};

// It sounds until the next line of text is left.
class Se final : public Command {
public:
    using Command::Command;

    void Do(ObjectManager&) override
    {
        if (Sounds().CheckSe(sndKey) || Sounds().IsVoiceExists(sndKey))
            PlaySound(sndKey);
    }

private:
    const std::string& sndKey = row[Arg1];
};

const CommandClass<Bgm> bgm("Bgm");
const CommandClass<Se> se("Se");

} // namespace
} // namespace game::adv
