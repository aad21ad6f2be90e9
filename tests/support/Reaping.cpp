/*
 * Taps on through the live result until its "ObjOK" is shown, and gathers the texts seen on the
 * way.
 */
#include "tests/support/Reaping.h"

#include "engine/ui/Text.h"
#include "game/result/ResultBase.h"

namespace game {
namespace {

constexpr int MOST_TAPS = 3000;

ResultBase* ShownResult()
{
    for (ResultBase* result : World::Get().All<ResultBase>()) {
        if (result->IsLive())
            return result;
    }
    return nullptr;
}

} // namespace

std::string TapThroughResult(Stage& stage)
{
    std::string seen, last;
    // Without a result in time the answer is an empty text.
    if (!stage.StepUntil(ShownResult))
        return seen;
    const Ref<ResultBase> result = ShownResult();
    for (int taps = 0; taps < MOST_TAPS; ++taps) {
        // Added just when the screen has changed since the last look, so a page that stays for 50
        // taps is told once.
        if (const std::string now = stage.TextsOnShow(); now != std::exchange(last, now))
            seen += now;
        if (result->At("ObjOK").IsShown())
            return seen;
        const Text* ok = stage.FindText("OK");
        // An "OK" within reach goes first; otherwise the tap falls on the sheet's title.
        stage.Tap(ok && stage.CanTap(ok->Host()) ? ok->Host() : result->At("Sheet/Title"));
    }
    ADD_FAILURE() << "The result doesn't end. On show: " << last;
    return seen;
}

} // namespace game
