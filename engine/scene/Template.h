// A template is a dormant tree of objects, read from XML, that the game copies to put a screen, window or row on show.
// content/README.md tells how one is written. A mistake in one is logged with file, line and the chain of parents, and
// the rest of it still shows.
#pragma once

#include "engine/scene/Asset.h"
#include "engine/scene/Object.h"

namespace engine {

class Template : public Asset {
public:
    static constexpr AssetKind KIND = AssetKind::Template;

    // Raises if `xml` is no XML at all. `file` is only for messages.
    Template(std::string file, std::string xml, AssetSource& source);

    Object& Root() const { return *root; }

private:
    std::unique_ptr<Object> root;
};

// The dormant root of a packed template, good as long as the world (a scene's: until unused assets are released).
Object* FindTemplate(std::string_view path);
Object& TemplateAt(std::string_view path);

// A copy of a packed template. Raises if there is none, or its root has no `T`.
Object& Spawn(std::string_view path, Object* parent = nullptr);

template <class T>
T& Spawn(std::string_view path, Object* parent = nullptr)
{
    return Copy(TemplateAt(path).At<T>(), parent);
}

// Fills a described record from an XML file by the rules for a component's members. Raises if `xml` is no XML.
void ReadXmlRecord(void* record, const TypeInfo& type, std::string file, std::string xml, AssetSource& source);

} // namespace engine
