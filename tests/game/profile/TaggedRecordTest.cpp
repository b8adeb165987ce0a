/*
 * Checks a tagged binary record format from both ends, together with the text and number
 * conversions used around it. FBEncode appends entries made of a type byte, a key and a value, and
 * toByteArray yields the bytes that Decoded parses as it is constructed. Typed getters then look
 * entries up by key and fall back to a default or an empty result. Malformed records are spelled
 * out in hex, because the writer is not meant to produce them.
 */
#include <limits>

#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"
#include "game/Game.hpp"
#include "game/profile/EncodingExtensions.hpp"
#include "game/profile/FBEncodeable.hpp"
#include "game/profile/FBParts.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using namespace EncodingExtensions;

// Spaces are stripped first, so a literal can be grouped by entry or by field.
Bytes Hex(std::string_view digits) { return HexaStringToByteArray(Replace(digits, " ", "")); }

/// A reader together with its bytes.
struct Decoded : FBDecode {
    explicit Decoded(Bytes input) : bytes(std::move(input)), isSound(decode(bytes)) {}
    // Must stay declared before isSound: members are initialised in declaration order, and decode
    // reads these bytes.
    const Bytes bytes;
    const bool isSound;
};

// Lengths, counts and keys are stored seven bits per byte, lowest first, so 300 becomes AC 02.
// Negative ints have their own type byte, 03, and are stored as -2n - 1: -2 gives 03, and the
// lowest int gives 2^32 - 1, which is FFFFFFFF0F. Key -1 takes the same five bytes because it is
// written as an unsigned number. Array elements carry their sign in the value instead: -1 and 1
// become 01 and 02.
TEST(TaggedRecord, IsWrittenByteForByteAsTheServersExpect) {
    FBEncode record(0);
    record.addBoolean(0, true);
    record.addInt(1, 300);
    record.addString(2, "hé");
    record.addInt(3, -2);
    record.addBinary(4, {});
    record.addInt(-1, std::numeric_limits<int>::min());
    record.addLong(5, 300);
    record.addFloat(6, 1);
    record.addArrayInt(7, std::array{-1, 1});
    EXPECT_EQ(record.toByteArray(), Hex("0000 0201AC02 08020368C3A9 030303 090400 03FFFFFFFF0FFFFFFFFF0F 0405AC02"
                                        "06060000803F 0B07020102"));
}

TEST(TaggedRecord, EveryKindComesBack) {
    constexpr std::int64_t Lowest = std::numeric_limits<std::int64_t>::min();
    FBEncode inner;
    inner.addInt(1, 5);
    FBEncode record;
    record.addBoolean(1, false);
    record.addInt(-2, -7);
    record.addLong(3, Lowest);
    record.addUnixTime(4, 100);
    record.addFloat(5, 1.5f);
    record.addDouble(6, -2.9);
    record.addString(7, "");
    record.addArrayShort(8, std::array<std::int16_t, 2>{-32768, 9});
    record.addArrayInt(9, std::array{-1, 70000});
    // -(Lowest + 1) is the highest 64-bit value; negating Lowest itself would overflow.
    record.addArrayLong(10, std::array{Lowest, -(Lowest + 1)});
    record.addArrayFloat(11, std::array{0.5f, 2.f});
    record.addArrayDouble(12, std::array{2.9, -1.5});
    record.addArrayString(13, std::array<std::string, 2>{"", "é"});
    record.addArrayBinary(14, std::array{Bytes{}, Bytes{7}});
    record.addFBEncode(15, inner);
    record.addArrayFBEncode(16, std::array{FBEncode(), inner});

    const Decoded read(record.toByteArray());
    ASSERT_TRUE(read.isSound);
    EXPECT_FALSE(read.getBoolean(1, true));
    EXPECT_EQ(read.getInt(-2, 0), -7);
    EXPECT_EQ(read.getLong(3), Lowest);
    EXPECT_EQ(read.getUnixTime(4), 100);
    EXPECT_EQ(read.getFloat(5, 0), 1.5f);
    EXPECT_EQ(read.getDouble(6), -2.9);
    EXPECT_EQ(read.getString(7, "default"), "");
    EXPECT_THAT(read.getArrayShort(8), ElementsAre(-32768, 9));
    EXPECT_THAT(read.getArrayInt(9), ElementsAre(-1, 70000));
    EXPECT_THAT(read.getArrayLong(10), ElementsAre(Lowest, -(Lowest + 1)));
    EXPECT_THAT(read.getArrayFloat(11), ElementsAre(0.5f, 2.f));
    EXPECT_THAT(read.getArrayString(13), ElementsAre("", "é"));
    EXPECT_EQ(read.getArrayBinary(14).at(1)[0], 7);
    EXPECT_EQ(read.getFBDecode(15)->getInt(1, 0), 5);
    EXPECT_EQ(read.getArrayFBDecode(16).at(1).getInt(1, 0), 5);

    // Only the 64-bit getters convert.
    EXPECT_EQ(read.getLong(-2), -7);
    // Conversion from a double cuts towards zero: -2.9 gives -2, where rounding would give -3.
    EXPECT_EQ(read.getLong(6), -2);
    EXPECT_THAT(read.getArrayLong(12), ElementsAre(2, -1));
    // A long under this key does not satisfy getInt, so the caller's default comes back, as it
    // does for a missing key. getUnixTime has no default parameter and answers -1 instead.
    EXPECT_EQ(read.getInt(3, 42), 42);
    EXPECT_EQ(read.getFloat(6, 42), 42);
    EXPECT_EQ(read.getUnixTime(-2), -1);
    EXPECT_EQ(read.getString(99), std::nullopt);
}

// The length stands before the contents, but addRecord learns it only after the callback has run,
// so the space needed for it varies. The sizes sit on both sides of each step: a text of 124 bytes
// plus type, key and a one-byte length makes 127, the most that one length byte holds, and 125
// makes 128. Likewise 16379 makes 16383, the most for two bytes, and 16380 needs a third.
TEST(TaggedRecord, NestedRecordOfAnyLengthEqualsAByteString) {
    for (const std::size_t length : {0u, 124u, 125u, 16379u, 16380u}) {
        const std::string text(length, 'x');
        FBEncode inner, copied, nested(0);
        inner.addString(1, text);
        copied.addBinary(9, inner.bytes());
        nested.addRecord(9, [&] { nested.addString(1, text); });
        EXPECT_EQ(nested.toByteArray(), copied.toByteArray()) << length;
    }
}

// Each tail follows a good entry, key 1 holding 5. Whatever the tail does, that entry must stay
// readable unless a later valid entry replaces it.
TEST(TaggedRecord, FaultsKeepTheEntriesBeforeThem) {
    const struct {
        const char* tail;
        bool isSound;
        int valueOfKey1;
    } cases[] = {
        {"", true, 5},
        {"020106", true, 6},               // an int from 0 up replaces
        {"030101", false, 5},              // nothing else does...
        {"090100", true, -9},              // ...but a byte string
        {"12 FFFF", true, 5},              // an end mark ends it
        {"14 02", false, 5},               // unknown type
        {"02 858080808001 00", false, 5},  // a key of six bytes
        {"0202", false, 5},
        {"0602 0000", false, 5},
        {"0802 04 AABB", false, 5},
        {"0802 FFFFFFFF0F", false, 5},  // a text of negative length
        {"0B02 FFFFFFFF0F", true, 5},   // an array of negative length is missing
        {"0B02 FFFFFFFF07 00", false, 5},
        {"0E02 FFFFFFFF07 00", false, 5},
        {"1302 FFFFFFFF07 12", false, 5},
        {"1102 020105", true, 5},  // an object needs no end mark at the end
        {"1102 0003 0003 12", false, 5},
    };
    for (const auto& [tail, isSound, valueOfKey1] : cases) {
        const Decoded read(Hex(std::string("020105") + tail));
        EXPECT_EQ(read.isSound, isSound) << tail;
        // The default of -9 shows when key 1 no longer holds an int, as after the byte string has
        // replaced it.
        EXPECT_EQ(read.getInt(1, -9), valueOfKey1) << tail;
        // A faulty entry must not be stored half read, so key 2 has to be absent whenever decoding
        // failed.
        EXPECT_TRUE(isSound || !read.containsKey(2)) << tail;
    }
}

// Four bytes are announced and two follow. A text in this state is a fault, but a byte string
// keeps what is there and the record stays sound, so callers have to ask wasCutShort to notice.
TEST(TaggedRecord, ByteStringThatIsCutShortIsTakenAndReported) {
    const Decoded cut(Hex("0905 04 AABB"));
    EXPECT_TRUE(cut.isSound);
    EXPECT_TRUE(cut.wasCutShort());
    EXPECT_EQ(ByteArrayToHexaString(cut.getBinary(5)), "AABB");
    EXPECT_FALSE(Decoded(Hex("0905 02 AABB")).wasCutShort());
}

TEST(TaggedRecord, BrokenCharactersAreReplaced) { EXPECT_EQ(Decoded(Hex("0801 03 61FF62")).getString(1), "a\uFFFDb"); }

TEST(TaggedRecord, ObjectsNestedTooDeeplyFailInsteadOfOverflowingTheStack) {
    // Each level is just an object's type byte and key 1. No end marks are needed, since an object
    // may stop where the input stops.
    const auto nested = [](int depth) {
        Bytes bytes;
        for (int level = 0; level < depth; ++level) bytes.insert(bytes.end(), {0x11, 0x01});
        return bytes;
    };
    EXPECT_TRUE(Decoded(nested(FBDecode::DeepestNesting)).isSound);
    EXPECT_FALSE(Decoded(nested(FBDecode::DeepestNesting + 1)).isSound);
    // Far beyond the limit, so a reader that recursed without counting its depth would be likely
    // to crash here.
    EXPECT_FALSE(Decoded(nested(100'000)).isSound);
}

TEST(TaggedRecord, ManyKeysAreAllFoundAndCanBeReplaced) {
    FBEncode record;
    for (int key = 0; key < 3000; ++key) record.addInt(key * 1000, -key);
    // Key 7000 already holds -7. The new value is positive because a repeated key is accepted for
    // an int from 0 up, while a negative one would be a fault.
    record.addInt(7000, 1);
    const Decoded read(record.toByteArray());
    ASSERT_TRUE(read.isSound);
    for (int key = 0; key < 3000; ++key) ASSERT_EQ(read.getInt(key * 1000, 9), key == 7 ? 1 : -key);
    EXPECT_FALSE(read.containsKey(1));
    // The result is still in encoded form: E807 is key 1000 with -1 stored as 01, and D00F is key
    // 2000 with -2 stored as 03. The upper bound is included.
    EXPECT_EQ(read.entriesBetween(1, 2000), Hex("03E80701 03D00F03"));
}

// An object can travel as an entry inside another record or be a whole record by itself, and both
// routes end in the same decodeFrom override. The default of 0 differs from 12, so a value that
// was not found would show.
TEST(TaggedRecord, ObjectWritesAndReadsItself) {
    struct Score : FBEncodeable {
        void encodeTo(FBEncode& writer) const override { writer.addInt(0, points); }
        void decodeFrom(const FBDecode& reader) override { points = reader.getInt(0, 0); }
        int points = 0;
    } written, nested, alone;
    written.points = 12;
    FBEncode record;
    record.addFBEncodeable(3, written);

    EXPECT_TRUE(Decoded(record.toByteArray()).getFBEncodeable(3, nested));
    EXPECT_TRUE(FBEncodeable::decodeFrom(written.toByteArray(), alone));
    EXPECT_EQ(nested.points, 12);
    EXPECT_EQ(alone.points, 12);
}

TEST(NumberTexts, HexadecimalAndBase36) {
    // With an odd number of digits the last one forms a byte of its own, so "c" becomes 0C.
    EXPECT_THAT(HexaStringToByteArray("aBc"), ElementsAre(0xAB, 0x0C));
    EXPECT_THROW(HexaStringToByteArray("1g"), Error);

    Bytes bytes{1, 0}, zeros{0, 0}, tooLong(281);
    // Read with the high byte first, 1 0 is 256 = 7 * 36 + 4, hence "74". With true the low byte
    // comes first and the value is 1. That call also reverses the caller's array in place, so
    // bytes holds 0 1 afterwards.
    EXPECT_EQ(ToBase36(bytes, false), "74");
    EXPECT_EQ(ToBase36(bytes, true), "1");
    EXPECT_THAT(bytes, ElementsAre(0, 1));
    EXPECT_EQ(ToBase36(zeros, false), "");
    // The length alone decides here: all 281 bytes are zero, and zeros otherwise give an empty
    // text.
    EXPECT_THROW(ToBase36(tooLong, false), Error);

    EXPECT_EQ(LongToBase36(36 + 35), "1z");
    EXPECT_EQ(Base36ToLong("1Z"), 36 + 35);
    EXPECT_THROW(LongToBase36(-1), Error);
}

TEST(NumberTexts, Base62ComesBack) {
    EXPECT_EQ(HexaStringToBase62("FF"), "z7");
    EXPECT_EQ(HexaStringToBase62("00"), "00");
    // The runs of zero bytes matter, because a conversion that treated the input as one number
    // would lose how many there were.
    for (const char* digits : {"", "FF", "F0F8", "000000", "FFFFFFFFFF", "0123456789ABCDEF"})
        EXPECT_EQ(FromBase62(HexaStringToBase62(digits)), Hex(digits)) << digits;
}

TEST(RecordParts, TextsByUnitAndBigEndianLongs) {
    Bytes bytes;
    writeStringUTF8(bytes, u"");
    // The explicit length of 5 units is needed because the text contains a zero character. That
    // character is written as C080, and each half of the surrogate pair gets three bytes of its
    // own, so the total is 1 + 2 + 2 + 3 + 3 = 11, the 0B in front.
    writeStringUTF8(bytes, std::u16string_view(u"a\0\u00E9\U0001F600", 5));
    EXPECT_EQ(bytes, Hex("00 0B 61 C080 C3A9 EDA0BD EDB880"));

    const std::uint8_t minus256[]{0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0};
    EXPECT_EQ(readLong(minus256), -256);
}

// Reversing byte by byte would swap the two bytes of the accented letter and leave invalid UTF-8.
TEST(NumberTexts, ReversingKeepsCharactersWhole) { EXPECT_EQ(Reverse("h\u00E9a"), "a\u00E9h"); }

}  // namespace
}  // namespace game
