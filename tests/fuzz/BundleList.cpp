/*
 * Feeds one input to both ways of reading a bundle list, as a packed file and as three texts, and
 * checks what comes out. A refused input gives no list and passes. One that is accepted must keep
 * the promises in `Use`, which later look-ups of parents and file names depend on.
 */
#include "game/online/bundles/BundleList.hpp"

#include "engine/core/Retire.hpp"
#include "engine/core/Text.hpp"
#include "tests/fuzz/Targets.hpp"
#include "tests/support/Content.hpp"

namespace game {
namespace {

constexpr const char* Bundles = R"([{"name":"a","parent":"b","priority":2},{"name":"b","parent":"c"},{"name":"c"}])";
// Two bundles that are each other's parent, and one that is its own.
constexpr const char* Loop = R"([{"name":"a","parent":"b"},{"name":"b","parent":"a"},{"name":"c","parent":"c"}])";
constexpr const char* BuildStates = R"([{"bundleName":"a","version":3,"crc":4000000000,"size":1.5e3}])";
constexpr const char* Configuration =
    R"({"bundleSuffix":"qmobj","useCache":true,"useCRC":"False","downloadThreadsCount":2,"downloadRetryTime":0})";

void Use(const std::optional<BundleList>& list) {
    if (!list) return;
    Require(list->bmConfiger.downloadThreadsCount >= 1, "something can be downloaded");
    for (const auto& [name, bundle] : list->bundleDict) {
        // Of three bundles, one can depend on two others at most. As many parents as bundles would
        // mean that the chain came round again.
        Require(std::ssize(list->getDependList(name)) < list->bundleDict.Count(), "no chain of parents loops");
        Require(list->NameIn(list->FileOf(name)) == name, "a bundle's file leads back to its name");
        list->IsBundleFile(name);
    }
}

/// The input is the list's file, or its three texts with a line for each: few changes get past the file's checksums.
class ListOfBundles : public FuzzTarget {
    std::vector<std::string> Seeds() override {
        return {
            fmt::format("{}\n{}\n{}", Bundles, BuildStates, Configuration), fmt::format("{}\n[]\n{{}}", Loop),
            BundleBytes(
                {{"BundleData.json", Bundles}, {"BuildStates.json", BuildStates}, {"BMConfiger.json", Configuration}})};
    }

    void Take(std::string_view input) override {
        Use(BundleList::Parse(BytesOf(input)));
        Retired::Release();

        std::vector<std::string> texts = Split(input, '\n');
        // Missing lines become empty texts, and lines after the third are dropped.
        texts.resize(3);
        Use(BundleList::FromTexts(texts[0], texts[1], texts[2]));
    }

    // A packed byte can stand for a thousand.
    int MemoryFactor() const override { return 4096; }
};

}  // namespace

std::unique_ptr<FuzzTarget> FuzzBundleList() { return std::make_unique<ListOfBundles>(); }

}  // namespace game
