#include "standins/servers/GameRecords.hpp"

#include <charconv>

#include <fmt/format.h>

namespace standins {
namespace {

std::string ToHex(const Bytes& bytes) { return fmt::format("{:02x}", fmt::join(bytes, "")); }

Bytes FromHex(std::string_view digits) {
    Bytes bytes(digits.size() / 2);
    for (std::uint8_t& byte : bytes) {
        std::from_chars(digits.data(), digits.data() + 2, byte, 16);
        digits.remove_prefix(2);
    }
    return bytes;
}

}  // namespace

Value GameRecords::ToJson() const {
    ValueMap copies;
    for (const auto& [player, copy] : cloudCopies) copies[player] = ToHex(copy);
    ValueMap invitees;
    for (const auto& [inviter, count] : newInvitees) invitees[inviter] = count;
    return ValueMap{
        {"cloudCopies", copies}, {"newInvitees", invitees}, {"feedback", Values(feedback.begin(), feedback.end())}};
}

GameRecords GameRecords::FromJson(const Value& json) {
    GameRecords records;
    for (const auto& [player, copy] : json["cloudCopies"].Map()) records.cloudCopies[player] = FromHex(copy.ToText());
    for (const auto& [inviter, count] : json["newInvitees"].Map()) records.newInvitees[inviter] = count.ToInt();
    for (const Value& text : json["feedback"].List()) records.feedback.push_back(text.ToText());
    return records;
}

}  // namespace standins
