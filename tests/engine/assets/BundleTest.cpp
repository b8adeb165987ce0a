/*
 * Checks bundles, which are zip files opened from bytes in memory, and the cache that holds
 * downloaded ones on disk by address and version. The bundle tests open sound or deliberately
 * damaged bytes and compare the log as well as the result. In the cache tests Serve replaces the
 * network's replies, Finished runs the program until a request is done, and TextIn reads the text
 * it brought. Serve therefore has to come before the fetch that it is to answer.
 */
#include "engine/app/App.hpp"
#include "engine/assets/BundleCache.hpp"
#include "engine/assets/Files.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/net/Net.hpp"
#include "engine/scene/Template.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/TemporaryFolder.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

constexpr const char* Address = "http://cdn.test/live/Guns.zip?key=secret";

std::vector<std::uint8_t> AsBytes(const std::string& text) { return {text.begin(), text.end()}; }

/// A bundle of one text, whose size unpacked is stated as `size`.
std::string BundleThatClaims(std::uint32_t size) {
    // "PK\1\2" opens a file's entry in the zip's central directory, and the unpacked size lies 24
    // bytes into it. The size in the header before the data stays as it was, so the two disagree.
    // The copy uses the machine's byte order, which fits zip on little-endian machines.
    constexpr std::size_t SizeInDirectoryEntry = 24;
    std::string bytes = BundleBytes({{"Big.txt", std::string(1000, 'a')}});
    std::memcpy(&bytes[bytes.find("PK\1\2") + SizeInDirectoryEntry], &size, sizeof size);
    return bytes;
}

TEST(Bundle, NamesMatchWithoutFolderEndingAndCase) {
    const Ref<Bundle> bundle = OpenBundle({{"Event/Boss.template.json", "{}"},
                                           {"Event/Prizes.txt", "gold"},
                                           {"Old/Prizes.txt", "tin"},
                                           {"v1.5.json", "1"}});
    // Names become lower case, ".template.json" turns into ".tpl" and plain ".json" into ".txt".
    // The dot inside "v1.5" is no ending and stays.
    EXPECT_THAT(bundle->Names(), ElementsAre("event/boss.tpl", "event/prizes.txt", "old/prizes.txt", "v1.5.txt"));
    for (const std::string& name : bundle->Names()) EXPECT_TRUE(bundle->Has(name)) << name;
    // "Other/Boss" is found although the file lies in "Event": a folder that does not match is no
    // obstacle.
    for (const char* name : {"BOSS", "Other/Boss", "Boss.template.json"})
        EXPECT_TRUE(bundle->Get<Template>(name)) << name;
    // Two files are called prizes, and here the folder decides between them.
    EXPECT_EQ(bundle->Get<TextAsset>("old/prizes")->text, "tin");
    EXPECT_EQ(bundle->Get<TextAsset>("V1.5")->text, "1");
    // The type counts as well: Boss is there, but as a template.
    EXPECT_FALSE(bundle->Get<TextAsset>("Boss"));
    EXPECT_FALSE(bundle->Has("Event"));
}

TEST(Bundle, UnloadingEndsReferencesButNotWhatIsHeldOrKept) {
    const Ref<Bundle> bundle = OpenBundle({{"A.txt", "a"}});
    const Ref<TextAsset> text = bundle->Get<TextAsset>("A");
    // A Ref goes empty when its asset is unloaded, while a Held keeps the asset alive, as the last
    // comparison shows.
    const Held<TextAsset> shown = text;
    bundle->Unload();
    EXPECT_FALSE(bundle || text);

    const Ref<Bundle> other = OpenBundle({{"B.txt", "b"}});
    const Ref<TextAsset> kept = other->Get<TextAsset>("B");
    other->Unload(Bundle::Loaded::Keep);
    // Running frames gives a delayed removal the chance to happen before `kept` is read.
    RunFrames();
    EXPECT_EQ(shown->text + kept->text, "ab");
    EXPECT_THAT(Bundle::AllOpen(), IsEmpty());
}

TEST(Bundle, OneThatIsDamagedOrUnsafeIsRefusedWithOneLine) {
    // A zip is read from the record at its end, which is at least 22 bytes long, so cutting off 9
    // bytes makes it unreadable.
    const std::string sound = BundleBytes({{"A.txt", "a"}});
    const std::pair<std::string, std::string> cases[] = {
        {"", "empty"},
        {"<html>Please sign in</html>", "no zip file"},
        {sound.substr(0, sound.size() - 9), "no zip file"},
        {BundleBytes({{"A.txt", ""}, {"x/../../B.txt", ""}}), "file 2 is not plain"},
        {BundleBytes({{"/etc/A.txt", ""}}), "not plain"},
        {BundleThatClaims(1u << 30), "Big.txt unpacks to more than"},
    };
    for (const auto& [bytes, fault] : cases) {
        EXPECT_FALSE(Bundle::Open("Bad.zip", AsBytes(bytes))) << fault;
        EXPECT_THAT(TakeLog(), ElementsAre(AllOf(HasSubstr("Bad.zip"), HasSubstr(fault))));
    }
}

TEST(Bundle, AFewBytesCannotClaimMegabytesOfMemory) {
    EXPECT_FALSE(Bundle::Open("Bad.zip", AsBytes(BundleThatClaims(50'000'000))));
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("claims more bytes than it can hold")));

    // The counterpart: a file of one repeated byte packs extremely well and must still open.
    const std::string sameBytes(4'000'000, 'x');
    EXPECT_TRUE(OpenBundle({{"Big.txt", sameBytes}})->Get<TextAsset>("Big")->text == sameBytes);
}

TEST(Bundle, AFileThatIsNotWhatItsEntrySaysIsNoAsset) {
    // The changed letter leaves the length right, so it takes the checksum to notice it. The other
    // two state 10 and 2000 bytes for a text of 1000. All three bundles open; the damage shows
    // when the asset is asked for.
    std::string altered = BundleBytes({{"Big.txt", "xyz"}});
    altered[altered.find("xyz")] = 'X';
    for (const std::string& bytes : {altered, BundleThatClaims(10), BundleThatClaims(2000)}) {
        EXPECT_FALSE(Bundle::Open("Bad.zip", AsBytes(bytes))->Get<TextAsset>("Big"));
        EXPECT_THAT(TakeLog(), ElementsAre("Bad.zip:Big.txt: its packed bytes are damaged"));
    }
}

void Serve(std::string body, int status = 200) {
    Net::SetStandIn([=](const HttpRequest&) { return Net::Reply{status, body}; });
}

std::shared_ptr<BundleRequest> Finished(std::shared_ptr<BundleRequest> request) {
    EXPECT_TRUE(RunUntil([&] { return request->IsDone(); }));
    return request;
}

std::string TextIn(const std::shared_ptr<BundleRequest>& request) {
    // Needs a request that brought a bundle holding "A", since neither pointer is tested.
    return request->GetBundle()->Get<TextAsset>("A")->text;
}

TEST(BundleCache, ServesAHeldVersionOfflineAfterARestart) {
    const TemporaryFolder folder;
    Files::SetFolder(folder.Path());
    const std::string bytes = BundleBytes({{"A.txt", "one"}});
    Serve(bytes);
    EXPECT_EQ(TextIn(Finished(BundleCache::FetchUncached(Address))), "one");
    EXPECT_THAT(Files::Names("bundle"), IsEmpty());
    EXPECT_EQ(TextIn(Finished(BundleCache::Fetch(Address, 1, BundleCache::ChecksumOf(AsBytes(bytes))))), "one");

    // The reset stands for a restart, after which the same folder is chosen again. Without a
    // network the text can come from nowhere but the disk.
    App::Reset();
    Files::SetFolder(folder.Path());
    Net::SetReach(NetReach::None);
    EXPECT_TRUE(BundleCache::IsHeld(Address, 1));
    // The whole address with its query is part of the key, as is the version.
    EXPECT_FALSE(BundleCache::IsHeld(Address, 2) || BundleCache::IsHeld("http://cdn.test/Guns.zip", 1));
    EXPECT_EQ(TextIn(Finished(BundleCache::Fetch(Address, 1))), "one");
    App::Reset();
}

TEST(BundleCache, ANewVersionReplacesTheOldOnlyWhenItIsComplete) {
    Serve(BundleBytes({{"A.txt", "one"}}));
    Finished(BundleCache::Fetch(Address, 1));

    Serve("busy", 503);
    EXPECT_NE(Finished(BundleCache::Fetch(Address, 2))->Error(), "");

    Serve("<html>Please sign in</html>");
    // A web page sent with status 200 is a successful download, so Error() stays empty and the
    // missing bundle is the one sign of failure. Callers have to look at both.
    const auto portal = Finished(BundleCache::Fetch(Address, 2));
    EXPECT_EQ(portal->Error(), "");
    EXPECT_FALSE(portal->GetBundle());
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("the bundle Guns.zip is refused")));

    Serve(BundleBytes({{"A.txt", "two"}}));
    EXPECT_EQ(Finished(BundleCache::Fetch(Address, 2, 1234))->Error(), "the checksum differs");
    // One request is dropped and the other is let go of by its caller at once. Neither may leave
    // version 2 behind or cost version 1.
    const auto dropped = BundleCache::Fetch(Address, 2);
    dropped->Drop();
    BundleCache::Fetch(Address, 2);
    RunFrames(3);
    EXPECT_NE(dropped->Error(), "");
    EXPECT_TRUE(BundleCache::IsHeld(Address, 1));
    EXPECT_FALSE(BundleCache::IsHeld(Address, 2));

    EXPECT_EQ(TextIn(Finished(BundleCache::Fetch(Address, 2))), "two");
    EXPECT_FALSE(BundleCache::IsHeld(Address, 1));
    EXPECT_EQ(Files::Names("bundle").size(), 1u);
}

TEST(BundleCache, AHeldFileThatIsDamagedIsDownloadedAnew) {
    Serve(BundleBytes({{"A.txt", "one"}}));
    Finished(BundleCache::Fetch(Address, 1));
    Files::Write(Files::Names("bundle").at(0), "torn");
    EXPECT_EQ(TextIn(Finished(BundleCache::Fetch(Address, 1))), "one");
    // The refusal in the log shows that the torn file was tried before the download replaced it.
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Guns.zip is refused")));
}

}  // namespace
}  // namespace engine
