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

void PlayBulletSound(Vec2 place) {
    constexpr double kInterval = 0.18;  // shortest time between two sounds, in seconds
    static double last = -kInterval;
    const double now = host::Time().UnscaledNow;
    // std::abs, because the clock starts at 0 again after host::EndWorld
    if (std::abs(now - last) >= kInterval) {
        last = now;
        pellorin::Sfx::PlayOneShot("event:/Bullets/Patter", place);
    }
}

}  // namespace redev
