/*
 * `Parse` cuts a description into a flat list of texts and links, and `Open` makes a row in the
 * scroll view from each, copying a template text or button. The rows belong to one opening: they
 * are cleared before the next filling and also on closing. `Parse` uses no window state, so it can
 * be called without a window.
 */
#include "game/ui/windows/AgreementViewWindow.h"

#include "engine/controls/ScrollView.h"
#include "engine/device/Device.h"
#include "engine/format/Regex.h"
#include "engine/format/Strings.h"
#include "engine/format/Utf16.h"
#include "engine/ui/Text.h"
#include "game/data/records/app/AgreementData.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(AgreementViewWindow)

namespace {

using StringData = AgreementViewWindow::StringData;

constexpr float BUTTON_INTERVAL = 30; // by which a button is wider than its caption
constexpr char LINE_ENDS[] = "\r\n";

std::vector<std::string> FilledPieces(std::string_view text, std::string_view separator)
{
    std::vector<std::string> pieces = Split(text, separator);
    // Separators at an end or side by side leave empty pieces, which would become blank rows.
    std::erase(pieces, "");
    return pieces;
}

void ParsePiece(std::string piece, std::vector<StringData>& elements)
{
    // Line ends go first, since the pattern matches only at the very start. A line end followed by
    // "[url](Terms)" and " apply" gives a link "Terms" and then the text " apply". A piece of
    // nothing but line ends becomes empty.
    piece.erase(0, piece.find_first_not_of(LINE_ENDS));
    if (const auto link = Regex(R"(^\[url\]\((.+)\))").Find(piece)) {
        elements.push_back({StringData::Type::Url, link->groups[1]});
        piece.erase(0, link->groups[0].size());
    }
    elements.push_back({.text = std::move(piece)});
}

} // namespace

std::vector<StringData> AgreementViewWindow::Parse(std::string_view description)
{
    std::vector<StringData> elements;
    for (const std::string& block : FilledPieces(description, "##split##")) {
        const std::vector<std::string> pieces = FilledPieces(block, "##button##");
        if (pieces.size() == 1) {
            elements.push_back({.text = block});
            continue;
        }
        for (const std::string& piece : pieces)
            ParsePiece(piece, elements);
    }
    return elements;
}

void AgreementViewWindow::Open(const AgreementData& adata)
{
    titleText->text = adata.title;
    DestroyChildren(*scroll->content);
    const std::vector<StringData> elements = Parse(adata.description);
    for (const StringData& element : elements) {
        // Comparing addresses works because the loop holds references into the list, not copies.
        const bool isLast = &element == &elements.back();
        Show(
            element.type == StringData::Type::Url ? AddButton(element.text, adata.url) : AddText(element.text, isLast));
    }
    // A scroll still gliding from the previous text would otherwise carry the new one away from
    // its start.
    scroll->StopMovement();
    scroll->SetOffset({0, 0});
    UIWindowBase::Open();
}

void AgreementViewWindow::OnClickClose()
{
    // The rows are removed in the callback, not before the window is told to close.
    Close([this] { DestroyChildren(*scroll->content); });
}

Object& AgreementViewWindow::AddText(std::string_view text, bool isLast)
{
    Text& block = Copy(*baseText, scroll->content);
    // For text that is all line ends the search gives npos, and adding 1 wraps to 0, so the row is
    // empty.
    block.text = text.substr(0, text.find_last_not_of(LINE_ENDS) + 1);
    if (isLast)
        block.text += '\n';
    return block.Host();
}

Object& AgreementViewWindow::AddButton(const std::string& caption, const std::string& url)
{
    ButtonEx& button = Copy(*baseButton, scroll->content);
    Text& label = button.At<Text>("Label");
    label.text = caption;
    // Each UTF-16 unit is counted as wide as the font size: a caption of 5 units at size 20 gives
    // 5 * 20 + 30 = 130. Narrow letters leave some room over.
    button.Host().SetWidth(label.Size() * static_cast<float>(Utf16Length(caption)) + BUTTON_INTERVAL);
    // The address is captured by value, as the tap comes long after the caller's string may have
    // gone.
    button.onClick.Add([url] {
        PlaySound("OK2");
        Service<Device>().OpenUrl(url);
    });
    return button.Host();
}

} // namespace game
