// What players write: cleaning it while it is typed, showing what others wrote, and the public id.
#pragma once

#include "game/Prelude.h"

namespace engine {
class InputField;
} // namespace engine

namespace game {

// Without what the game cannot show; the second also without line ends.
std::string CleanText(std::string_view typed);
std::string CleanLine(std::string_view typed);
// For a field's own handlers: they fire no event, and leave the caret alone unless the text changes.
void Rewrite(InputField& field, std::string_view text);
void KeepLines(InputField& field, int maxLines); // as they are laid out

// What another player wrote, whatever it holds, as one line of bounded length. For a label without markup.
constexpr int LONGEST_NAME = 18;
std::string OneLine(std::string_view words, int longest = LONGEST_NAME);
// The same for a sentence of a dialog.
std::string Named(std::string_view words);

int64_t OwnPublicId();
std::string GroupedId(int64_t publicId); // "000 012 345 678"
// Puts the twelve digits on the clipboard, and says so under that title.
void CopyId(int64_t publicId, std::string title = "");

} // namespace game
