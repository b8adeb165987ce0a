/*
 * Carries one bundle from its bytes to an open `Bundle`. `Download` starts the transfer, `OnReply`
 * checks what came, and `Take` turns the bytes into a shelf that waits unopened until `GetBundle`
 * is called. The pointer to the download also serves as the state: while it is set the request is
 * under way, and each way of finishing clears it.
 */
#include "engine/assets/BundleRequest.hpp"

#include <utility>

#include "engine/assets/BundleCache.hpp"
#include "engine/assets/BundleShelf.hpp"
#include "engine/net/HttpRequest.hpp"

namespace engine {
namespace {

/// Without the query, which may hold a secret.
std::string_view FileNameIn(std::string_view address) {
    // "packs/forest.zip?v=2" gives "forest.zip". Cutting at "@" as well keeps a user name and
    // password before a bare host out of the name.
    const std::string_view path = address.substr(0, address.find_first_of("?#"));
    return path.substr(path.find_last_of("/@") + 1);
}

}  // namespace

BundleRequest::BundleRequest(std::string_view address) : name(FileNameIn(address)) {}

BundleRequest::~BundleRequest() { Drop(); }

float BundleRequest::Progress() const { return download ? download->Progress() : 1; }

Ref<Bundle> BundleRequest::GetBundle() {
    // The exchange makes opening happen once: after an unload there is nothing left to open, and
    // the reference reads none.
    if (unopened) bundle = Bundle::Open(std::exchange(unopened, nullptr));
    return bundle;
}

void BundleRequest::Drop() {
    // After the end of a download this changes nothing, so a result or an earlier error stays as
    // it was.
    if (!download) return;
    download->Drop();
    // The fallback text makes sure that a cancelled request never looks like a success.
    error = download->Error().empty() ? "dropped" : download->Error();
    download = nullptr;
}

void BundleRequest::Download(std::string_view address, std::uint32_t checksum, Keeper keep) {
    download = HttpRequest::Get(address);
    download->SetLargestReply(LargestDownload);
    download->SetLongestSilence(LongestSilence);
    // The exchange clears `download` before `OnReply` runs, so the request already counts as done
    // there, while the temporary pointer keeps the reply alive until the call returns.
    download->WhenDone(
        On(this, [this, checksum, keep] { OnReply(*std::exchange(download, nullptr), checksum, keep); }));
}

void BundleRequest::OnReply(const HttpRequest& reply, std::uint32_t checksum, const Keeper& keep) {
    if (!reply.Error().empty()) {
        error = reply.Error();
    } else if (checksum != 0 && BundleCache::ChecksumOf(reply.Bytes()) != checksum) {
        error = "the checksum differs";
    } else if (Take(reply.Bytes()) && keep) {
        // `Take` received its own copy, so the reply's bytes are still whole here. Bytes that are
        // no bundle do not get this far, and leave the error empty.
        keep(reply.Bytes());
    }
}

bool BundleRequest::Take(std::vector<std::uint8_t> bytes) {
    unopened = BundleShelf::Open(name, std::move(bytes));
    return unopened != nullptr;
}

}  // namespace engine
