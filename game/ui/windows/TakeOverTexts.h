// The two ways of getting an account onto another device, and what the player reads about each.
#pragma once

#include "game/Prelude.h"

namespace game {

enum class TakeOverKind {
    Transfer, // the account leaves the old device
    Link, // both devices play it, though not at once
};

// As the title has them. The options page words a few differently.
struct TakeOverTexts {
    static TakeOverTexts Of(TakeOverKind kind);

    std::string title, description, caution1, caution2, codeLabel;
    std::string executeLabel, successTitle, success, failureTitle, wrongCode;
    std::string idCopied, mailTitle, bodyCaution;
};

// Twelve digits, as a user id is shown, copied and mailed.
std::string UserIdText(int64_t userId);

} // namespace game
