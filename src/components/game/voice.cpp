#include "components/game/voice.h"

#include <fmt/format.h>

#include <cmath>
#include <iterator>

#include "components/game/sfx.h"
#include "host/scene/world.h"

namespace redev {

void Voice(std::string_view kind, std::string_view gesture, Vec2 place) {
    fmt::memory_buffer path;
    fmt::format_to(std::back_inserter(path), "event:/{}/{}", kind, gesture);
    pellorin::Sfx::PlayOneShot({path.data(), path.size()}, place);
}

void Patter(Vec2 place) {
    constexpr double kInterval = 0.18;  // seconds
    static double last = -kInterval;
    const double now = host::Time().UnscaledNow;
    if (std::abs(now - last) >= kInterval) {  // std::abs, because a new world's clock starts at 0 again
        last = now;
        pellorin::Sfx::PlayOneShot("event:/Bullets/Patter", place);
    }
}

}  // namespace redev
