// The fixtures of tests that need the game's global state: a world with a data folder of its own and `Share` started.
#pragma once

#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "tests/support/Stage.h"

namespace game {

// Without tables and without a player, as on a first start.
class BareGame : public Stage {
public:
    static constexpr int64_t startTime = 1'518'156'000; // 2018-02-09 15:00 in Japan, where the clock is pinned

    BareGame();
    ~BareGame() override;

    // Quits and starts again with the same data folder.
    void Restart();

    static Param& Model() { return Share::Get().param; }

    // Puts these rows in the place of a table: `SetTable(&SkillData::id, {first, second})`.
    template <class Row, class Key>
    static void SetTable(Key Row::* key, std::vector<std::type_identity_t<Row>> rows)
    {
        MasterDictionary<Key, Row> table;
        for (Row& row : rows)
            table.Add(row.*key, std::move(row));
        Tables().Store(std::move(table));
    }

    // Runs frames until the task has ended, and hands over its result.
    void Await(Task task);
    template <class T>
    T Await(TaskOf<T> task)
    {
        auto result = std::make_shared<std::optional<T>>();
        Await(CoKeep(std::move(task), result));
        return result->value();
    }

protected:
    void SetUp() override { Start(); }

    // What every new world gets. A derived fixture sets settings and services before it calls this one.
    virtual void Start();

    std::string dataFolder;

private:
    template <class T>
    static Task CoKeep(TaskOf<T> task, std::shared_ptr<std::optional<T>> result)
    {
        *result = co_await std::move(task);
    }
};

// With the sample game's tables, and a new player who has finished the tutorial and is logged in. No server runs.
class Game : public BareGame {
protected:
    void Start() override;
};

} // namespace game
