/*
 * Fills one chat row and lets the layout decide its height. Arrange does what affects the height,
 * so ChatLog can measure with a hidden spare row; SetParam runs it again and adds the tap handler
 * and the face or stamp. Rows are reused, so Arrange switches its parts on or off on each call and
 * leaves nothing of the last message.
 */
#include "game/guild/chat/MainGroupChatNode.h"

#include "engine/base/Clock.h"
#include "engine/layout/Layout.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/state/StringExtension.h"
#include "game/party/windows/PartySlot.h"
#include "game/social/common/PlayerPictures.h"
#include "game/social/common/PlayerText.h"
#include "game/social/stamps/Stamp.h"
#include "game/ui/framework/MainManager.h"

namespace game {

REGISTER(MainGroupChatNode)

namespace {

constexpr int LONGEST_TEXT = 400;
// Nine line ends make ten lines, the limit that MainGroupChat sets for typing.
constexpr int MOST_LINE_ENDS = 9;

std::string Bounded(std::string_view message)
{
    std::string text = StringExtension::Validate(message, LONGEST_TEXT);
    int lineEnds = 0;
    for (char& letter : text) {
        // The tenth line end and later ones become spaces, so the words after them are kept. A
        // '\r' becomes a space without being counted: "a\r\nb" uses up one line end, not two.
        if (letter == '\r' || (letter == '\n' && ++lineEnds > MOST_LINE_ENDS))
            letter = ' ';
    }
    return text;
}

} // namespace

float MainGroupChatNode::Arrange(const ChatParam& message)
{
    const bool isSystem = message.userId == ChatParam::SYSTEM_USER, isStamp = message.message.empty();
    const DateTime& date = message.date;
    SetActive(dateTimeObject, message.dateFlag);
    SetActive(systemChatObj, isSystem);
    SetActive(chatObject, !isSystem);
    SetActive(textFlameObj, !isStamp);
    SetActive(stampImage, isStamp);

    dateTimeText->text = fmt::format("{}/{}/{}", date.year, date.month, date.day);
    chatTimeText->text = fmt::format("{}:{:02}", date.hour, date.minute);
    chatNameText->text = OneLine(message.name);
    systemText->text = isSystem ? Bounded(message.message) : "";
    messageText->text = isSystem ? "" : Bounded(message.message);
    // Rounded up, so that a text 120.3 wide gets 121 and does not wrap for want of a fraction.
    messageText->At<LayoutItem>().width = std::ceil(messageText->WidthWithin(maxTextWidth));
    // Laid out at once, because the height is read on the next line.
    LayOutNow(Host());
    return Host().Height();
}

void MainGroupChatNode::SetParam(MainManager& manager, const ChatParam& message, Callback<const ChatParam&> onTap)
{
    // The row keeps its own copy to hand to the tap handler.
    chatParam = message;
    onClick = std::move(onTap);
    Arrange(message);
    // A system line has neither face nor stamp.
    if (message.userId == ChatParam::SYSTEM_USER)
        return;
    ShowFace(*icon, manager, message.iconId);
    if (message.message.empty())
        Stamp(message.stampId).ShowOn(*stampImage);
}

void MainGroupChatNode::OnClick_Node()
{
    onClick(chatParam);
}

} // namespace game
