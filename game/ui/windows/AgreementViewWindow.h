// Shows one of the legal and guide texts. In a text, "##split##" separates blocks and "##button##" the pieces of a
// block; a piece that begins with "[url](caption)" gets a button that opens the text's address.
#pragma once

#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class ScrollView;
class Text;
} // namespace engine

namespace game {

struct AgreementData;

class AgreementViewWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("AgreementViewWindow");

    struct StringData {
        enum class Type { None, Url };

        Type type = Type::None;
        std::string text; // of a button, its caption

        bool operator==(const StringData&) const = default;
    };

    static std::vector<StringData> Parse(std::string_view description);

    void Open(const AgreementData& adata);

    void OnClickClose() override;

private:
    Object& AddText(std::string_view text, bool isLast);
    Object& AddButton(const std::string& caption, const std::string& url);

    Ref<Text> titleText, baseText;
    Ref<ButtonEx> baseButton;
    Ref<ScrollView> scroll;

    DESCRIBE(AgreementViewWindow, (UIWindowBase), titleText, baseText, baseButton, scroll)
};

} // namespace game
