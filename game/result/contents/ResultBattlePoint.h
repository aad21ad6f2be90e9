// What each player of a union battle or a raid has contributed, the best first. Players beyond the rows are left out.
#pragma once

#include "game/model/FriendShip.h"
#include "game/result/BaseResultContent.h"

namespace engine {
class Image;
class Sprite;
class Text;
} // namespace engine

namespace game {

struct ResultBattlePointParam {
    static constexpr int NO_POINT = -1;

    std::string name;
    int point = 0;
    Relevance typeRelevance{};
    int userId = 0;
    int rank = 0; // the place in a raid, from 1
};

class ResultBattlePointNode : public Component {
public:
    // In a raid only the player's own row is marked, and nobody can be asked to be a friend.
    void Set(const ResultBattlePointParam& param, bool isRaid);

protected:
    ResultBattlePointParam userParam;

private:
    void ShowRelevance(std::optional<Relevance> relevance);
    Task CoClickFriendRequest();

    Ref<Text> texName, texPoint;
    std::vector<Ref<Object>> objsRelevance; // by Relevance; that of OTHERS is the button

    DESCRIBE(ResultBattlePointNode, (Component), texName, texPoint, objsRelevance, CoClickFriendRequest)
};

class ResultBattlePoint : public BaseResultContent {
public:
    void SetParam(std::vector<ResultBattlePointParam> battlePoints, bool isRaid);

private:
    std::vector<Ref<ResultBattlePointNode>> nodePoints;

    DESCRIBE(ResultBattlePoint, (BaseResultContent), nodePoints)
};

// With the place: a medal for the first few, else a number, and nothing for one below 1.
class ResultRaidPointNode : public ResultBattlePointNode {
public:
    void Set(const ResultBattlePointParam& param);

private:
    Ref<Text> textRank;
    Ref<Image> imageRank;
    std::vector<std::shared_ptr<Sprite>> sprsRank;

    DESCRIBE(ResultRaidPointNode, (ResultBattlePointNode), textRank, imageRank, sprsRank)
};

// The best of a raid, and the player's own place.
class ResultRaidPoint : public BaseResultContent {
public:
    void SetParam(std::vector<ResultBattlePointParam> battlePoints);

private:
    std::vector<Ref<ResultRaidPointNode>> nodePoints;
    Ref<ResultRaidPointNode> nodePointsMySelf;

    DESCRIBE(ResultRaidPoint, (BaseResultContent), nodePoints, nodePointsMySelf)
};

} // namespace game
