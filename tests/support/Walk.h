// The fixture of the walks, which play the real client through its screens, from its first scene, against a local
// server of their own. `./run --walk first-window` plays the case FirstWindow of any fixture whose name ends in Walk.
// It is always the same afternoon (`startTime`), until a walk calls `server.AdvanceClock`: the device goes by that too.
//
// Every walk is checked for two things. Never locked: it fails when for 90 s nothing can be tapped, outside battles,
// movies and downloads. The books agree: if it ends in the Main scene, the model is what a fresh login would give.
//
// TANDEM_SETTINGS in the environment names another settings file; what in it points to the local server is sent to
// the walk's own. TANDEM_SCREEN=1125x2436 plays on a screen of that size. TANDEM_FRAMES tells what the frames cost
// (FrameCosts.h).
#pragma once

#include "engine/ui/Text.h"
#include "server/Server.h"
#include "tests/support/FrameCosts.h"
#include "tests/support/Game.h"

#include <optional>

namespace game {

class Walk : public BareGame {
    const std::unique_ptr<FrameCosts> costs = FrameCosts::IfAskedFor(); // outlives the server, to see what that takes

public:
    Walk();
    ~Walk() override;

    // Lets the game run until a text contains these words and nothing moves. Raises if none does, telling what shows.
    Text& AwaitText(std::string_view words, std::optional<double> seconds = {});

    // Draws the screen, and keeps the picture under a running number if TANDEM_SHOTS names a folder.
    void Shot(const std::string& name);

    void ExpectTheBooksAgree(); // also on the way

    static std::string Whereabouts(); // the page, or else the scene

    server::Server server;
    // Entries of the books (Books.h) that a screen leaves behind on purpose. Say why where you name one.
    std::vector<std::string> staleInTheBooks;

protected:
    void Start() override;
    void TearDown() override;
    void AfterFrame() override;
    // For a player who answers at once: the watch looks only now and then, and would take a row of errors for a lock.
    void NoteAWayOn() { framesLocked = 0; }

private:
    bool IsPlayerFreeOrEntertained() const;

    int framesLocked = 0; // since the last look or tap that showed a way on
    int shotCount = 0;
};

} // namespace game
