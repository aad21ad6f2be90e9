/*
 * Keeps the list of drops in an encrypted file and turns its JSON into boxes. SaveDrop and
 * LoadDrop take key and iv from the same settings, so a file can only be read back while these are
 * unchanged. ParseDrop works on the plain text and passes each entry through ReadEntry, which
 * checks slot and kind but not the wave.
 */
#include "game/battle/flow/DropFile.h"

#include "engine/format/Strings.h"
#include "engine/io/Files.h"
#include "engine/io/Json.h"
#include "engine/io/Settings.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/framework/kro/Aes.h"
#include "game/framework/kro/Utils.h"

namespace game::BattleUtils {
namespace {

// By the server's numbers.
constexpr std::array KINDS{BoxKind::Wood, BoxKind::Silver, BoxKind::Gold, BoxKind::Purple, BoxKind::Red};

std::string Path()
{
    return Kro::Utils::CurrentPath("SaveDrop.bin");
}

Bytes Secret(const std::string& which)
{
    return Kro::Utils::StringToByte(Settings::Text("saves.Save." + which));
}

std::optional<DroppedBox> ReadEntry(const JsonValue& entry)
{
    // The entry is cut up as text, so the array's brackets still cling to the first and last piece
    // when they are converted.
    const std::string text = entry.Compact();
    std::vector<int> numbers;
    for (const auto& piece : Split(text, ","))
        numbers.push_back(Kro::Utils::StringToInt(piece));
    if (numbers.size() < 3)
        return {};
    const int position = numbers[1], kind = numbers[2];
    if (position < 1 || position > SaveQuestBattle::MONSTER_SLOTS || kind < 0 || kind >= std::ssize(KINDS))
        return {};
    // [1,2,3] becomes wave 1, slot 1, Purple, with motion 0 for the absent fourth number. The kind
    // must go through KINDS, as the enum has Red in that place and a cast would swap the two.
    return DroppedBox{numbers[0], position - 1, KINDS[kind], numbers.size() > 3 ? numbers[3] : 0};
}

} // namespace

void SaveDrop(const std::string& json)
{
    // A failure is only logged, so that the battle goes on without the file.
    try {
        if (const auto sealed = Kro::Aes::Encrypt(Kro::Utils::StringToByte(json), Secret("key"), Secret("iv")))
            Files::Write(Path(), *sealed);
    } catch (const std::exception& failure) {
        Log::Warning("The drops were not stored: {}", failure.what());
    }
}

std::string LoadDrop()
{
    const std::optional<Bytes> sealed = Files::Read(Path());
    const std::optional<Bytes> plain = sealed ? Kro::Aes::Decrypt(*sealed, Secret("key"), Secret("iv")) : std::nullopt;
    return plain ? Kro::Utils::ByteToString(*plain) : "";
}

std::vector<DroppedBox> ParseDrop(const std::string& json)
{
    std::vector<DroppedBox> boxes;
    try {
        const JsonDocument document(json);
        for (const JsonValue& entry : document.Root().Items()) {
            if (const std::optional<DroppedBox> box = ReadEntry(entry))
                boxes.push_back(*box);
        }
    } catch (const std::exception&) {
        // Broken JSON discards the whole list, including boxes already read, whereas a bad entry
        // is merely skipped.
        return {};
    }
    return boxes;
}

} // namespace game::BattleUtils
