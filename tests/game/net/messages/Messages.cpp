/*
 * Turns JSON written by hand into packed bodies, sends them through the endpoint table and hands
 * the tests either the reply or the logged errors. Body does the conversion for both Read and
 * Complaint, which differ in what they make of a failure: Read raises, Complaint returns the text.
 * Packed goes the other way and shows a request's bytes as text.
 */
#include "tests/game/net/messages/Messages.h"

#include "engine/io/Json.h"

namespace game {
namespace {

// Recurses through the JSON tree. Integers and reals stay apart, so a test can write 1.0 to send
// the wrong kind of number.
void Write(PackWriter& writer, const JsonValue& value)
{
    switch (value.GetKind()) {
    case JsonValue::Kind::Bool: return writer.Bool(value.Bool());
    case JsonValue::Kind::Integer: return writer.Integer(value.Integer());
    case JsonValue::Kind::Real: return writer.Double(value.Real());
    case JsonValue::Kind::Text: return writer.Text(value.Text());
    case JsonValue::Kind::Array:
        // An array's length goes out before its items, so the count has to match the items written
        // after it.
        writer.Array(value.Items().size());
        for (const JsonValue& item : value.Items())
            Write(writer, item);
        return;
    // JSON's null ends up here, and so would any kind without a case above.
    default: return writer.Nil();
    }
}

} // namespace

PackDocument Messages::Body(std::string_view json)
{
    const JsonDocument document(json);
    PackWriter writer;
    Write(writer, document.Root());
    return PackDocument(writer.Take());
}

std::string Messages::Packed(const SendServerClass& request)
{
    const PackDocument body(request.Pack());
    std::string text = body.Root().ToString();
    // Blanks inside text values vanish as well, so expected strings have to be written without
    // them.
    std::erase(text, ' ');
    return text;
}

std::shared_ptr<ReceiveServerClass> Messages::Read(ConnectID id, std::string_view json)
{
    const PackDocument body = Body(json);
    const auto reply = Deserialize(id, body.Root());
    if (!reply)
        Raise("Unreadable: {}", json);
    return reply;
}

std::string Messages::Complaint(ConnectID id, std::string_view json)
{
    const PackDocument body = Body(json);
    const bool isRead = Deserialize(id, body.Root()) != nullptr;
    // Taking the errors also clears them, so that the next call in a loop starts with none.
    const std::string complaint = fmt::format("{}", fmt::join(TakeErrors(), "\n"));
    // A reply is missing exactly when something was logged. A body that is read in spite of an
    // error breaks this, so such a case has to use Read and TakeErrors.
    EXPECT_EQ(isRead, complaint.empty()) << json;
    return complaint;
}

} // namespace game
