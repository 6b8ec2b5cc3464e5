#include "scene/scene_event.h"
#include "stages/escort.h"
#include "state.h"

namespace player {
namespace {

// The ride up the mountain, while it lasts.
const StateSection kEscort("escort", [] {
    using Escort = pellorin::Stage_Chpt02_mountain_C04::_Chpt02_mountain_C04;
    host::Json escort;
    const auto* stage = dynamic_cast<const Escort*>(pellorin::SceneEvent::Current);
    if (stage && Escort::Escorting()) {
        escort.Add("section", Escort::SectionIndex());
        escort.Add("health", stage->CarHealth());
        escort.Add("x", stage->ToStop->Owner().Position().x);
        escort.Add("y", stage->ToStop->Owner().Position().y);
        escort.Add("rides", stage->ToStop->Enabled());
    }
    return escort;
});

}  // namespace
}  // namespace player
