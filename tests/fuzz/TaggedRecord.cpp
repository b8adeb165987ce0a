#include <climits>

#include "game/profile/FBDecode.hpp"
#include "game/profile/FBEncode.hpp"
#include "tests/fuzz/Targets.hpp"

namespace game {
namespace {

FBEncode SingleValues() {
    FBEncode record;
    record.addBoolean(0, true);
    record.addInt(1, -300);
    record.addLong(2, INT64_MAX);
    record.addUnixTime(3, 1'900'000'000);
    record.addFloat(40, 0.5f);
    record.addDouble(500, -1e30);
    record.addString(70'000, "naïve 日本");
    record.addBinary(INT_MAX, Bytes{0, 255});
    return record;
}

FBEncode Arrays() {
    FBEncode record;
    record.addArrayShort(1, std::vector<std::int16_t>{-1, 2});
    record.addArrayInt(2, std::vector{INT_MIN, 0, 7});
    record.addArrayLong(3, std::vector<std::int64_t>{INT64_MIN, 5});
    record.addArrayFloat(4, std::vector{1.5f});
    record.addArrayDouble(5, std::vector{2.5, 1e300});
    record.addArrayString(6, std::vector<std::string>{"a", ""});
    record.addArrayBinary(7, std::vector<Bytes>{{1, 2}, {}});
    return record;
}

FBEncode Objects() {
    FBEncode record;
    record.addFBEncode(1, SingleValues());
    record.addArrayFBEncode(2, std::vector{Arrays(), FBEncode()});
    return record;
}

/// So many that the reader indexes them.
FBEncode ManyEntries() {
    FBEncode record;
    for (int key = 0; key < 40; ++key) record.addInt(key * 37, key);
    return record;
}

void AskForEveryKind(const FBDecode& record) {
    for (const int key : record.keysBetween(INT_MIN, INT_MAX)) {
        Require(record.containsKey(key), "a key that is listed is found");
        record.getBoolean(key, false);
        record.getInt(key, 0);
        record.getLong(key);
        record.getUnixTime(key);
        record.getFloat(key, 0);
        record.getDouble(key);
        record.getString(key);
        TextOf(record.getBinary(key));
        record.getArrayShort(key);
        record.getArrayInt(key);
        record.getArrayLong(key);
        record.getArrayFloat(key);
        record.getArrayDouble(key);
        record.getArrayString(key);
        for (const ByteView bytes : record.getArrayBinary(key)) TextOf(bytes);
        if (const std::optional<FBDecode> object = record.getFBDecode(key)) AskForEveryKind(*object);
        for (const FBDecode& object : record.getArrayFBDecode(key)) AskForEveryKind(object);
    }
}

class TaggedRecord : public FuzzTarget {
    std::vector<std::string> Seeds() override {
        return {TextOf(SingleValues().bytes()), TextOf(Arrays().bytes()), TextOf(Objects().bytes()),
                TextOf(ManyEntries().bytes())};
    }

    void Take(std::string_view input) override {
        FBDecode record;
        const bool isWhole = record.decode(BytesOf(input)) && !record.wasCutShort();
        AskForEveryKind(record);
        if (!isWhole) return;

        const Bytes entries = record.entriesBetween(INT_MIN, INT_MAX);
        FBDecode copy;
        Require(copy.decode(entries) && !copy.wasCutShort(), "the entries of a whole record make a whole record");
        Require(copy.keysBetween(INT_MIN, INT_MAX) == record.keysBetween(INT_MIN, INT_MAX), "no key is lost");
    }
};

}  // namespace

std::unique_ptr<FuzzTarget> FuzzTaggedRecord() { return std::make_unique<TaggedRecord>(); }

}  // namespace game
