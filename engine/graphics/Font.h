// A font file of the content, for a text that the system's typefaces don't suit. A damaged one raises, with its name.
#pragma once

#include "engine/scene/Asset.h"
#include "engine/text/Typeface.h"

namespace engine {

class Font : public Asset {
public:
    static constexpr AssetKind KIND = AssetKind::Font;

    Font(const std::string& fileName, Bytes file) : typeface(fileName, std::move(file)) {}

    Typeface typeface;
};

} // namespace engine
