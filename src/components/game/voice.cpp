#include "components/game/voice.h"

#include <fmt/format.h>

#include <iterator>

#include "components/game/sfx.h"

namespace redev {

void Voice(std::string_view kind, std::string_view gesture, Vec2 place) {
    fmt::memory_buffer path;
    fmt::format_to(std::back_inserter(path), "event:/{}/{}", kind, gesture);
    pellorin::Sfx::PlayOneShot({path.data(), path.size()}, place);
}

}  // namespace redev
