// The values of `Param::tutorialId` at which the title or the Main scene takes another way.
// Each stands for all up to the next.
#pragma once

namespace game::TutorialStep {

constexpr int LOGGED_IN = 20;
constexpr int AGREED = 30;
constexpr int DOWNLOAD_BEGUN = 40;
constexpr int USER_NAME = 50;
constexpr int OPENING = 60;
constexpr int OPENING_BEGUN = 70;
constexpr int MOVIE = 90;
constexpr int MOVIE_BEGUN = 100;
constexpr int SECOND_OPENING = 110;
constexpr int HOME = 115; // from here on the tutorial leads through the pages
constexpr int FINISHED = 240;

} // namespace game::TutorialStep
