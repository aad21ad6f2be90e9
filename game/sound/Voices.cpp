/*
 * Builds the sound keys of unit voice lines, plays them, and stores a randomly drawn speaker for
 * the title call.
 */
#include "game/sound/Voices.h"

#include "engine/base/Random.h"
#include "engine/format/Format.h"
#include "game/core/state/Save.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/UnitListData.h"
#include "game/sound/SoundManager.h"

namespace game::Utils {
namespace {

std::string VoiceKey(std::string_view speaker, int voiceId)
{
    return Format("Voice_Battle_{0}_{1:D4}", speaker, voiceId);
}

} // namespace

std::string GetUnitVoiceStr(int masterId, int voiceId)
{
    return VoiceKey(Tables().GetUnitListDataTable().At(masterId).identification_name, voiceId);
}

void PlayUnitVoice(int masterId, int voiceId)
{
    PlaySound(GetUnitVoiceStr(masterId, voiceId));
}

void PlayUnitVoice(int masterId, UnitVoiceType voiceType)
{
    PlayUnitVoice(masterId, engine::ToInt(voiceType));
}

void SetTitleCall()
{
    constexpr std::array CALLERS{"ale_001", "cat_001", "liz_001", "mir_001", "ter_001", "thi_001"};
    // The drawn index must stay within 0 to 5, the entries of CALLERS.
    const char* caller = CALLERS[Random::Range(0, static_cast<int>(CALLERS.size()))];
    // The key must be set before FileSave, or the file would keep the previous speaker.
    Share::Get().save.titleCallVoice.Set(VoiceKey(caller, engine::ToInt(UnitVoiceType::TITLE_CALL)));
    Share::Get().FileSave();
}

} // namespace game::Utils
