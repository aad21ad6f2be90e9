/*
 * Filters what goes into input fields, shortens what comes from other players, and formats the
 * player's public id. Fields are checked at each typed character and, for the number of lines,
 * after layout.
 */
#include "game/social/common/PlayerText.h"

#include "engine/controls/InputField.h"
#include "engine/format/Utf16.h"
#include "engine/text/Markup.h"
#include "engine/text/TextLayout.h"
#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/StringExtension.h"
#include "game/core/utils/Texts.h"
#include "game/framework/obx/DeviceInfo.h"
#include "game/ui/global/SimpleStretchWindow.h"

namespace game {

namespace {

std::string TwelveDigits(int64_t publicId)
{
    // Pads with zeros on the left: 12345678 becomes 000012345678.
    return fmt::format("{:012}", publicId);
}

} // namespace

void TakeOnlyWords(InputField& field, int longest)
{
    field.limit = longest;
    field.validate = [](const std::string&, int, char32_t typed) {
        using namespace StringExtension;
        // The filters work on strings, so the character is tested as a string of one. If nothing
        // is left, the zero character refuses it; otherwise it is taken as typed.
        return RemoveEmoji(CharRestriction(ToUtf8(std::u32string_view(&typed, 1)))).empty() ? U'\0' : typed;
    };
}

void Rewrite(InputField& field, std::string_view text)
{
    if (text != field.GetText())
        field.SetText(text, Notify::No);
}

void KeepLines(InputField& field, int maxLines)
{
    // The label must hold the current text before its lines are measured.
    field.label->text = field.GetText();
    const std::vector<TextLine>& lines = field.label->Layout().lines;
    // With maxLines 3, lines[3] is the fourth line. If it begins at 40, the length passed is 39,
    // so the break before it goes too.
    if (std::ssize(lines) > maxLines)
        Rewrite(field, StringExtension::Validate(field.GetText(), lines[maxLines].begin - 1));
}

std::string OneLine(std::string_view words, int longest)
{
    return StringExtension::RemoveNewLine(StringExtension::Validate(words, longest));
}

std::string Named(std::string_view words)
{
    return Literal(OneLine(words));
}

int64_t OwnPublicId()
{
    return Share::Get().param.userInfo.public_userId;
}

std::string GroupedId(int64_t publicId)
{
    return Utils::PutInString(TwelveDigits(publicId), " ", 3);
}

void CopyId(int64_t publicId, std::string title)
{
    Obx::ClipBoard::SetClipBoard(TwelveDigits(publicId));
    CommonDialog().PresetOpenOk(std::move(title), "IDをコピーしました");
}

} // namespace game
