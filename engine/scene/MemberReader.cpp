/*
 * Turns the text of XML attributes and the child elements of a record into values, led by the type
 * description of each member. ReadRecord finds the field by name and passes attributes to
 * ReadValue and child elements to ReadEntry; both come back for nested records and list elements.
 * Problems are reported through the element at hand, so that the message belongs to its place.
 */
#include "engine/scene/MemberReader.h"

#include "engine/format/Strings.h"

namespace engine {
namespace {

// Vectors and colours are lists by kind too, but have a `parse` of their own and are read as one
// text.
bool IsList(const ValueType& type)
{
    return (type.kind == Kind::List || type.kind == Kind::Array) && !type.parse;
}

} // namespace

MemberReader::MemberReader(AssetSource& source) : source(source) {}

void MemberReader::ReadRecord(void* record, const TypeInfo& type, const XmlElement& element)
{
    const auto findField = [&](const char* name) {
        const Field* field = type.FindField(name);
        if (!field)
            element.Complain(fmt::format("{} has no member \"{}\"", type.name, name));
        return field;
    };
    // Attributes go before entries, so a list may use both: `items="1,2"` makes two elements, and
    // an `items` entry then adds the third.
    for (const pugi::xml_attribute attribute : element.node.attributes()) {
        if (const Field* field = findField(attribute.name()))
            ReadValue(field->In(record), *field->type, attribute.value(), element);
    }
    for (const pugi::xml_node entry : element.node) {
        if (const Field* field = findField(entry.name()))
            ReadEntry(field->In(record), *field->type, element.Child(entry));
    }
}

void MemberReader::ReadValue(void* value, const ValueType& type, std::string_view text, const XmlElement& element)
{
    if (type.kind == Kind::Text)
        *static_cast<std::string*>(value) = Replace(text, "\\n", "\n"); // XML makes a blank of a real line break
    else if (type.kind == Kind::Asset)
        ReadAsset(value, type, text, element);
    else if (type.kind == Kind::Link || type.kind == Kind::Event || (IsList(type) && type.element().kind == Kind::Link))
        ReadReference(value, type, text, element);
    else if (IsList(type))
        ReadList(value, type, text, element);
    else if (!ParseValue(value, type, text))
        element.Complain(fmt::format("cannot read \"{}\"", text));
}

void MemberReader::ReadEntry(void* value, const ValueType& type, const XmlElement& entry)
{
    if (type.kind == Kind::Record) {
        ReadRecord(value, type.record(), entry);
    } else if (type.kind == Kind::Map) {
        ReadMapEntry(value, type, entry);
    } else if (type.kind == Kind::Maybe || type.kind == Kind::List) {
        // A list grows by one for each entry, while a Maybe has the single place 0, so a second
        // entry for it overwrites the first.
        const size_t index = type.kind == Kind::List ? type.count(value) : 0;
        type.resize(value, index + 1);
        const ValueType& element = type.element();
        if (element.kind == Kind::Record || element.kind == Kind::Maybe)
            ReadEntry(type.at(value, index), element, entry);
        else if (!entry.node.attribute("value") && entry.node.first_attribute())
            entry.Complain(fmt::format("\"{}\" should be \"value\"", entry.node.first_attribute().name()));
        else
            ReadValue(type.at(value, index), element, entry.node.attribute("value").value(), entry);
    } else {
        entry.Complain("this member is set by an attribute");
    }
}

std::vector<std::string_view> MemberReader::Split(std::string_view text, char separator)
{
    std::vector<std::string_view> parts;
    parts.reserve(1 + std::ranges::count(text, separator));
    // The `<=` lets a closing separator yield a last, empty part: "a, b," gives "a", "b" and "".
    // An empty text gives no parts at all.
    for (size_t start = 0; !text.empty() && start <= text.size();) {
        std::string_view part = text.substr(start, text.find(separator, start) - start);
        // Must come before the trimming, which shortens `part` and would put the next start too
        // early.
        start += part.size() + 1;
        part.remove_prefix(std::min(part.find_first_not_of(' '), part.size()));
        parts.push_back(part.substr(0, part.find_last_not_of(' ') + 1));
    }
    return parts;
}

void MemberReader::ReadReference(void*, const ValueType&, std::string_view, const XmlElement& element)
{
    element.Complain("only a template can link to objects");
}

void MemberReader::ReadList(void* list, const ValueType& type, std::string_view text, const XmlElement& element)
{
    const std::vector<std::string_view> parts = Split(text, ',');
    if (type.resize)
        type.resize(list, parts.size());
    else if (parts.size() > type.count(list))
        return element.Complain(fmt::format("\"{}\" has more than {} entries", text, type.count(list)));
    for (size_t i = 0; i < parts.size(); ++i) {
        // An empty part leaves its element as it was: "1,,3" on an array sets only the first and
        // the third. A text that holds a comma has to come as an entry, which isn't split.
        if (!parts[i].empty())
            ReadValue(type.at(list, i), type.element(), parts[i], element);
    }
}

void MemberReader::ReadAsset(void* value, const ValueType& type, std::string_view path, const XmlElement& element)
{
    const std::shared_ptr<Asset> asset = path.empty() ? nullptr : source.Load(path, type.assetKind);
    // An empty path clears the member and is no fault in itself; a path that loads nothing is
    // reported, as is an asset that the member refuses.
    if (!type.setAsset(value, asset) || (!asset && !path.empty()))
        element.Complain(fmt::format("there is no {} \"{}\"", NameOf(type.assetKind), path));
}

void MemberReader::ReadMapEntry(void* map, const ValueType& type, const XmlElement& entry)
{
    // The key is read while `insert` runs, and the value goes to the place it returns. A missing
    // `key` reads as an empty text.
    auto readKey = [&](void* key) { ReadValue(key, type.key(), entry.node.attribute("key").value(), entry); };
    void* value =
        type.insert(map, [](void* key, void* read) { (*static_cast<decltype(readKey)*>(read))(key); }, &readKey);
    ReadValue(value, type.element(), entry.node.attribute("value").value(), entry);
}

} // namespace engine
