// Does ahead of time, a little in each frame, what a scene's first frames would otherwise have to. Where the world has
// one as a service, no scene is let in before it is prepared; one that is held is prepared meanwhile.
#pragma once

namespace engine {

class Object;

class ScenePreparer {
public:
    virtual ~ScenePreparer() = default;

    // Called once a frame with the dormant root of a scene that waits. Answers whether nothing is left to do.
    virtual bool Prepare(Object& scene) = 0;
};

} // namespace engine
