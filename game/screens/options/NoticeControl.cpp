/*
 * Exposes the notice's text label and its closing method by name.
 */
#include "game/screens/options/NoticeControl.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"

namespace game {

void NoticeControl::Describe(ClassList<NoticeControl>& it) {
    FIELDS(infolb);
    METHODS(OnCloseClick);
}

}  // namespace game
