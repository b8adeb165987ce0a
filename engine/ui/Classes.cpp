#include "engine/ui/Classes.hpp"

#include "engine/ui/Anchor.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/DesktopControls.hpp"
#include "engine/ui/DragHandle.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Panel.hpp"
#include "engine/ui/Picture.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/TextInput.hpp"
#include "engine/ui/Toggle.hpp"
#include "engine/ui/TouchArea.hpp"
#include "engine/ui/UiRoot.hpp"

namespace engine {

void ListUiClasses() {
    Class::List<Anchor, Atlas, Button, DesktopControls, DragHandle, Font, Grid, Label, Panel, Picture, ScrollView,
                Slider, Sprite, TextInput, Toggle, TouchArea, UiRoot, Widget>();
}

}  // namespace engine
