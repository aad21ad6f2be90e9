/*
 * Checks a typed name, sends it with the request that fits the kind of party, and tells the caller
 * once the answer is there. Open stores the index, kind and callback that the later steps rely on.
 * An objection only opens a dialog, so the window stays and the player can correct the name.
 */
#include "game/party/edit/PartyNameEditWindow.h"

#include "engine/controls/InputField.h"
#include "engine/format/Strings.h"
#include "engine/format/Utf16.h"
#include "game/core/state/StringExtension.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/labyrinth/LabyrinthCorpsMessages.h"
#include "game/net/messages/units/PartyMessages.h"
#include "game/social/common/PlayerText.h"
#include "game/sound/SoundManager.h"
#include "game/ui/global/SimpleStretchWindow.h"

namespace game {
namespace {

// Empty if there is nothing against the name.
std::string ObjectionTo(const std::string& name)
{
    // Trimmed only for this test; the name is sent with its outer spaces.
    if (Trim(name).empty())
        return "パーティ名を入力して下さい";
    if (StringExtension::IsHTMLTag(name))
        return "そのパーティ名は使用できません";
    // Counts UTF-16 units, not characters: 15 kanji pass, but 14 and an emoji that takes a
    // surrogate pair make 16 and are refused.
    if (Utf16Length(name) > PartyNameEditWindow::PARTY_NAME_MAX)
        return fmt::format("{}文字以内で入力を\nお願いします", PartyNameEditWindow::PARTY_NAME_MAX);
    return {};
}

} // namespace

REGISTER(PartyNameEditWindow)

void PartyNameEditWindow::Open(
    int partyIdx, const std::string& before, PartyWindow::PartyType partyType, Callback<std::string> callSend)
{
    if (partyIdx < 0 || partyIdx >= Party::MAX_DECK)
        return;
    this->partyIdx = partyIdx;
    this->partyType = partyType;
    this->callSend = std::move(callSend);
    TakeOnlyWords(*inputFieldName, PARTY_NAME_MAX);
    inputFieldName->SetText(before);
    UIWindowBase::Open();
}

void PartyNameEditWindow::OnEndEdit(std::string text)
{
    // Written back into the field, because the OK button reads the name from there.
    inputFieldName->SetText(StringExtension::HalfSpaceReplaceNoBreak(text));
}

void PartyNameEditWindow::OnClickOKButton()
{
    PlaySound("OK2");
    const std::string name = inputFieldName->GetText();
    if (const std::string objection = ObjectionTo(name); !objection.empty())
        CommonDialog().PresetOpenOk(Common::COMMON_TITLE, objection, {.openSound = ""});
    else if (partyType == PartyWindow::PartyType::Labyrinth)
        Run(CoSendName<SendLabyrinthCorpsPartySetName>(name));
    else
        Run(CoSendName<SendPartyName>(name));
}

template <class Send>
Task PartyNameEditWindow::CoSendName(std::string name)
{
    Send request;
    // The server counts parties from 1, so index 0 is sent as 1.
    request.idx = partyIdx + 1;
    request.name = name;
    co_await AskServer(request);
    // Reached only if the request didn't throw; otherwise the caller hears nothing and the window
    // stays open.
    callSend(name);
    Close({}, false);
}

} // namespace game
