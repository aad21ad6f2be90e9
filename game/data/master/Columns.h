// The words in which a row class declares its columns. Every cell is a text; the word says how it becomes a field.
//
// A missing column fails the row, except where a word says otherwise. Enumerations are read as numbers, except by
// Named; a number without a name is kept. A bool is true for any number but 0, unless it is wrapped in IsOne.
#pragma once

#include "engine/base/Enum.h"
#include "game/data/kinds/ItemInfo.h"

#include <cstring>
#include <span>
#include <variant>

namespace game {

// A column's name, or a pattern with up to two numbers: {"cat_{}_{}", step, n}. The pattern must be a literal.
struct Column {
    Column(const char* pattern, int first = 0, int second = 0) : pattern(pattern), first(first), second(second) {}

    std::string Name() const { return fmt::format(fmt::runtime(pattern), first, second); }
    bool operator==(const Column&) const = default;

    const char* pattern;
    int first;
    int second;
};

// A flag that only the number 1 sets.
struct IsOne {
    bool& flag;
};

class Columns {
public:
    struct EnumField {
        int Get() const;
        void Set(int value) const;

        void* place;
        const engine::EnumInfo* names = nullptr;
    };

    struct Field {
        template <class T>
            requires std::is_arithmetic_v<T> || std::is_same_v<T, std::string>
        Field(T& field) : target(&field)
        {
        }
        template <class T>
            requires std::is_enum_v<T> && (sizeof(T) == sizeof(int))
        Field(T& field) : target(EnumField{&field})
        {
        }
        Field(IsOne flag) : target(flag) {}
        Field(EnumField field) : target(field) {}

        std::variant<int*, int64_t*, float*, bool*, std::string*, IsOne, EnumField> target;
    };

    // As it stands.
    void Text(Column column, std::string& field) { Visit(column, Rule::Strict, field); }
    // A cell that is no number fails the row.
    void Strict(Column column, Field field) { Visit(column, Rule::Strict, field); }
    // A cell that is no number leaves the field's default.
    void Lenient(Column column, Field field) { Visit(column, Rule::Lenient, field); }
    // A missing column leaves the field's default; a cell that is no number gives 0.
    void Optional(Column column, Field field) { Visit(column, Rule::Optional, field); }
    // Strict, but an empty cell leaves the field's default.
    void Blankable(Column column, Field field) { Visit(column, Rule::Blankable, field); }
    // Strict, but an empty cell or a dash leaves the field's default.
    void Dashable(Column column, Field field) { Visit(column, Rule::Dashable, field); }
    // The digits of the cell and a minus before them, whatever else it holds; 0 when they make no number.
    void Scanned(Column column, int& field) { Visit(column, Rule::Scanned, field); }
    // Strict, once the decimal point is taken out: 1.250 is 1250.
    void Thousandths(Column column, int& field) { Visit(column, Rule::Thousandths, field); }
    // No cell, but the row's position in its sheet.
    void RowIndex(Column name, int& field) { Visit(name, Rule::RowIndex, field); }

    // An enumerator's exact name, or a number; anything else fails the row.
    template <engine::NamedEnum T>
    void Named(Column column, T& field)
    {
        Visit(column, Rule::Strict, EnumField{&field, &engine::EnumInfoOf<T>()});
    }

    // Lenient triples, numbered from 1.
    void Items(std::span<ItemInfo> items, const char* category, const char* id, const char* num);

    // Slots numbered from 1, of which the list keeps those for which `declare(n, slot)` answers true.
    template <class T>
    void List(std::vector<T>& list, int slots, auto declare)
    {
        const int count = IsReading() ? slots : static_cast<int>(list.size());
        for (int n = 1; n <= count; ++n) {
            T slot = IsReading() ? T{} : list[n - 1];
            if (declare(n, slot) && IsReading())
                list.push_back(std::move(slot));
        }
    }

    virtual bool Has(Column column) = 0;

protected:
    enum class Rule { Strict, Lenient, Optional, Blankable, Dashable, Scanned, Thousandths, RowIndex };

    ~Columns() = default;

private:
    virtual bool IsReading() const = 0;
    virtual void Visit(Column column, Rule rule, Field field) = 0;
};

// Calls `declare(n, slot)` for each slot of an array whose columns are numbered from `first`.
void Numbered(auto& slots, int first, auto declare)
{
    for (auto& slot : slots)
        declare(first++, slot);
}

} // namespace game
