#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// A mixing desk: groups of sounds with a volume in decibels each, and named snapshots of all volumes, to
// which the mixer can change gradually. Each SoundSource names its group.
namespace host {

class MixerGroup {
public:
    explicit MixerGroup(std::string_view name) : _name(name) {}

    // Returns the present volume of the group as a factor.
    float Gain() const;

private:
    friend class Mixer;

    std::string _name;
    std::string _parameter;    // the name with which the game sets the group's volume
    float _decibels = 0;       // the volume that the game has set
    float _from = 0, _to = 0;  // decibels from the snapshots, at the start and end of a gradual change
    double _glideStart = 0, _glideEnd = 0;  // start and end of this change, in seconds of unscaled time
    float SnapshotDecibels() const;
};

class Mixer {
public:
    struct Snapshot {
        std::string Name;
        // decibels by group; 0 for groups that aren't listed
        std::vector<std::pair<std::string, float>> Decibels;
    };

    std::shared_ptr<MixerGroup> AddGroup(std::string_view name, std::string_view volumeParameter = {});
    std::shared_ptr<MixerGroup> Group(std::string_view name) const;

    // Sets a group's volume in decibels, by the name of its parameter. If there is no such parameter, that is
    // logged, and false is returned.
    bool SetVolume(std::string_view parameter, float decibels);
    float Volume(std::string_view parameter) const;

    void AddSnapshot(Snapshot snapshot) { _snapshots.push_back(std::move(snapshot)); }
    // Changes all volumes gradually to the weighted mean of the snapshots, within `seconds` of unscaled time.
    // An unknown snapshot counts as 0 decibels for all groups.
    void BlendTo(std::span<const std::string> snapshots, std::span<const float> weights, float seconds);

private:
    std::vector<std::shared_ptr<MixerGroup>> _groups;
    std::vector<Snapshot> _snapshots;
};

}  // namespace host
