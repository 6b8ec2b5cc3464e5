#include "scene/scene_event.h"
#include "stages/escort.h"
#include "state.h"

namespace player {
namespace {

// The ride up the mountain; before and after it there is no section.
const StateSection kEscort("escort", [] {
    using Escort = pellorin::Stage_Chpt02_mountain_C04::_Chpt02_mountain_C04;
    host::Json escort;
    const auto* stage = dynamic_cast<const Escort*>(pellorin::SceneEvent::Current);
    const bool rides = stage && Escort::Escorting() && stage->ToStop;
    escort.Add("section", rides ? Escort::SectionIndex() : -1);
    if (rides) {
        escort.Add("health", stage->CarHealth());
        escort.Add("x", stage->ToStop->Owner().Position().x);
        escort.Add("y", stage->ToStop->Owner().Position().y);
        escort.Add("rides", stage->ToStop->Enabled());
    }
    return escort;
});

}  // namespace
}  // namespace player
