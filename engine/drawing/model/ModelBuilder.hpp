#pragma once

namespace engine {

class ContentFile;
class Mesh;

/// Fills an empty mesh from a ".model" file. A damaged file is reported with its line, and gives a plain box.
void ReadModel(Mesh& mesh, const ContentFile& file);

}  // namespace engine
