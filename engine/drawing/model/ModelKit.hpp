#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/assets/Asset.hpp"
#include "engine/drawing/model/ModelLine.hpp"

namespace engine {

class ContentFile;
class Material;

/// The text of a ".kit" or ".model" file, read and checked, with all that its includes bring.
class ModelKit : public Asset {
public:
    struct SubMesh {
        std::string name;
        Held<Material> material;  ///< may be none
    };

    std::shared_ptr<const ModelGroup> looseLines;  ///< those outside any group; null until the file is read whole
    /// A group can use only those that stand before it, so none leads back to itself.
    std::map<std::string, std::shared_ptr<const ModelGroup>, std::less<>> groups;
    std::vector<SubMesh> subMeshes;
    float coarseBeyond = 0;  ///< see `Mesh::coarseBeyond`; 0 for a model of one level

    /// Throws at the first slip, with its line.
    void Read(const ContentFile& file);
};

}  // namespace engine
