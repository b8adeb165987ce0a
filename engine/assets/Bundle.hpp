#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Asset.hpp"
#include "engine/core/Class.hpp"

namespace engine {

class BundleShelf;
class SceneTemplate;

/// Downloaded content: a zip file of content files, open until it is unloaded. `BundleCache` fetches them.
/// Names match without folder, ending and letter case; a full path, as `Names` gives it, chooses between equal ones.
class Bundle : public Tracked {
public:
    /// What becomes of references to the assets that were loaded from it.
    enum class Loaded {
        Withdraw,  ///< they read none; what a living object shows stays until that object is gone
        Keep       ///< they stay valid
    };

    /// None, and a log line that calls it `name`, when the bytes are no zip file or one that is unsafe to unpack.
    static Ref<Bundle> Open(const std::string& name, std::vector<std::uint8_t> bytes);
    /// In the order of opening.
    static std::vector<Ref<Bundle>> AllOpen();

    const std::string& Name() const;
    std::string LogName() const override { return Name(); }

    bool Has(std::string_view name) const;

    /// None when it is missing or of another kind, which is no error, or damaged, which is logged once.
    template <class T>
    Ref<T> Get(std::string_view name) const {
        return static_cast<T*>(Find(name, Class::Of<T>()));
    }

    /// Each as lower-case path, dot and a kind of three letters, whatever the file's own ending; sorted.
    std::vector<std::string> Names() const;

    /// Closes it: references to the bundle read none from now on.
    void Unload(Loaded loaded = Loaded::Withdraw);

    /// For the engine: the scene of this name in the bundle that last brought one, open or not; may be none.
    static Ref<SceneTemplate> FindScene(std::string_view name);

private:
    explicit Bundle(std::shared_ptr<BundleShelf> files) : shelf(std::move(files)) {}

    static Ref<Bundle> Open(std::shared_ptr<BundleShelf> files);
    Asset* Find(std::string_view name, const Class& type) const;

    std::shared_ptr<BundleShelf> shelf;

    friend class BundleRequest;
    friend class BundleShelf;
};

}  // namespace engine
