// A list on a dark panel that shows a vector of its owner's: "Prefab/Main/Social/RecordList". What a row shows goes
// into its "Button", and is a component that the owner draws:
//
//     list->Bind<UserBanner>(friends, [](UserBanner& banner, const UserBannerParam& user) { … }, onClick);
//     list->Refresh(0);
//
// The vector must live as long as the list, as a member of the page or window does.
#pragma once

#include "engine/graphics/View.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class ScrollView;
class Text;
} // namespace engine

namespace game {

class InfiniteContent;

class RecordList : public Component {
public:
    // A tap hands over a copy, which stays good whatever becomes of the vector.
    template <class Record>
    using OnTap = std::type_identity_t<Callback<Record>>;

    template <class View, class Record, class Draw>
    void Bind(const std::vector<Record>& records, Draw draw, OnTap<Record> onClick = {}, OnTap<Record> onPress = {})
    {
        count = [&records] { return static_cast<int>(records.size()); };
        drawRow = [&records, draw](Object& row, int index) { draw(*row.FindBelow<View>(), records[index]); };
        clickRow = [&records, onClick](int index) { onClick(Record(records.at(index))); };
        pressRow = [&records, onPress](int index) { onPress(Record(records.at(index))); };
    }

    // After the records have changed. Without a position the list stays where it is.
    void Refresh(std::optional<float> position = {});
    float GetScrollPosition() const;
    void ScrollToEnd();
    void BringIntoView(const Object& row); // all of it, with a short motion
    void SetEmptyText(std::string words);

    Ref<InfiniteContent> content;

private:
    friend class RecordRow;

    std::function<int()> count = [] { return 0; };
    Callback<Object&, int> drawRow;
    Callback<int> clickRow, pressRow;

    Ref<ScrollView> scroll;
    Ref<Text> textEmpty;

    DESCRIBE(RecordList, (Component), content, scroll, textEmpty)
};

class RecordRow : public InfiniteScrollItemBase {
public:
    void Init(int count) override;
    void UpdateItem(int count) override;

private:
    RecordList& List() const { return *Host().FindAbove<RecordList>(); }
    void OnClickNode() { List().clickRow(itemIndex); }
    void OnPressNode() { List().pressRow(itemIndex); }

    DESCRIBE(RecordRow, (InfiniteScrollItemBase), OnClickNode, OnPressNode)
};

} // namespace game
