#include "engine/script/Snapshot.hpp"

#include <cstdio>

#include "engine/assets/Image.hpp"
#include "engine/assets/Jpeg.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/DataText.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Random.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/script/NamedValues.hpp"
#include "engine/view/View.hpp"

namespace engine {
namespace {

/// Appends the bytes of things that have no padding.
template <class... Plain>
void AppendBytes(std::string& state, const Plain&... things) {
    (state.append(reinterpret_cast<const char*>(&things), sizeof things), ...);
}

void AppendComponent(std::string& state, const Component& component) {
    state += component.GetClass().Name();
    AppendBytes(state, component.IsOn());
    for (const Field& field : component.GetClass().Fields()) state += WriteJson(field.Read(&component)) + ',';
}

void AppendTree(std::string& state, const SceneObject& object) {
    state += object.name;
    AppendBytes(state, object.IsOn(), object.ChildCount(), object.LocalPosition(), object.LocalRotation(),
                object.LocalScale());
    for (const auto& component : object.Components()) AppendComponent(state, *component);
    object.ForEachChild([&](const SceneObject& child) { AppendTree(state, child); });
}

}  // namespace

void Snapshot::WritePicture(const std::string& path) { WritePicture(path, *View::Capture()); }

void Snapshot::WritePicture(const std::string& path, const Image& picture) {
    const std::vector<std::uint8_t> bytes = path.ends_with(".jpg") ? ToJpeg(picture) : picture.ToPng();
    std::FILE* file = std::fopen(path.c_str(), "wb");
    const bool isWritten = file && std::fwrite(bytes.data(), 1, bytes.size(), file) == bytes.size();
    const bool isClosed = file && std::fclose(file) == 0;
    if (!isWritten || !isClosed) Fail("the picture {} cannot be written", path);
}

std::uint64_t Snapshot::Digest() {
    std::string state;
    // A copy draws the number, so that taking a digest does not change the run.
    AppendBytes(state, Clock::GameTime(), Clock::Utc().steps, Random(Random::Shared()).Unit());
    for (const std::string& name : NamedValues::Names()) state += WriteJson(*NamedValues::Read(name)) + ',';
    for (const Ref<SceneObject> root : Scenes::Roots()) AppendTree(state, *root);
    return std::hash<std::string>()(state);
}

}  // namespace engine
