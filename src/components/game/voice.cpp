#include "components/game/voice.h"

#include <fmt/format.h>

#include "components/game/sfx.h"

namespace redev {

void Voice(std::string_view kind, std::string_view gesture, Vec2 place) {
    pellorin::Sfx::PlayOneShot(fmt::format("event:/{}/{}", kind, gesture), place);
}

}  // namespace redev
