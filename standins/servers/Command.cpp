#include "standins/servers/Command.hpp"

#include "game/online/Fhash.hpp"
#include "game/profile/QMKeys.hpp"

namespace standins {
namespace {

constexpr std::size_t NumberSize = 4;

int TakeBigEndian(ByteView& bytes) {
    std::uint32_t number = 0;
    for (const std::uint8_t byte : bytes.first(NumberSize)) number = number << 8 | byte;
    bytes = bytes.subspan(NumberSize);
    return static_cast<int>(number);
}

}  // namespace

std::optional<Command> Command::Open(ByteView envelope) {
    if (envelope.size() < 2 * NumberSize) return std::nullopt;
    Command command;
    command.id = TakeBigEndian(envelope);
    const int hash = TakeBigEndian(envelope);
    if (envelope.empty() && hash == 0) return command;
    if (hash != Fhash::hash(envelope) || !command.payload.decode(envelope)) return std::nullopt;
    return command;
}

FBEncode Outcome(bool isDone) {
    FBEncode reply;
    reply.addInt(QMKeys::QM_RESP_KEY_SUCCESS, isDone ? 1 : 0);
    return reply;
}

}  // namespace standins
