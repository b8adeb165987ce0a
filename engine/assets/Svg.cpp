/*
 * Accepts a drawing only if it consists of listed elements, refers to nothing but its own parts
 * and stays within a limit of drawing work, and throws otherwise. The constructor parses the text,
 * checks the sides, has `SvgInspector` walk the tree, and then keeps a fresh print of that tree in
 * place of the input. The inspector walks twice: ids are gathered first, because an attribute may
 * refer to a part further down, and then work is added up in units of one shape, following each
 * reference.
 */
#include "engine/assets/Svg.hpp"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <map>
#include <span>
#include <sstream>

#include <pugixml.hpp>

#include "engine/core/Error.hpp"

namespace engine {
namespace {

// No picture within the picture, no included file and no style sheet: each can name an address.
constexpr std::string_view SvgElements[] = {"svg",
                                            "g",
                                            "defs",
                                            "use",
                                            "symbol",
                                            "title",
                                            "desc",
                                            "path",
                                            "rect",
                                            "circle",
                                            "line",
                                            "polyline",
                                            "polygon",
                                            "ellipse",
                                            "linearGradient",
                                            "radialGradient",
                                            "stop",
                                            "text",
                                            "pattern",
                                            "mask",
                                            "clipPath",
                                            "filter",
                                            "tspan",
                                            "feMergeNode",
                                            "feDistantLight",
                                            "feFuncR",
                                            "feFuncG",
                                            "feFuncB",
                                            "feFuncA",
                                            "fePointLight",
                                            "feSpotLight"};
constexpr std::string_view FilterSteps[] = {
    "feBlend",      "feColorMatrix", "feComponentTransfer", "feComposite", "feDiffuseLighting", "feDisplacementMap",
    "feDropShadow", "feFlood",       "feGaussianBlur",      "feMerge",     "feOffset",          "feSpecularLighting",
    "feTurbulence"};

/// A step of a filter counts as a shape for so many of the picture's pixels, each of which it may keep in memory.
constexpr double FilteredPixelsPerShape = 2000;
constexpr double DashesPerShape = 20;
constexpr int MostOctaves = 8;

bool IsAmong(std::span<const std::string_view> names, std::string_view name) {
    return std::ranges::find(names, name) != names.end();
}

/// The sizes of all numbers in a text, added up.
double SumOfNumbers(std::string_view text) {
    double sum = 0;
    for (const char *at = text.data(), *end = at + text.size(); at != end;) {
        double number = 0;
        // Where no number starts, `number` stays 0 and the walk moves on by one character: "M10
        // 20L-5,0" gives 35.
        const char* next = std::from_chars(at, end, number).ptr;
        sum += std::abs(number);
        at = std::max(next, at + 1);
    }
    return sum;
}

/// Too many rather than too few: no outline is seven times as long as all its numbers together.
double DashesOf(const pugi::xml_node& element) {
    const double period = SumOfNumbers(element.attribute("stroke-dasharray").value());
    if (period == 0) return 0;
    // Children and the target of a `use` inherit the dashes, but their outlines would not be
    // measured here.
    if (element.first_child() || element.name() == std::string_view("use")) Fail("only a single shape can have dashes");
    double length = 0;
    for (const char* name : {"d", "points", "x1", "y1", "x2", "y2", "width", "height", "r", "rx", "ry"}) {
        length += 7 * SumOfNumbers(element.attribute(name).value());
    }
    return length / period;
}

/// Walks a drawing as the rasteriser would, and throws at the first thing that is not allowed.
class SvgInspector {
public:
    // A picture of 200 by 100 pixels makes each filter step cost 1 + 20000 / 2000 = 11 shapes. The
    // sum that `WorkOf` returns is not needed, since going over the limit throws on the way.
    SvgInspector(const pugi::xml_node& root, int pixels) : filterStepWork(1 + pixels / FilteredPixelsPerShape) {
        GatherIds(root, 0);
        WorkOf(root, 0);
    }

private:
    // References deepen the count as children do, so a part that includes itself runs into this
    // limit and needs no list of visited parts.
    static void CheckDepth(int depth) {
        if (depth > Svg::DeepestNesting)
            Fail("it nests deeper than {}, or a part includes itself", Svg::DeepestNesting);
    }

    void GatherIds(const pugi::xml_node& element, int depth) {
        CheckDepth(depth);
        const std::string_view id = element.attribute("id").value();
        // With two parts of one id, the work counted here could be that of another part than the
        // one drawn.
        if (!id.empty() && !named.emplace(id, element).second) Fail("two parts have the id \"{}\"", id);
        for (const pugi::xml_node& child : element.children()) GatherIds(child, depth + 1);
    }

    double OwnWorkOf(const pugi::xml_node& element) const {
        // A rect of 100 by 50 with the dashes "5 5" has a length of at most 7 * 150 = 1050, so 105
        // dashes, and costs 1 + 105 / 20 = 6.25.
        if (IsAmong(SvgElements, element.name())) return 1 + DashesOf(element) / DashesPerShape;
        if (!IsAmong(FilterSteps, element.name())) Fail("<{}> is not allowed", element.name());
        const int octaves = element.attribute("numOctaves").as_int(1);
        if (octaves > MostOctaves) Fail("noise has at most {} octaves", MostOctaves);
        return filterStepWork;
    }

    /// The part that an attribute refers to, or none.
    pugi::xml_node TargetOf(const pugi::xml_attribute& attribute) const {
        const std::string_view name = attribute.name();
        std::string_view value = attribute.value();
        const auto refuse = [&] { Fail("{}=\"{}\" names no part of this picture", name, attribute.value()); };
        // A style could carry references and dashes that are looked for only in attributes of
        // their own, and `GatherIds` does not read `xml:id`.
        if (name == "style" || name == "xml:id") Fail("the attribute \"{}\" is not allowed", name);
        // In `href` and `xlink:href` the whole value is the reference. Elsewhere it must stand in
        // `url(...)`, and any other bracket outside a transform is refused, even
        // fill="rgb(1,2,3)".
        if (!name.ends_with("href")) {
            // Other brackets could hide an address, or filters that are not counted.
            if (name.ends_with("ransform") || value.find('(') == value.npos) return {};
            if (!value.starts_with("url(") || !value.ends_with(')')) refuse();
            // Cuts "url(" and the last bracket: of the 7 characters in "url(#a)" the 2 from the
            // fifth on remain, "#a".
            value = value.substr(4, value.size() - 5);
        }
        const auto found = value.starts_with('#') ? named.find(value.substr(1)) : named.end();
        if (found == named.end()) refuse();
        return found->second;
    }

    double WorkOf(const pugi::xml_node& element, int depth) {
        CheckDepth(depth);
        // Text has no element name, so `OwnWorkOf` would refuse it.
        if (element.type() != pugi::node_element) return 0;
        double work = OwnWorkOf(element);
        // The limit is checked after each child, not at the end. Parts that each use the next one
        // twice double the work per level, 1024 times after ten, and the walk itself would take as
        // long.
        for (const pugi::xml_node& child : element.children()) work = Capped(work + WorkOf(child, depth + 1));

        // Kept apart because it multiplies: a group of 10 plain shapes costs 11, and filled with a
        // pattern that costs 5 it comes to 11 * (1 + 5) = 66.
        double patternWork = 0;
        for (const pugi::xml_attribute& attribute : element.attributes()) {
            const pugi::xml_node target = TargetOf(attribute);
            const bool isPattern = target.name() == std::string_view("pattern");
            if (target) (isPattern ? patternWork : work) += WorkOf(target, depth + 1);
            // Called only to throw in time; the sum is left as it is.
            Capped(work + patternWork);
        }
        // A pattern is drawn anew for each shape that inherits it.
        return Capped(work * (1 + patternWork));
    }

    static double Capped(double work) {
        // Written as a negation so that NaN, for which every such comparison is false, is refused
        // too.
        if (!(work <= Svg::MostShapes)) Fail("it has too many shapes, repeats or filters");
        return work;
    }

    double filterStepWork;
    std::map<std::string_view, pugi::xml_node> named;
};

int SideOfSvg(const pugi::xml_node& root, const char* attribute) {
    const std::string_view given = root.attribute(attribute).value();
    int pixels = 0;
    // The whole text must be digits: "64px" and "6.5" stop early. A missing or overflowing number
    // leaves `pixels` at 0, which is below the least side.
    const char* end = std::from_chars(given.data(), given.data() + given.size(), pixels).ptr;
    if (end != given.data() + given.size() || pixels < 1 || pixels > Svg::LongestSide) {
        Fail("its {} must be a whole number of pixels from 1 to {}", attribute, Svg::LongestSide);
    }
    return pixels;
}

}  // namespace

Svg::Svg(std::string_view file) {
    if (file.size() > LargestFile) Fail("it is longer than {} bytes", LargestFile);
    pugi::xml_document document;
    const pugi::xml_parse_result parsed =
        document.load_buffer(file.data(), file.size(), pugi::parse_default, pugi::encoding_utf8);
    if (!parsed) {
        const std::string_view before = file.substr(0, static_cast<std::size_t>(parsed.offset));
        Fail("line {}: {}", std::ranges::count(before, '\n') + 1, parsed.description());
    }

    const pugi::xml_node root = document.child("svg");
    if (!root) Fail("it has no <svg>");
    width = SideOfSvg(root, "width");
    height = SideOfSvg(root, "height");
    SvgInspector{root, width * height};

    // Prints the tree that was inspected, from the root down. Comments and a document type are not
    // in it, as the default parsing drops them.
    std::ostringstream checked;
    root.print(checked, "", pugi::format_raw);
    text = std::move(checked).str();
}

}  // namespace engine
