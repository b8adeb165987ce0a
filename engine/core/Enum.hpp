#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

namespace engine {

/// The names of an `enum class`, as the compiler knows them: no list has to be kept.
/// Found are the values from -8 to 495 and all powers of two; of two names for one value, the first.
/// An enumeration with higher values says so beside itself: `constexpr int HighestValue(SoundId) { return 700; }`.
class EnumNames {
public:
    struct Member {
        std::int64_t value;
        std::string_view name;
    };

    template <class E>
    static const EnumNames& Of() {
        static const EnumNames names = Probe<E>(std::make_integer_sequence<int, PowerCount + RunLength<E>()>());
        return names;
    }

    /// All members, by rising value.
    std::span<const Member> Members() const { return members; }
    /// A value without a name gives its digits.
    std::string NameOf(std::int64_t value) const;
    /// Exact letters.
    std::optional<std::int64_t> ValueOf(std::string_view name) const;

private:
    static constexpr int Lowest = -8;
    static constexpr int PowerCount = 31;

    template <class E>
    static constexpr int RunLength() {
        if constexpr (requires { HighestValue(E()); }) {
            return HighestValue(E()) - Lowest + 1;
        } else {
            return sizeof(E) == 1 ? 256 : 504;
        }
    }

    template <class E>
    static constexpr E Candidate(int index) {
        const int value = index < PowerCount ? 1 << index : index - PowerCount + Lowest;
        return static_cast<E>(static_cast<std::underlying_type_t<E>>(value));
    }

    template <auto... Values>
    static const char* Spelled() {
        return __PRETTY_FUNCTION__;
    }

    template <class E, int... Index>
    static EnumNames Probe(std::integer_sequence<int, Index...>) {
        static constexpr std::int64_t values[] = {static_cast<std::int64_t>(Candidate<E>(Index))...};
        return EnumNames(Spelled<Candidate<E>(Index)...>(), values);
    }

    EnumNames(std::string_view spelled, std::span<const std::int64_t> values);

    std::vector<Member> members;
};

/// The enumerator's name, which is what saves and servers get; digits for a value without one.
template <class E>
requires std::is_enum_v<E> std::string NameOf(E value) {
    return EnumNames::Of<E>().NameOf(static_cast<std::int64_t>(value));
}

/// The enumerator with exactly this name.
template <class E>
std::optional<E> FromName(std::string_view name) {
    const auto value = EnumNames::Of<E>().ValueOf(name);
    return value ? std::optional(static_cast<E>(*value)) : std::nullopt;
}

/// The number of an enumerator, as tables and saves hold it.
template <class E>
requires std::is_enum_v<E>
constexpr int NumberOf(E value) { return static_cast<int>(value); }

}  // namespace engine
