// Asks whether to use an item as a key, or two, and answers inside the press. It spends nothing.
#pragma once

#include "game/data/kinds/KindParam.h"
#include "game/spending/windows/ConfirmWindow.h"
#include "game/ui/framework/SharedObject.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class UseItemWindow : public ConfirmWindow {
public:
    static constexpr SharedObject SHARED = SharedAs("UseItemWindow");

    struct Key {
        int masterId = 0;
        std::string message; // beside its icon
        KindParam::Category kind = KindParam::Category::Item; // any other has no icon
    };

    struct Texts {
        std::string title, upperMessage, underMessage;
    };

    void Open(const Texts& texts, const Key& key, bool useOkButton, Callback<bool> onResult);
    void OpenKey2(const Texts& texts, const Key& key1, const Key& key2, Callback<bool> onResult);

private:
    void Fill(const Texts& texts, float height, bool hasSecondKey);

    Ref<Text> titleText, upperMessageText, underMessageText;
    Ref<Object> key1Object, key2Object;
    float height = 0, heightLong = 0, heightLong2 = 0; // plain, with a lower message, with two keys

    DESCRIBE(UseItemWindow, (ConfirmWindow), titleText, upperMessageText, underMessageText, key1Object, key2Object,
        height, heightLong, heightLong2)
};

} // namespace game
