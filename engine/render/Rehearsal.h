// A driver makes a program of its own for each kind of look when it first draws one, which takes a software driver some
// 40 ms. So each kind is drawn once, one in a frame, while the logos show; the frame itself then covers it.
#pragma once

#include <memory>
#include <vector>

namespace engine {

class Surface;

class Rehearsal {
public:
    Rehearsal();

    void Step(); // once a frame, before it is drawn

private:
    std::vector<std::shared_ptr<Surface>> surfaces; // of each kind that makes a difference to drivers
    size_t played = 0; // pictures
};

} // namespace engine
