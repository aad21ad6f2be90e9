// What a player has entered into an inquiry form, and the rules it must meet before it is sent.
#pragma once

#include "game/Prelude.h"

namespace game {

struct Inquiry {
    enum class ErrorStatus { NONE, CATEGORY, MAILADDRESS, MESSAGE, DATE };

    static constexpr int ReleaseYear = 2017; // nothing can have gone wrong before
    static constexpr int MESSAGE_MAX = 1000;

    static bool IsMailAddress(std::string_view text);
    static std::string MessageOf(ErrorStatus error);

    // The first rule that is broken: address, category, message, date.
    ErrorStatus Check() const;

    std::string DateAsTyped() const;
    std::string DateToShow() const; // padded with zeros

    int categoryNo = 0; // 0 is none chosen
    std::string categoryText, mailAddress, message;
    std::array<std::string, 5> date; // year, month, day, hour and minute, as typed
};

} // namespace game
