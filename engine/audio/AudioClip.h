// A sound from an ".ogg" file. It stays compressed in memory; whatever plays it decodes it as it goes.
#pragma once

#include "engine/audio/SampleReader.h"
#include "engine/base/Bytes.h"
#include "engine/scene/Asset.h"

namespace engine {

class AudioClip : public Asset {
public:
    static constexpr AssetKind KIND = AssetKind::Sound;

    // Raises when the bytes are no sound.
    explicit AudioClip(Bytes file);

    const SoundFormat& Format() const { return format; }
    float Length() const { return float(format.Seconds()); }
    std::unique_ptr<SampleReader> Open() const;

    // Frees the sound though others still hold the clip. Sources that play it fall silent.
    void Destroy() override { file.reset(); }
    bool IsDestroyed() const { return !file; }

private:
    std::shared_ptr<const Bytes> file;
    SoundFormat format;
};

} // namespace engine
