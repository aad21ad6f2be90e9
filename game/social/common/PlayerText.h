// What players write: what a field takes of it, showing what others wrote, and the public id.
#pragma once

#include "game/Prelude.h"

namespace engine {
class InputField;
} // namespace engine

namespace game {

// Lets a field take nothing that the game cannot show, and no more than this: what is sent has then been seen.
void TakeOnlyWords(InputField& field, int longest);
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
