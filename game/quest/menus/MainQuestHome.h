// The page QuestHome, from which every kind of quest is reached. It fetches the player's progress on every entry.
#pragma once

#include "game/data/records/events/EventListData.h"
#include "game/quest/menus/MainQuestEvent.h"

namespace engine {
class Text;
class TextureImage;
} // namespace engine

namespace game {

class ButtonEx;

class MainQuestHome : public QuestPage {
public:
    // In whole hours, or else in minutes.
    static std::string GetParseString(int64_t seconds);

private:
    // Pairs an image with the name of its sprite, which CoInit looks up in the top atlas.
    struct Tile {
        std::string spriteName;
        Ref<TextureImage> image;

        DESCRIBE(Tile, (), spriteName, image)
    };

    Task CoInit(PageParam param) override;
    void SetUI();
    void SetWeekLimit();
    // The button needs a child named "Closed", which is shown exactly when the button can't be
    // tapped.
    void SetOpen(ButtonEx& button, bool isOpen) const;
    // Null if the progress holds no event of that type.
    const MainQuestData::Event* FirstEvent(EventDataType type) const;
    bool IsOpenLaby() const;

    // Bypasses QuestPage's handling and goes straight to that of BasePage.
    void OnClickBack() override { BasePage::OnClickBack(); }
    void OnClickMainQuest() { Go(SubPage::QuestChapter, FadeType::Page); }
    void OnClickCharaQuest() { Go(SubPage::QuestChara); }
    // Goes straight to the quests of the last normal chapter, or to the chapter page, depending on
    // chapterState.
    void OnClickNewQuest();
    void OnClickCategory(MainQuestEvent::TypeID typeId);
    // For a single type, with the first such event; OnClickCategory opens the banner list instead.
    void OnClickEvent(EventDataType type);
    void OnClickLabyrinth();

    std::vector<Tile> tiles;
    Ref<ButtonEx> eventQuestButton, expQuestButton, goldQuestButton;
    // labyrinthClose is the cover shown while the labyrinth is shut, the reverse of
    // eventOpenObject, which is shown while there is an event.
    Ref<Object> mainQuestNewRoot, eventOpenObject, charaQuestBadgeObject, weekLimitObject, labyrinthClose;
    Ref<Text> charaQuestBadgeText, weekLimitText;

    DESCRIBE(MainQuestHome, (QuestPage), tiles, eventQuestButton, expQuestButton, goldQuestButton, mainQuestNewRoot,
        eventOpenObject, charaQuestBadgeObject, weekLimitObject, labyrinthClose, charaQuestBadgeText, weekLimitText,
        OnClickMainQuest, OnClickCharaQuest, OnClickNewQuest, OnClickCategory, OnClickEvent, OnClickLabyrinth)
};

} // namespace game
