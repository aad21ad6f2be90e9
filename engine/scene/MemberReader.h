// Reads XML attributes and entries into described members. Links and handlers can only be looked up once the whole tree
// stands, so the reader leaves them to whoever derives from it.
#pragma once

#include "engine/scene/Asset.h"
#include "engine/scene/XmlFile.h"

namespace engine {

class MemberReader {
public:
    explicit MemberReader(AssetSource& source);
    virtual ~MemberReader() = default;

    // All attributes and all entries of the element.
    void ReadRecord(void* record, const TypeInfo& type, const XmlElement& element);

    // One member from its text: a list's elements stand apart by commas.
    void ReadValue(void* value, const ValueType& type, std::string_view text, const XmlElement& element);
    // One small-letter element, which is a record or one more entry of a list.
    void ReadEntry(void* value, const ValueType& type, const XmlElement& entry);

    // The parts of `text` between the separators, without blanks around them.
    static std::vector<std::string_view> Split(std::string_view text, char separator);

protected:
    // A link, a list of links, or an event.
    virtual void ReadReference(void* value, const ValueType& type, std::string_view text, const XmlElement& element);

    AssetSource& source;

private:
    void ReadList(void* list, const ValueType& type, std::string_view text, const XmlElement& element);
    void ReadAsset(void* value, const ValueType& type, std::string_view path, const XmlElement& element);
    void ReadMapEntry(void* map, const ValueType& type, const XmlElement& entry);
};

} // namespace engine
