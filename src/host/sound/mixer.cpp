#include "host/sound/mixer.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "host/base/log.h"
#include "host/base/math.h"
#include "host/scene/world.h"

namespace host {
namespace {

constexpr float kSilence = -80;  // decibels; from here down nothing is heard

}  // namespace

float MixerGroup::SnapshotDecibels() const {
    const double now = Time().UnscaledNow, length = _glideEnd - _glideStart;
    // The clock of each new world starts at 0. So if the change of volume begins later than now, it is from
    // an earlier world, and is ignored.
    const bool glides = length > 0 && now >= _glideStart;
    return glides ? Lerp(_from, _to, static_cast<float>((now - _glideStart) / length)) : _to;
}

// Returns the group's volume as a factor. The volume that the player sets isn't in real decibels: half way
// down to silence is half as loud.
float MixerGroup::Gain() const {
    const float share = std::max(0.0f, 1 - _decibels / kSilence), decibels = SnapshotDecibels();
    return decibels > kSilence ? share * std::pow(10.0f, decibels / 20) : 0;
}

std::shared_ptr<MixerGroup> Mixer::AddGroup(std::string_view name, std::string_view volumeParameter) {
    _groups.push_back(std::make_shared<MixerGroup>(name));
    _groups.back()->_parameter = volumeParameter;
    return _groups.back();
}

std::shared_ptr<MixerGroup> Mixer::Group(std::string_view name) const {
    for (const auto& group : _groups) {
        if (group->_name == name) {
            return group;
        }
    }
    return nullptr;
}

bool Mixer::SetVolume(std::string_view parameter, float decibels) {
    bool found = false;
    for (const auto& group : _groups) {
        if (group->_parameter == parameter) {
            group->_decibels = decibels;
            found = true;
        }
    }
    if (!found) {
        LogWarning(fmt::format("the mixer has no volume \"{}\"", parameter));
    }
    return found;
}

float Mixer::Volume(std::string_view parameter) const {
    for (const auto& group : _groups) {
        if (group->_parameter == parameter) {
            return group->_decibels;
        }
    }
    return 0;
}

void Mixer::BlendTo(std::span<const std::string> snapshots, std::span<const float> weights, float seconds) {
    for (const auto& group : _groups) {
        float sum = 0, weight = 0;
        for (size_t i = 0; i < std::min(snapshots.size(), weights.size()); ++i) {
            weight += weights[i];
            for (const Snapshot& snapshot : _snapshots) {
                if (snapshot.Name != snapshots[i]) {
                    continue;
                }
                for (const auto& [name, decibels] : snapshot.Decibels) {
                    sum += name == group->_name ? weights[i] * decibels : 0;
                }
            }
        }
        group->_from = group->SnapshotDecibels();
        group->_to = weight > 0 ? sum / weight : 0;
        group->_glideStart = Time().UnscaledNow;
        group->_glideEnd = group->_glideStart + seconds;
    }
}

}  // namespace host
