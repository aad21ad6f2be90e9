// The system's clipboard. A service with a recording side, see Device.h.
#pragma once

#include <string>

namespace engine {

class Clipboard {
public:
    virtual ~Clipboard() = default;

    virtual void Write(const std::string& text) { content = text; }
    virtual std::string Read() { return content; }

    std::string content;
};

} // namespace engine
