/*
 * Registers the decoder for .ogg files and wraps their bytes in clips, whose Open gives each
 * caller a reader of its own over the shared bytes.
 */
#include "engine/audio/AudioClip.h"

#include "engine/audio/VorbisReader.h"
#include "engine/base/Error.h"

namespace engine {

namespace {

std::shared_ptr<Asset> Decode(const std::string&, Bytes bytes, AssetSource&)
{
    return std::make_shared<AudioClip>(std::move(bytes));
}

[[maybe_unused]] const bool registered = RegisterDecoder({".ogg", AssetKind::Sound, Decode, true});

} // namespace

// The temporary reader only supplies the format. It is given the member file, which must stay
// declared before format.
AudioClip::AudioClip(Bytes bytes)
    : file(std::make_shared<const Bytes>(std::move(bytes))), format(VorbisReader(file).format)
{
}

std::unique_ptr<SampleReader> AudioClip::Open() const
{
    if (IsDestroyed())
        Raise("The sound {} was destroyed", name);
    return std::make_unique<VorbisReader>(file);
}

} // namespace engine
