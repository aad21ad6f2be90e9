/*
 * Connects templates with the asset system: the decoder turns a packed file into a `Template`,
 * whose constructor has a `TemplateBuilder` fill its root, and `Spawn` copies that root.
 */
#include "engine/scene/Template.h"

#include "engine/scene/MemberReader.h"
#include "engine/scene/Resources.h"
#include "engine/scene/TemplateBuilder.h"

namespace engine {
namespace {

std::shared_ptr<Asset> Decode(const std::string& path, Bytes bytes, AssetSource& source)
{
    return std::make_shared<Template>(path + ".xml", std::string(AsText(bytes)), source);
}

// Runs while the program's static data is set up. The `&&` registers a decoder only if the one
// before it was accepted.
const bool registered = RegisterDecoder({".xml", AssetKind::Template, Decode})
    && RegisterDecoder({".prefab", AssetKind::Template, Decode})
    && RegisterDecoder({".scene", AssetKind::Scene, Decode});

} // namespace

Template::Template(std::string file, std::string xml, AssetSource& source) : root(new Object({}))
{
    const XmlFile document(std::move(file), std::move(xml));
    TemplateBuilder(source).Build(document, *root);
}

Object* FindTemplate(std::string_view path)
{
    // `found` lets go of its share on return, so the bare pointer relies on `Resources` keeping
    // the asset.
    const std::shared_ptr<Template> found = Resources::Load<Template>(path);
    return found ? &found->Root() : nullptr;
}

Object& TemplateAt(std::string_view path)
{
    if (Object* root = FindTemplate(path))
        return *root;
    Raise("There is no template \"{}\"", path);
}

Object& Spawn(std::string_view path, Object* parent)
{
    return Copy(TemplateAt(path), parent);
}

void ReadXmlRecord(void* record, const TypeInfo& type, std::string file, std::string xml, AssetSource& source)
{
    const XmlFile document(std::move(file), std::move(xml));
    MemberReader(source).ReadRecord(record, type, {&document, document.Root()});
}

} // namespace engine
