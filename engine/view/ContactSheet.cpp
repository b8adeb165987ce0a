#include "engine/view/ContactSheet.hpp"

#include <algorithm>
#include <filesystem>
#include <fstream>

#include "engine/assets/Resources.hpp"
#include "engine/core/At.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"
#include "engine/drawing/Mesh.hpp"
#include "engine/drawing/model/ModelKit.hpp"
#include "engine/input/Device.hpp"
#include "engine/scene/Template.hpp"
#include "engine/view/SheetCell.hpp"

namespace engine {
namespace {

using SheetCells = std::vector<SheetCell>;

constexpr float ClipMoments[] = {0, 0.25f, 0.5f, 0.75f};
constexpr std::size_t MostCells = 66;
constexpr int CellGap = 2;

struct SheetLayout {
    std::size_t mostCells;
    int columns;
    glm::ivec2 cell;
};

constexpr SheetLayout SheetLayouts[] = {
    {4, 2, {960, 540}},
    {6, 3, {640, 480}},
    {16, 4, {480, 360}},
    {MostCells, 6, {320, 240}},
};

/// Each group becomes a model of its own, in grey where it names no colour.
SheetCells CellsOfKit(const std::string& path, const ModelKit& kit) {
    SheetCells cells;
    for (const auto& [name, group] : kit.groups) {
        if (group->file != kit.looseLines->file) continue;
        const std::string model = fmt::format("{}/{}", path, name);
        Resources::Put(model + ".model", fmt::format("include {}\ndefault col=#808080\n{}", path, name));
        cells.push_back({.path = model, .caption = name});
    }
    return cells;
}

/// Brings in a picture from outside the content, such as one that a script has drawn.
SheetCells CellOfFile(const std::string& file) {
    std::ifstream stream(file, std::ios::binary);
    if (!stream) Fail("the picture {} cannot be read", file);
    Resources::Put(file, std::string(std::istreambuf_iterator<char>(stream), {}));
    const std::filesystem::path path = file;
    return {{.path = path.parent_path() / path.stem(), .caption = path.stem()}};
}

SheetCells CellsAt(const std::string& path) {
    if (path.starts_with('/')) return CellOfFile(path);
    if (Resources::Get<Template>(path) || Resources::Get<Mesh>(path) || Resources::Get<Image>(path))
        return {{.path = path, .caption = path}};
    if (const Ref<ModelKit> kit = Resources::Get<ModelKit>(path)) return CellsOfKit(path, *kit);

    SheetCells cells;
    for (const auto& paths :
         {Resources::Paths<Template>(path), Resources::Paths<Mesh>(path), Resources::Paths<Image>(path)}) {
        for (const std::string& inner : paths) {
            if (std::ranges::count(cells, inner, &SheetCell::path) == 0)
                cells.push_back({.path = inner, .caption = inner});
        }
    }
    if (cells.empty()) Fail("there is nothing to show at {}", path);
    return cells;
}

SheetCells InClips(const SheetCells& figures, const std::vector<std::string>& clips) {
    SheetCells cells;
    for (SheetCell cell : figures) {
        for (const std::string& clip : clips) {
            for (const float moment : ClipMoments) {
                cell.clip = clip;
                cell.moment = moment;
                cell.caption = fmt::format("{} at {}%", clip, moment * 100);
                cells.push_back(cell);
            }
        }
    }
    return clips.empty() ? figures : cells;
}

SheetCells FromSides(const SheetCells& things, const std::vector<std::string>& sides) {
    SheetCells cells;
    for (SheetCell cell : things) {
        for (const std::string& side : sides) {
            cell.side = ParseReal(side);
            if (!cell.side) Fail("the side \"{}\" is no number of degrees", side);
            cells.push_back(cell);
        }
    }
    return sides.empty() ? things : cells;
}

/// Cuts the list that follows `mark` off the text.
std::vector<std::string> CutList(std::string& text, char mark) {
    const std::size_t at = text.find(mark);
    if (at == text.npos) return {};
    const std::vector<std::string> list = SplitNonEmpty(text.substr(at + 1), ',');
    text.resize(at);
    return list;
}

SheetCells CellsOf(std::string subject) {
    const std::vector<std::string> sides = CutList(subject, ':');
    const std::vector<std::string> clips = CutList(subject, '@');
    return FromSides(InClips(CellsAt(subject), clips), sides);
}

void Paste(const Image& picture, Image& sheet, const glm::ivec2& corner) {
    const std::span<std::uint8_t> target = sheet.BytesToChange();
    const int rowLength = picture.Width() * Image::BytesPerPixel;
    for (int row = 0; row < picture.Height(); ++row) {
        std::copy_n(picture.Bytes().begin() + row * rowLength, rowLength,
                    target.begin() + ((corner.y + row) * sheet.Width() + corner.x) * Image::BytesPerPixel);
    }
}

}  // namespace

Held<Image> DrawContactSheet(const std::vector<std::string>& subjects) {
    SheetCells cells;
    for (const std::string& subject : subjects) std::ranges::copy(CellsOf(subject), std::back_inserter(cells));
    if (cells.empty() || cells.size() > MostCells)
        Fail("a sheet holds 1 to {} pictures, not {}", MostCells, cells.size());
    if (cells.size() == 1) {
        cells.begin()->caption.clear();
        return cells.begin()->Draw();
    }

    const SheetLayout& layout = *std::ranges::lower_bound(SheetLayouts, cells.size(), {}, &SheetLayout::mostCells);
    const int count = static_cast<int>(cells.size());
    const int rows = (count + layout.columns - 1) / layout.columns;
    const glm::ivec2 step = layout.cell + CellGap;
    const auto sheet = Held<Image>::Make(step.x * layout.columns - CellGap, step.y * rows - CellGap, Colour{0, 0, 0});
    Device::SetScreenSize(layout.cell.x, layout.cell.y);
    for (int index = 0; index < count; ++index) {
        const glm::ivec2 place(index % layout.columns, rows - 1 - index / layout.columns);
        Paste(*At(cells, index).Draw(), *sheet, place * step);
    }
    return sheet;
}

}  // namespace engine
