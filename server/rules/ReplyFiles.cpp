/*
 * Makes replies from JSON files, in which strings that begin with @ stand for times, facts or
 * other files, and an object with @switch stands for one of its cases. Read starts an Expansion,
 * which walks the value recursively; an included file is expanded by a new Expansion one level
 * deeper. The facts come from the caller's function and are asked for only where the walk meets
 * them.
 */
#include "server/rules/ReplyFiles.h"

#include "server/base/Days.h"
#include "server/base/Files.h"
#include "server/base/Json.h"

#include <fmt/chrono.h>
#include <map>

namespace server {
namespace fs = std::filesystem;
namespace {

// Eight files may be nested, the first among them; a ninth is taken for a circle and throws.
constexpr int MaxIncludeDepth = 8;

// "", "+3d", "-90m"
int64_t Seconds(const std::string& offset)
{
    const std::map<char, int64_t> units = {{'s', 1}, {'m', Minute}, {'h', Hour}, {'d', Day}};
    if (offset.empty())
        return 0;
    if (!units.contains(offset.back()))
        throw BadValue("a time must end in s, m, h or d");
    // stoi reads the sign and digits and stops at the unit, so "-90m" is -90 minutes.
    return std::stoi(offset) * units.at(offset.back());
}

struct Expansion {
    const fs::path& folder;
    int64_t now;
    const ReplyFiles::Facts& facts;
    int depth = 0;

    Value Include(const std::string& path) const
    {
        if (depth == MaxIncludeDepth)
            throw BadValue("the files include each other");
        const fs::path file = FileAt(path + ".json");
        try {
            return Expansion{folder, now, facts, depth + 1}.Expand(ReadJson(file));
        } catch (const BadValue& error) {
            // No longer a BadValue, so the outer Includes let it pass and the message names the
            // innermost file. A missing file is reported under the one that asks for it.
            throw std::runtime_error(fmt::format("reply file {}: {}", path, error.what()));
        }
    }

    fs::path FileAt(const std::string& path) const
    {
        const auto file = Below(folder, path);
        if (!file || !fs::exists(*file))
            throw BadValue(fmt::format("there is no file {}", path));
        return *file;
    }

    Value Expand(const Value& value) const
    {
        if (value.Is<Value::Array>())
            return ListOf(value.Items(), [this](const Value& item) { return Expand(item); });
        if (value.Is<Value::Object>())
            return value.Find("@switch") ? Choose(value) : ExpandMembers(value.Members());
        if (value.Is<std::string>() && value.Text().starts_with('@'))
            return Fill(value.Text().substr(1));
        return value;
    }

    Value ExpandMembers(Value::Object members) const
    {
        for (Member& member : members)
            member.value = Expand(member.value);
        return members;
    }

    Value Choose(const Value& cases) const
    {
        // The value is compared as JSON text, so the number 3 selects the key 3. Only the chosen
        // case is expanded, and the facts and files of the others are not touched.
        const Value* chosen = cases.Find(ToJson(Expand(cases.At("@switch"))));
        return Expand(chosen ? *chosen : cases.At("else"));
    }

    Value Fill(const std::string& name) const
    {
        // size() counts the closing zero, hence the - 1: "now+3d" leaves "+3d". These prefixes are
        // tested first, so a fact whose name begins with one of them can't be reached.
        if (name.starts_with("now"))
            return now + Seconds(name.substr(std::size("now") - 1));
        if (name.starts_with("today"))
            return EndOfDay(now) - Day + Seconds(name.substr(std::size("today") - 1));
        if (name.starts_with("seasonEnd"))
            return facts("seasonEnd").Long() + Seconds(name.substr(std::size("seasonEnd") - 1));
        if (name.starts_with("date")) {
            const int64_t time = now + Seconds(name.substr(std::size("date") - 1));
            // Shifted before gmtime, so the text shows Japanese time whatever the server's own
            // zone.
            return fmt::format("{:%Y-%m-%d %H:%M:%S}", fmt::gmtime(time + JapanOffset));
        }
        return name.starts_with('/') ? FromFile(name) : facts(name);
    }

    Value FromFile(const std::string& name) const
    {
        const size_t dot = name.find('.');
        if (dot == name.npos)
            return Include(name);
        if (name.ends_with(".html"))
            return ReadFile(FileAt(name)).value();
        // A number after the first dot picks an element, counted from 0: "/list.2" is the third of
        // /list.json.
        return Include(name.substr(0, dot))[std::stoul(name.substr(dot + 1))];
    }
};

} // namespace

ReplyFiles::ReplyFiles(fs::path folder) : folder(std::move(folder)) {}

bool ReplyFiles::Answers(const std::string& path) const
{
    const auto file = Below(folder, path + ".json");
    // Files under /shared/ can be included by others but don't answer a request themselves.
    return file && !path.starts_with("/shared/") && fs::exists(*file);
}

Value ReplyFiles::Read(const std::string& path, int64_t now, const Facts& facts) const
{
    return Expansion{folder, now, facts}.FromFile(path);
}

} // namespace server
