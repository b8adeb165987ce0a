/*
 * Measures what text and widgets cost in the engine's UI, from a single string to a whole frame.
 * The two width benchmarks take the same string, once through HarfBuzz directly and once through
 * the engine's font; the others go through labels in a scene. Those that build a scene call
 * ListEngineClasses before making objects and App::Reset once the timed loop is done.
 */
#include <string>
#include <vector>

#include <benchmark/benchmark.h>
#include <hb.h>

#include "bench/support/Allocations.hpp"
#include "engine/app/App.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/DrawList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/UiRoot.hpp"

namespace engine {
namespace {

// Both are 20 characters long, so a change from one to the other brings new letters but not more
// of them.
const char* const Texts[] = {"Survive the next day", "Reload twice as fast"};

/// The peer: the same twenty widths asked of the library.
void WidthByHarfBuzz(benchmark::State& state) {
    hb_blob_t* blob = hb_blob_create_from_file("/usr/share/fonts/truetype/dejavu/DejaVuSans.ttf");
    hb_face_t* face = hb_face_create(blob, 0);
    hb_font_t* font = hb_font_create(face);
    std::string text = Texts[0];
    for (auto _ : state) {
        // The string is handed over as changeable, so the compiler must assume new letters each
        // time and cannot work out the sum once before the loop.
        benchmark::DoNotOptimize(text);
        hb_position_t width = 0;
        for (const char letter : text) {
            hb_codepoint_t glyph = 0;
            hb_font_get_nominal_glyph(font, static_cast<hb_codepoint_t>(letter), &glyph);
            // The font's scale is left at its default, so the sum is in font units; the advances
            // are added letter by letter, without shaping or kerning.
            width += hb_font_get_glyph_h_advance(font, glyph);
        }
        benchmark::DoNotOptimize(width);
    }
    hb_font_destroy(font);
    hb_face_destroy(face);
    hb_blob_destroy(blob);
}
BENCHMARK(WidthByHarfBuzz);

void WidthByFont(benchmark::State& state) {
    const Ref<Font> font = Font::Default();
    const std::string text = Texts[0];
    for (auto _ : state) benchmark::DoNotOptimize(font->Width(text, 20));
}
BENCHMARK(WidthByFont);

/// With the argument 1 the text changes each time, with 0 never.
void SetTextThenWidth(benchmark::State& state) {
    ListEngineClasses();
    const Ref<Label> label = Scenes::Make("Label")->Add<Label>();
    label->SetOverflow(Overflow::ResizeFreely);
    const std::string texts[] = {Texts[0], Texts[1]};
    std::int64_t index = 0;
    for (auto _ : state) {
        // With the argument 1 the index goes 1, 0, 1, 0; with 0 it stays 0, so the label gets the
        // text it already has.
        label->SetText(texts[index ^= state.range()]);
        benchmark::DoNotOptimize(label->Width());
    }
    App::Reset();
}
BENCHMARK(SetTextThenWidth)->Arg(0)->Arg(1);

/// Fills the screen with 200 buttons of a sprite and a label each.
std::vector<Ref<Label>> MakeButtons() {
    ListEngineClasses();
    const Ref<SceneObject> root = Scenes::Make("UI");
    root->Add<UiRoot>();
    std::vector<Ref<Label>> labels;
    for (int index = 0; index < 200; ++index) {
        const Ref<SceneObject> button = Scenes::Make("Button", root);
        // Five columns 200 apart and forty rows 14 apart, around the centre. Button 7 is in column
        // 2 and row 1, so it lies at x = 0 and y = -266.
        button->SetLocalPosition(Vec3(index % 5 * 200 - 400, index / 5 * 14 - 280, 0));
        button->Add<Sprite>();
        button->Add<Button>();
        labels.push_back(Scenes::Make("Label", button)->Add<Label>());
        labels.back()->SetText("Upgrade");
    }
    return labels;
}

/// A frame with 400 widgets, of which 20 change; with the argument 1, the draw list is built too.
void FrameOfWidgets(benchmark::State& state) {
    const std::vector<Ref<Label>> labels = MakeButtons();
    DrawList list;
    std::size_t frame = 0;
    const auto runFrame = [&] {
        ++frame;
        // The text alternates with the frame's parity, so each of the first 20 labels really
        // changes in each frame.
        for (std::size_t index = 0; index < 20; ++index) labels[index]->SetText(Texts[frame % 2]);
        App::RunFrame();
        if (state.range() == 1) list.Build();
    };
    for (int warmUp = 0; warmUp < 4; ++warmUp) runFrame();
    {
        // The inner block ends the counter before App::Reset, so that taking the scene apart is
        // not counted.
        const AllocationCounter allocations(state);
        for (auto _ : state) runFrame();
    }
    App::Reset();
}
BENCHMARK(FrameOfWidgets)->Arg(0)->Arg(1);

}  // namespace
}  // namespace engine
