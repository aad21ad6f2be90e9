/*
 * Moves data between JSON and C++ objects that are known only by a ValueType, which tells an
 * object's kind and how to reach its parts. ReadJson picks a reader by kind, and the readers for
 * records, lists and maps call it again for each part; Printer goes the same way in the other
 * direction. Reading fills an existing object in place: what the JSON leaves out or gives as null
 * keeps its value. An error passes up through ReadRecord, which adds the field names.
 */
#include "engine/io/JsonRecords.h"

#include "engine/io/Encoding.h"

namespace engine {
namespace {

void ReadRecord(JsonValue json, void* record, const TypeInfo& info)
{
    // Members nearly always come in the order of the fields, which saves the search.
    for (size_t index = 0; const JsonMember& member : json.Members()) {
        // `index` is the field expected next. With fields a, b, c and members a, c, the first
        // matches at 0; c isn't b, so it is searched for, and `index` moves on to 3. Unknown
        // members are skipped and leave `index` alone.
        const bool inOrder = index < info.fields.size() && info.fields[index].name == member.name;
        const Field* field = inOrder ? &info.fields[index] : info.FindField(member.name);
        if (!field)
            continue;
        index = field - info.fields.data() + 1;
        try {
            ReadJson(member.value, field->In(record), *field->type);
        } catch (const Error& error) {
            // Each level puts its name in front, so a failure deep inside reads like "player:
            // items: JSON: ...".
            Raise("{}: {}", field->name, error.what());
        }
    }
}

void ReadList(JsonValue json, void* list, const ValueType& type)
{
    const std::vector<JsonValue> items = json.Items();
    if (type.resize) {
        // Emptying first gives fresh elements, or old content would show through wherever the JSON
        // leaves out a member. A fixed array has no resize: it keeps its old elements where the
        // JSON is shorter, and surplus items are dropped.
        type.resize(list, 0);
        type.resize(list, items.size());
    }
    const size_t count = std::min(items.size(), type.count(list));
    for (size_t index = 0; index < count; ++index)
        ReadJson(items[index], type.at(list, index), type.element());
}

void ReadVector(JsonValue json, void* vector, const ValueType& type)
{
    // Lets a fixed array of up to four floats be written as an object: three floats take x, y and
    // z. A coordinate that is left out keeps its value, and other members are ignored.
    constexpr std::string_view AXES = "xyzw";
    if (type.element().kind != Kind::Float || type.count(vector) > AXES.size())
        Raise("JSON: expected an array");
    for (size_t index = 0; index < type.count(vector); ++index) {
        if (const auto coordinate = json.Find(AXES.substr(index, 1)))
            ReadJson(*coordinate, type.at(vector, index), type.element());
    }
}

void ReadMap(JsonValue json, void* map, const ValueType& type)
{
    using Key = std::pair<std::string_view, const ValueType&>;
    // The map makes its own key and calls this to fill it. The lambda captures nothing, so the
    // name and the key's type travel through `context`.
    const auto fill = [](void* key, void* context) {
        const auto& [name, keyType] = *static_cast<Key*>(context);
        if (!ParseValue(key, keyType, name))
            Raise("JSON: a key of the wrong kind");
    };
    // Entries from before the read don't survive.
    type.resize(map, 0);
    for (const JsonMember& member : json.Members()) {
        Key key(member.name, type.key());
        ReadJson(member.value, type.insert(map, fill, &key), type.element());
    }
}

void ReadPlain(JsonValue json, void* value, const ValueType& type)
{
    // Whole numbers go straight to SetInteger, which answers whether they fit. Everything else
    // takes the way through its text, so ParseValue decides which spellings a type accepts.
    const bool whole = type.kind == Kind::Integer || type.kind == Kind::Enum;
    const bool fits = whole && json.GetKind() == JsonValue::Kind::Integer ? SetInteger(value, type, json.Integer())
                                                                          : ParseValue(value, type, json.AsText());
    if (!fits)
        Raise("JSON: a value of the wrong kind or out of range");
}

Bytes ReadBytes(JsonValue json)
{
    if (auto bytes = FromBase64(json.Text()))
        return std::move(*bytes);
    Raise("JSON: expected Base64");
}

// Collects the text in one string. Records, lists, arrays and maps all go through PrintGroup,
// which alone deals with brackets, commas and indentation. Use a new Printer for each value, as
// `text` is never cleared.
class Printer {
public:
    explicit Printer(JsonLayout layout) : indented(layout == JsonLayout::Indented) {}

    void Print(const void* value, const ValueType& type)
    {
        switch (type.kind) {
        case Kind::Bool: text += *static_cast<const bool*>(value) ? "true" : "false"; break;
        case Kind::Integer:
        case Kind::Enum: PrintInteger(GetInteger(value, type), type.isSigned); break;
        case Kind::Float: PrintReal(*static_cast<const float*>(value)); break;
        case Kind::Double: PrintReal(*static_cast<const double*>(value)); break;
        case Kind::Text: text += JsonQuote(*static_cast<const std::string*>(value)); break;
        case Kind::Bytes: text += JsonQuote(ToBase64(*static_cast<const Bytes*>(value))); break;
        case Kind::Record: PrintRecord(value, type.record()); break;
        case Kind::List:
        case Kind::Array:
        case Kind::Map: PrintElements(value, type); break;
        default:
            // A Maybe leaves no trace of itself: a filled one prints as its content, an empty one
            // as null.
            if (type.kind == Kind::Maybe && type.count(value) > 0)
                Print(type.At(value, 0), type.element());
            else
                text += "null";
        }
    }

    std::string text;

private:
    void PrintInteger(int64_t number, bool isSigned)
    {
        // The number arrives as int64_t whatever its type, so a large unsigned one looks negative:
        // -1 has to print as 18446744073709551615.
        text += isSigned ? fmt::to_string(number) : fmt::to_string(static_cast<uint64_t>(number));
    }

    // JSON has no infinity or NaN. The number keeps its own type, as a float 0.1 made into a
    // double would print as 0.10000000149011612.
    void PrintReal(auto number) { text += std::isfinite(number) ? fmt::to_string(number) : "null"; }
    void PrintName(std::string_view name) { text += JsonQuote(name) + (indented ? ": " : ":"); }

    void PrintRecord(const void* record, const TypeInfo& info)
    {
        PrintGroup("{}", info.fields.size(), [&](size_t index) {
            const Field& field = info.fields[index];
            PrintName(field.name);
            Print(field.In(record), *field.type);
        });
    }

    void PrintElements(const void* value, const ValueType& type)
    {
        PrintGroup(type.kind == Kind::Map ? "{}" : "[]", type.count(value), [&](size_t index) {
            // JSON allows only texts as names, so a key of any type is printed as text and then
            // quoted.
            if (type.kind == Kind::Map)
                PrintName(PrintValue(type.keyAt(value, index), type.key()));
            Print(type.At(value, index), type.element());
        });
    }

    void PrintGroup(std::string_view brackets, size_t count, const std::function<void(size_t)>& printEntry)
    {
        text += brackets[0];
        ++depth;
        for (size_t index = 0; index < count; ++index) {
            text += index > 0 ? "," : "";
            BreakLine();
            printEntry(index);
        }
        // Goes back before the last line break, so the closing bracket lines up with the line that
        // opened it. An empty group gets no break and stays "{}" or "[]".
        --depth;
        if (count > 0)
            BreakLine();
        text += brackets[1];
    }

    void BreakLine()
    {
        if (indented)
            text += '\n' + std::string(2 * depth, ' ');
    }

    bool indented;
    int depth = 0;
};

} // namespace

// `value` must really point to an object of the given type, since the casts below check nothing.
void ReadJson(JsonValue json, void* value, const ValueType& type)
{
    // Null means "not given" for every kind, so the value stays as it was. An empty Maybe or an
    // infinite number, both printed as null, therefore read back as whatever the target held
    // before.
    if (json.IsNull())
        return;
    switch (type.kind) {
    // Takes any JSON value, not just a text: the number 5 becomes "5".
    case Kind::Text: *static_cast<std::string*>(value) = json.AsText(); break;
    case Kind::Bytes: *static_cast<Bytes*>(value) = ReadBytes(json); break;
    case Kind::Record: ReadRecord(json, value, type.record()); break;
    case Kind::List: ReadList(json, value, type); break;
    case Kind::Array: (json.IsObject() ? ReadVector : ReadList)(json, value, type); break;
    case Kind::Map: ReadMap(json, value, type); break;
    case Kind::Maybe:
        // The content has to exist before it can be read into.
        type.resize(value, 1);
        ReadJson(json, type.at(value, 0), type.element());
        break;
    default: ReadPlain(json, value, type);
    }
}

std::string PrintJson(const void* value, const ValueType& type, JsonLayout layout)
{
    Printer printer(layout);
    printer.Print(value, type);
    // A member isn't moved out by a plain return, so the move spares a copy of the whole text.
    return std::move(printer.text);
}

} // namespace engine
