/*
 * Decides by a file's ending what asset it holds and how that is made. A table built at compile
 * time pairs each ending with a class, a function that makes an empty asset and one that fills it
 * from a file. A shelf looks the kind up when a file is put on it, and later calls `make` and then
 * `read`, so an asset exists before its content does.
 */
#include "engine/assets/AssetKinds.hpp"

#include "engine/animation/AnimatorGraph.hpp"
#include "engine/animation/Clip.hpp"
#include "engine/assets/Image.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/audio/Sound.hpp"
#include "engine/core/Class.hpp"
#include "engine/drawing/Material.hpp"
#include "engine/drawing/Mesh.hpp"
#include "engine/drawing/model/ModelKit.hpp"
#include "engine/physics/LayerTable.hpp"
#include "engine/scene/SceneTemplate.hpp"
#include "engine/ui/Atlas.hpp"
#include "engine/ui/Font.hpp"

namespace engine {
namespace {

/// `T` has a constructor without arguments and `void Read(const ContentFile&)`.
template <class T>
constexpr AssetKind Kind(std::string_view ending, std::string_view code) {
    // The lambdas capture nothing, so they become plain function pointers and the table can be
    // `constexpr`. The cast is unchecked: the asset given to `read` must come from `make` of the
    // same kind.
    return {ending, code, &ClassOf<T>, [] { return Held<Asset>(Held<T>::Make().Get()); },
            [](Asset& asset, const ContentFile& file) { static_cast<T&>(asset).Read(file); }};
}

// The first ending that fits holds, so plain ".json" stands last.
// clang-format off
constexpr AssetKind Kinds[] = {
    Kind<Template>(".template.json", "tpl"),
    Kind<SceneTemplate>(".scene.json", "scn"),
    Kind<Image>(".svg", "png"),
    Kind<Image>(".png", "png"),
    Kind<Image>(".jpg", "png"),
    Kind<Mesh>(".mesh.json", "msh"),
    Kind<Mesh>(".model", "msh"),
    Kind<ModelKit>(".kit", "kit"),
    Kind<Material>(".material.json", "mat"),
    Kind<Clip>(".clip.json", "clp"),
    Kind<AnimatorGraph>(".animator.json", "anm"),
    Kind<Atlas>(".atlas.json", "atl"),
    Kind<Font>(".font.json", "fnt"),
    Kind<LayerTable>(".layers.json", "lay"),
    Kind<Sound>(".wav", "snd"),
    Kind<Sound>(".ogg", "snd"),
    Kind<Sound>(".sound.json", "snd"),
    Kind<TextAsset>(".txt", "txt"),
    Kind<TextAsset>(".xml", "txt"),
    Kind<TextAsset>(".json", "txt"),
    Kind<TextAsset>(".steps", "txt"),
};
// clang-format on

}  // namespace

const AssetKind* KindOfFile(std::string_view path) {
    // "ui/main.template.json" meets ".template.json" before ".json", so it is a template and not a
    // text. Letter case counts: "a.PNG" has no kind.
    for (const AssetKind& kind : Kinds) {
        if (path.ends_with(kind.ending)) return &kind;
    }
    return nullptr;
}

bool IsAssetClass(const Class& type) {
    // A class finds its base only when that is known already.
    Class::Of<Template>();
    return type.IsA(Class::Of<Asset>());
}

}  // namespace engine
