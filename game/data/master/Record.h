// The base of every row class of the master data.
//
// A row class is a plain struct with one operation, `void Declare(Columns&)`, which names each column, its field and
// how its cells are read (Columns.h). That one list reads a row and prints it. Records never change once they are in a
// table.
#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

namespace game {

class Columns;
class Row;

// The name, without its namespace, of a class or of a template's last argument.
std::string RecordName(const std::type_info& type);

namespace RecordCodec {

using Declaration = std::function<void(Columns&)>;

bool Read(Row& row, const std::type_info& type, const Declaration& declare);
std::string Print(const std::type_info& type, const Declaration& declare);

} // namespace RecordCodec

template <class T>
struct Record {
    // None, with the reason in the log, when a column is missing or a cell is bad.
    static std::optional<T> Create(Row& row)
    {
        std::optional<T> record(std::in_place);
        if (!RecordCodec::Read(row, typeid(T), [&](Columns& columns) { record->Declare(columns); })
            || !record->IsWanted())
            record.reset();
        return record;
    }

    // For the log: the class's name, then "column=value" line by line.
    std::string ToString() const
    {
        return RecordCodec::Print(
            typeid(T), [&](Columns& columns) { T(static_cast<const T&>(*this)).Declare(columns); });
    }

    // A row class hides this to pass over, in silence, the rows that are meant for other clients.
    bool IsWanted() const { return true; }
};

} // namespace game
