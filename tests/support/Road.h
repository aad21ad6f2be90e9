// The stretches of the way from the launch into the game, for walks and for tests of the title.
#pragma once

#include "game/data/kinds/SubPage.h"
#include "tests/support/Walk.h"

namespace game {

class Road : public Walk {
public:
    // Gives the device the account of a player who has finished the tutorial and the first download.
    // Call it before the title is set up.
    void Register();
    void RegisterGrownPlayer(); // with every mode open and plenty to spend

    // Each returns when the scene has come; the title also waits until it takes taps.
    bool AwaitScene(std::string_view name, std::optional<double> seconds = {});
    void AwaitTitle();

    // The button for a new player, or else the screen.
    void TapStart();
    // From the launch to the home page of a registered player, past whatever pops up there.
    void StartAndGoHome();
    // On the home page: closes what pops up until nothing more does.
    void PassPopUps();
    // Returns when that page stands in the Main scene and nothing moves.
    bool AwaitPage(SubPage id, std::optional<double> seconds = {});
    // Waits for the dialog or window with these words, keeps a picture of it if `shot` names one, and answers.
    void Answer(std::string_view words, std::string_view button, const std::string& shot = "");
    // The same with the close button at the dialog's corner.
    void Dismiss(std::string_view words, const std::string& shot = "");
    // Taps a control of that name or with a text that reads so, if a finger could press it now.
    bool TapIfThere(std::string_view button);
    // Says yes to the first download, and returns when its scene has come.
    void AcceptDownload(const std::string& shot = "");
};

} // namespace game
