// Does ahead of time, a little in each frame, what the first drawing would otherwise have to. Where the world has one
// as a service, it hears of every asset that is taken, and no scene is let in before it is prepared; one that is held
// is prepared meanwhile.
#pragma once

namespace engine {

class Asset;
class Object;

class Preparer {
public:
    virtual ~Preparer() = default;

    // Called once a frame with the dormant root of a scene that waits. Answers whether nothing is left to do.
    virtual bool Prepare(Object& scene) = 0;
    // Called with what will probably be drawn soon.
    virtual void Expect(Asset& asset) = 0;
};

} // namespace engine
