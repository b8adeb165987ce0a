#include "engine/assets/AssetShelf.hpp"
#include "engine/drawing/Mesh.hpp"
#include "game/Game.hpp"
#include "tests/fuzz/Targets.hpp"

namespace game {
namespace {

constexpr const char* EverySolid = R"(with col=#808080 mottle=.1
box size=1,2,3 bevel=.1 taper=.5 at=1,0,0 turn=0,90,0 scale=2
slab outline=0,0/1,0/.5,.2/1,1/0,1 width=.2 bevel=.01 rough=.1
loft rings=0,1/1,.5,.7/2,.2,.2,.1 sides=5 rag=.1 stain=.5 col=#ff0000/#00ff0080|#0000ff*
pipe path=0,0,0,.1/0,1,0/1,1,0,.05 askew=5,5,5 repeat=2,0,0,1 rows=2,1,0,0
ball size=.5 scatter=3,2,2 chance=.5 fine)";

constexpr const char* Figure = R"(submesh leftArm
submesh rightArm
coarse beyond=9
default skin=#8fa583
group arm
  box bone="Bip001 L Hand" sub=leftArm col=skin wear=1.5 mirror
end
arm skin=#ffffff // a pale one)";

constexpr char KitMark = '@';

/// The input is a model; what follows an @ is the kit "Kit".
class ModelFile : public FuzzTarget {
    std::vector<std::string> Seeds() override {
        return {EverySolid, Figure, fmt::format("include Kit\narm at=1,2,3\n{}{}", KitMark, Figure)};
    }

    void Take(std::string_view input) override {
        const std::size_t mark = std::min(input.find(KitMark), input.size());
        AssetShelf shelf("");
        Put(shelf, "Model.model", input.substr(0, mark));
        Put(shelf, "Kit.kit", input.substr(std::min(mark + 1, input.size())));

        const auto* mesh = static_cast<const Mesh*>(shelf.Find("Model", Class::Of<Mesh>())->Load());
        Require(mesh && !mesh->positions.empty(), "there is always something to draw");
        Require(mesh->Fault().empty() && (!mesh->coarse || mesh->coarse->Fault().empty()), "the mesh can be drawn");
        Require(shelf.Faults().size() <= 2, "a damaged file gives one line");
    }

    static void Put(AssetShelf& shelf, const std::string& file, std::string_view text) {
        shelf.Put(file, [text] { return std::vector<std::uint8_t>(text.begin(), text.end()); });
    }

    // One short line may ask for all the triangles that a model can have, in two levels.
    std::int64_t FreeBytes() const override { return 256 << 20; }
};

}  // namespace

std::unique_ptr<FuzzTarget> FuzzModel() { return std::make_unique<ModelFile>(); }

}  // namespace game
