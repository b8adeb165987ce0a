#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Bundle.hpp"

namespace engine {

class HttpRequest;

/// One bundle on its way from the network or from the disk; `BundleCache` makes them. Ask `IsDone` each frame.
/// Letting go of the last reference cancels a download; a bundle that was taken stays open.
class BundleRequest : public Tracked {
public:
    static constexpr std::size_t LargestDownload = std::size_t{256} << 20;
    /// Seconds without a byte from the server after which a download is an error.
    static constexpr double LongestSilence = 30;

    explicit BundleRequest(std::string_view address);
    BundleRequest(const BundleRequest&) = delete;
    ~BundleRequest() override;

    bool IsDone() const { return download == nullptr; }
    /// Empty while under way and after success. It never holds the address, so it may be logged.
    const std::string& Error() const { return error; }
    /// 0..1; 1 when done.
    float Progress() const;

    /// Opens the bundle at the first call. None while under way, after an error and once it was unloaded; none without
    /// an error when the reply was something else than a bundle.
    Ref<Bundle> GetBundle();

    /// Cancels a download, which is then done with an error.
    void Drop();

    std::string LogName() const override { return name; }

private:
    /// Is given the bytes of a download that turned out to be a bundle.
    using Keeper = std::function<void(const std::vector<std::uint8_t>&)>;

    void Download(std::string_view address, std::uint32_t checksum, Keeper keep);
    void OnReply(const HttpRequest& reply, std::uint32_t checksum, const Keeper& keep);
    /// Answers whether the bytes are a bundle.
    bool Take(std::vector<std::uint8_t> bytes);

    std::string name;  ///< the file's name in the address
    std::shared_ptr<HttpRequest> download;
    std::string error;
    std::shared_ptr<BundleShelf> unopened;
    Ref<Bundle> bundle;

    friend class BundleCache;
};

}  // namespace engine
