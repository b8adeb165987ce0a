#include "engine/drawing/Material.hpp"

#include "engine/assets/ContentNode.hpp"
#include "engine/assets/Image.hpp"

namespace engine {

void Material::Describe(ClassList<Material>& it) {
    FIELDS(shader, colour, picture, pictureScale, pictureOffset, rim, queue, tintFrom, glowFrom, dissolveFrom);
}

void Material::Read(const ContentFile& file) {
    const ContentNode root = file.Json();
    root.ReadFields(*this, {"numbers", "colours", "pictures"});
    for (const ContentNode& member : root["numbers"].Members()) {
        if (float given = 0; member.Read(given)) values.SetNumber(member.Name(), given);
    }
    for (const ContentNode& member : root["colours"].Members()) {
        if (Colour given; member.Read(given)) values.SetColour(member.Name(), given);
    }
    for (const ContentNode& member : root["pictures"].Members()) {
        if (Held<Image> given; member.Read(given)) values.SetPicture(member.Name(), given);
    }
}

}  // namespace engine
