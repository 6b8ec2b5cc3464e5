#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// A mixing desk for plain sources: groups with a volume in decibels, and named snapshots of all volumes that
// it can glide to. Content builds one; sources name their group.
namespace host {

class MixerGroup {
public:
    explicit MixerGroup(std::string_view name) : _name(name) {}

    // The present volume of its sources, as a linear factor.
    float Gain() const;

private:
    friend class Mixer;

    std::string _name;
    std::string _parameter;                 // name by which the game sets its volume
    float _decibels = 0;                    // the volume that the game has set
    float _from = 0, _to = 0;               // decibels that the snapshots add before and after the glide
    double _glideStart = 0, _glideEnd = 0;  // unscaled game time
    float Glide() const;
};

class Mixer {
public:
    struct Snapshot {
        std::string Name;
        std::vector<std::pair<std::string, float>> Decibels;  // by group; 0 for those not named
    };

    std::shared_ptr<MixerGroup> AddGroup(std::string_view name, std::string_view volumeParameter = {});
    std::shared_ptr<MixerGroup> Group(std::string_view name) const;

    // Sets a group's volume by the name of its parameter, in decibels. Returns false, and logs it, if there
    // is none.
    bool SetVolume(std::string_view parameter, float decibels);
    float Volume(std::string_view parameter) const;

    void AddSnapshot(Snapshot snapshot) { _snapshots.push_back(std::move(snapshot)); }
    // Glides to the weighted mean of the snapshots in unscaled time. An unknown snapshot counts as 0 dB for
    // all groups.
    void BlendTo(std::span<const std::string> snapshots, std::span<const float> weights, float seconds);

private:
    std::vector<std::shared_ptr<MixerGroup>> _groups;
    std::vector<Snapshot> _snapshots;
};

}  // namespace host
