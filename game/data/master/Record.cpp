/*
 * Runs the one declaration of a row class in two directions. Read hands it a Row, which fills the
 * fields from cells; Print hands it a Printer, which appends each field to a text. A failure while
 * reading ends here, as a log entry and a false.
 */
#include "game/data/master/Record.h"

#include "game/Prelude.h"
#include "game/data/master/Row.h"

#include <cxxabi.h>

namespace game {
namespace {

class Printer : public Columns {
public:
    explicit Printer(std::string& text) : text(text) {}

    // A Declare that asks first must take the branch that visits the column; the other one could
    // replace the field's value instead of printing it.
    bool Has(Column) override { return true; }

private:
    bool IsReading() const override { return false; }

    void Visit(Column column, Rule, Field field) override
    {
        text += column.Name() + '=' + std::visit([](auto target) { return Print(target); }, field.target) + '\n';
    }

    static std::string Print(const auto* value) { return fmt::to_string(*value); }
    static std::string Print(IsOne flag) { return fmt::to_string(flag.flag); }
    static std::string Print(EnumField field)
    {
        return field.names ? field.names->Print(field.Get()) : fmt::to_string(field.Get());
    }

    std::string& text;
};

} // namespace

std::string RecordName(const std::type_info& type)
{
    const std::unique_ptr<char, void (*)(void*)> plain(
        abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr), std::free);
    std::string name = plain ? plain.get() : type.name();
    // Without the closing brackets, a template's last argument ends the text:
    // "game::MasterDictionary<int, game::UnitListData>" gives "UnitListData".
    std::erase(name, '>');
    return name.substr(name.rfind(':') + 1);
}

bool RecordCodec::Read(Row& row, const std::type_info& type, const Declaration& declare)
{
    try {
        declare(row);
        return true;
    } catch (const std::exception&) {
        Log::CurrentException(row.Place(type));
        return false;
    }
}

std::string RecordCodec::Print(const std::type_info& type, const Declaration& declare)
{
    std::string text = RecordName(type) + ":\n";
    Printer printer(text);
    declare(printer);
    return text;
}

} // namespace game
