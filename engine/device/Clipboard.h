// The system's clipboard, for writing. A service with a recording side, see Device.h.
#pragma once

#include <string>

namespace engine {

class Clipboard {
public:
    virtual ~Clipboard() = default;

    virtual void Write(const std::string& text) { content = text; }

    std::string content;
};

} // namespace engine
