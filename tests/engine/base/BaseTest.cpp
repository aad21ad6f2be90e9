#include "engine/base/Clock.h"
#include "engine/base/Event.h"
#include "engine/base/Random.h"
#include "engine/base/Service.h"

namespace engine {
namespace {

ENUM(Flavour, Plain, Sweet = 4, Sour, Both = Sweet | 1 << 4, Alias = Plain)

struct Named {
    std::string name;
    DESCRIBE(Named, (), name)
};

struct Basket : Referent, Named {
    NESTED_ENUM(Size, Small = -1, Large)

    void Fill(int count) { total += count; }

    int total = 0;
    Size size = Size::Small;
    Vec2 place;
    std::vector<std::shared_ptr<Named>> goods;
    std::optional<uint8_t> label;
    OrderedMap<int, std::deque<bool>> marks;
    DESCRIBE(Basket, (Named), total, size, place, goods, label, marks, Fill)
};
REGISTER(Basket)

TEST(Describe, EnumerationsKnowTheirNamesAndValues)
{
    EXPECT_EQ(NameOf(Flavour::Sour), "Sour");
    EXPECT_EQ(NameOf(Flavour::Alias), "Plain");
    EXPECT_EQ(NameOf(Flavour{77}), "77");
    EXPECT_EQ(ParseEnum<Flavour>("Both"), Flavour{20});
    EXPECT_EQ(ParseEnum<Flavour>("sweet"), std::nullopt);
    EXPECT_EQ(ParseEnum<Basket::Size>("Large"), Basket::Size{0});
}

TEST(Describe, MembersAreReachedByNameThroughASecondBase)
{
    Basket basket;
    const TypeInfo& type = *FindType("Basket");
    const auto set = [&](std::string_view name, std::string_view text) {
        const Field& field = *type.FindField(name);
        return ParseValue(field.In(&basket), *field.type, text);
    };

    EXPECT_TRUE(set("name", "籠") && set("size", "Large") && set("place", "1.5 -2") && set("label", "255"));
    EXPECT_FALSE(set("label", "256") || set("total", "1x") || set("place", "1 2 3"));
    type.FindOperation("Fill")->Call(&basket, "7");

    EXPECT_EQ(basket.name, "籠");
    EXPECT_EQ(basket.size, Basket::Size::Large);
    EXPECT_EQ(basket.label, 255);
    EXPECT_EQ(basket.total, 7);
    EXPECT_THROW(type.FindOperation("Fill")->Call(&basket, "many"), Error);
}

TEST(Ref, IsEmptyOnceItsTargetHasGoneAndGuardsDropTheirCallback)
{
    auto basket = std::make_unique<Basket>();
    const Ref<Basket> ref = basket.get();
    int calls = 0;
    const Callback<int> late = Guard(ref, [&](int count) { calls += count; });

    late(1);
    basket.reset();
    late(1);

    EXPECT_FALSE(ref);
    EXPECT_EQ(calls, 1);
    EXPECT_THROW(ref->Fill(1), Error);
}

TEST(Event, AListenerMayRemoveItselfOrThrow)
{
    Event<int> event;
    std::string trace;
    const ListenerId first = event.Add([&] {
        trace += "first ";
        event.Remove(first);
    });
    event.Add([] { Raise("on purpose"); });
    event.Add([&](int value) { trace += std::to_string(value) + " "; });

    event(1);
    event(2);

    EXPECT_EQ(trace, "first 1 2 ");
}

TEST(Clock, TheCalendarFollowsThePinnedZone)
{
    Clock::PinZoneOffset(9 * 3600);
    const DateTime local = Clock::ToLocal(1706713200);

    EXPECT_EQ(local, (DateTime{2024, 2, 1, 0, 0, 0}));
    EXPECT_EQ(local.Weekday(), 4);
    EXPECT_EQ(Clock::FromLocal(local), 1706713200);
    EXPECT_EQ((DateTime{2024, 1, 31}).MonthsLater(1), (DateTime{2024, 2, 29}));
    EXPECT_EQ(Clock::ToLocal(std::numeric_limits<int64_t>::max()).year, 9999);
}

TEST(Math, ConversionsStayInRange)
{
    EXPECT_EQ(ToInt(-2.9), -2);
    EXPECT_EQ(ToInt(1e20), std::numeric_limits<int>::max());
    EXPECT_EQ(ToInt(std::nan("")), 0);
    EXPECT_EQ(Color::Parse("#f80"), Color::Rgb(0xFF8800));
    EXPECT_EQ(Color::Parse("#12345"), std::nullopt);
    EXPECT_LT(glm::distance(ToDegrees(FromDegrees({20, 200, 310})), Vec3(20, 200, 310)), 0.01f);
}

TEST(Random, ScriptedResultsComeFirstAndStayInRange)
{
    Random::Script({3, 99});
    EXPECT_EQ(Random::Range(0, 10), 3);
    EXPECT_EQ(Random::Range(0, 10), 9);
    EXPECT_EQ(Random::Range(4, 4), 4);
}

} // namespace
} // namespace engine
