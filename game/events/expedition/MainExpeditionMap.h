// The map of the places that an expedition can go to. Places beyond its markers or the server's list are left out.
#pragma once

#include "engine/graphics/Sprite.h"
#include "engine/scene/Object.h"
#include "game/Prelude.h"
#include "game/assets/PictureAddress.h"
#include "game/data/records/events/ExpeditionStageData.h"
#include "game/net/messages/quest/ExploreMessages.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class ButtonEx;

// A place, and how far the player has got with it.
struct MainExpeditionParam {
    enum Status { OPEN, LOCKED, NEW };
    static constexpr int ACHIEVEMENT_RATE_MAX = 100;
    static constexpr int ELSREACTOR = 7, PRAYERTOWER = 8;

    int Hours() const { return master.time_required / 60; }
    bool NeedsPermit() const { return master.stage_id == ELSREACTOR || master.stage_id == PRAYERTOWER; }
    bool IsExplored() const { return achievementRate >= ACHIEVEMENT_RATE_MAX; }

    ExpeditionStageData master;
    int achievementRate = 0;
    int status = OPEN;
    int remainingNum = 0; // of early finishes
};

PictureAddress StagePictureOf(int stageId);

class MainExpeditionStageObject : public Component {
public:
    void Init(const MainExpeditionParam& place, Callback<> onClick);

private:
    void OnClick() { onClick(); }

    Ref<ButtonEx> button;
    Ref<Image> picture;
    Ref<Text> titleText, achievementText, timeRequiredText;
    Ref<Object> nextObj, newObj, stageInfoObj, questionObj, achievementNum100Obj;
    std::vector<std::shared_ptr<Sprite>> buttonSprite; // by stage, from 1
    Color colorLocked;
    Callback<> onClick;

    DESCRIBE(MainExpeditionStageObject, (Component), button, picture, titleText, achievementText, timeRequiredText,
        nextObj, newObj, stageInfoObj, questionObj, achievementNum100Obj, buttonSprite, colorLocked, OnClick)
};

class MainExpeditionMap : public Component {
public:
    void Init(const SharedList<ReceiveExploreList::ExploreListParam>& entries,
        Callback<const MainExpeditionParam&> onClickStage);
    const MainExpeditionParam* Find(int stageId) const;

private:
    std::vector<Ref<MainExpeditionStageObject>> expeditionStageObject;
    std::vector<MainExpeditionParam> expeditionParam;

    DESCRIBE(MainExpeditionMap, (Component), expeditionStageObject)
};

} // namespace game
