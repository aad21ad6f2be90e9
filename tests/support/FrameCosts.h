// What the frames of a walk cost the main thread, drawn as in a window, and the memory that the game takes. With
// TANDEM_FRAMES=33 in the environment a walk tells at its end where a frame took more than so many milliseconds, and
// what was in memory at each return to the home page:
//
//     TANDEM_SCREEN=160x284 TANDEM_FRAMES=33 ./run --walk journey
//
// On a small screen a software driver has little to fill.
// The time is the processor's, which other programs hardly change. It includes what the walk itself does in a frame.
// The memory includes the local server's, which is told apart at the end.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

namespace game {

class FrameCosts {
public:
    // Comes before any thread starts, to give them the one heap of the real program.
    static std::unique_ptr<FrameCosts> IfAskedFor();
    ~FrameCosts(); // tells

    void DrawFrame(const std::string& place);
    void Skip(); // what has been done since the last frame
    void LetTheServerGo(); // after the game's world, and the last thing before this object

private:
    explicit FrameCosts(double limit) : limit(limit) {}

    struct Place {
        int frames = 0, dear = 0;
        double dearest = 0;
    };

    const double limit;
    double last = 0, heapWithServer = 0;
    std::string lastPlace;
    std::map<std::string, Place> places;
    std::vector<std::string> dearFrames, homecomings;
};

} // namespace game
