/*
 * Turns the time since enabling into a frame index and writes that frame to the image or to the
 * material.
 */
#include "game/ui/effects/TexAnime.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "engine/ui/TextureImage.h"

namespace game {

REGISTER(TexAnime)

void TexAnime::OnEnable()
{
    curTime = 0;
    if (!originalMat)
        originalMat = image->material;
    ShowFrame();
}

void TexAnime::OnUpdate()
{
    curTime += Clock::Delta();
    if (curTime >= totalTime && isLoop) {
        curTime = std::fmod(curTime, totalTime);
    } else if (curTime >= totalTime) {
        // Reset before ShowFrame runs below, so the first frame is left in place, not the last.
        curTime = 0;
        Hide(Host());
    }
    ShowFrame();
}

void TexAnime::ShowFrame()
{
    if (tex.empty())
        return;
    const float share = totalTime > 0 ? curTime / totalTime : 0;
    // With 4 frames, a share of 0.6 gives 2.4 and so index 2; the limit keeps a share of 1 inside
    // the list.
    const size_t index = std::min(static_cast<size_t>(share * tex.size()), tex.size() - 1);
    if (isOriginalChange && originalMat)
        originalMat->texture = tex[index];
    else
        image->texture = tex[index];
}

} // namespace game
