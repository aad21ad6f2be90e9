/*
 * Fills a dialog that names one or two keys, and passes the player's answer on through `Ask`. Both
 * ways of opening set the texts, the height and the second line's visibility through `Fill`, then
 * ask, then fill the key lines.
 */
#include "game/spending/windows/UseItemWindow.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/assets/Pictures.h"

namespace game {

REGISTER(UseItemWindow)

namespace {

void ShowKey(Object& line, const UseItemWindow::Key& key)
{
    // Switched both ways, so that a line used again doesn't keep the icon of an earlier key.
    const bool hasIcon = key.kind == KindParam::Category::Item;
    line.At<Text>("Value").text = key.message;
    line.At("Icon").SetActive(hasIcon);
    if (hasIcon)
        ShowPicture(line.At<Image>("Icon"), PictureAddress::GetItemIconURL(key.masterId));
}

} // namespace

void UseItemWindow::Open(const Texts& texts, const Key& key, bool useOkButton, Callback<bool> onResult)
{
    Fill(texts, texts.underMessage.empty() ? height : heightLong, false);
    Ask(std::move(onResult), useOkButton);
    ShowKey(*key1Object, key);
}

void UseItemWindow::OpenKey2(const Texts& texts, const Key& key1, const Key& key2, Callback<bool> onResult)
{
    // Two keys take this height even when the lower message is empty.
    Fill(texts, heightLong2, true);
    Ask(std::move(onResult));
    ShowKey(*key1Object, key1);
    ShowKey(*key2Object, key2);
}

void UseItemWindow::Fill(const Texts& texts, float height, bool hasSecondKey)
{
    titleText->text = texts.title;
    upperMessageText->text = texts.upperMessage;
    underMessageText->text = texts.underMessage;
    obj->SetHeight(height);
    SetActive(key2Object, hasSecondKey);
}

} // namespace game
