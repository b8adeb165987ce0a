#pragma once

#include "game/profile/FBDecode.hpp"
#include "game/profile/FBEncode.hpp"

namespace game {

/// The base of an object that writes itself as a tagged record, and reads itself from one.
class FBEncodeable {
public:
    virtual ~FBEncodeable() = default;

    virtual void encodeTo(FBEncode& writer) const = 0;
    virtual void decodeFrom(const FBDecode& reader) = 0;

    Bytes toByteArray(std::size_t capacity = FBEncode::BUFFER_SIZE) const {
        FBEncode writer(capacity);
        encodeTo(writer);
        return writer.toByteArray();
    }

    /// False, and no change, when the bytes do not decode.
    static bool decodeFrom(ByteView bin, FBEncodeable& returnObj) {
        FBDecode reader;
        if (!reader.decode(bin)) return false;
        returnObj.decodeFrom(reader);
        return true;
    }
};

}  // namespace game
