#pragma once

#include <unordered_map>
#include <vector>

#include "host/animation/clip.h"

// The values on one object and below it that clips drive: finds them, mixes what the clips of a frame say,
// and writes it. A value that no clip drives any longer returns once to what it was when it was found; from
// then on it belongs to the game again. Animators and directors own one each.
namespace host {

class DrivenValues {
public:
    // One frame: Begin, for each layer its clips and EndLayer, then Write. Numbers mix by weight; switches
    // and pictures are taken from the clip that was added last.
    void Begin(Object& root);
    // Without a clip the values that were found take part in the mix. A leaving clip's switches no longer
    // count: they follow the new clip at once.
    void Add(const Clip* clip, float moment, float weight, bool leaving = false);
    // Covers the layers below by its weight: the values that its own clips drive, or, where it is opaque,
    // everything.
    void EndLayer(float weight, bool opaque = false);
    // Writes places and fields first, then switches off what has to go off, then on: switching on runs
    // callbacks, which may do anything, destroying the root included.
    void Write();
    bool IsWriting() const { return _writing; }

    // Finds what the clip drives, so that it returns to how it is now.
    void Find(const Clip& clip);
    // Returns everything that is driven to how it was found; not while values are being written.
    void Return();
    // The same, and finds it anew with the next clips. While values are being written it waits until they
    // are.
    void Rebind();

private:
    struct Value {
        ClipTrack::Target What;
        ClipTrack::Kind Is;
        int Count;  // of numbers, of which some clips may drive only the first
        Ref<Object> Target;
        Ref<Component> Part;
        void* Member;
        ClipValue Found;
        ClipValue Layer;  // the mix within a layer
        float LayerWeight = 0;
        int LayerCount = 0;
        ClipValue Mixed;
        int MixedCount = 0;    // 0: nothing drives it in this frame
        int DrivenCount = 0;   // in the last one
        bool Waiting = false;  // a switch that this frame has still to write

        bool IsOfPart() const {
            return What == ClipTrack::Target::Enabled || What == ClipTrack::Target::Field;
        }
        bool Lives() const { return Target && (Part || !IsOfPart()); }
        bool IsSwitch() const {
            return What == ClipTrack::Target::Active || What == ClipTrack::Target::Enabled;
        }
        ClipValue Read() const;
        void Write(const ClipValue& value, int count) const;
        // Lays a value over what the lower layers say.
        void Cover(const ClipValue& above, int count, float share);
        // Writes what this frame's clips say, or, once after the last of them, how it was found.
        void Settle();
    };
    // Which value each track of a clip drives.
    struct Lookup {
        std::vector<int> Values;  // kLost: its path leads nowhere
        bool Complete = false;
        uint64_t Arrangement = 0;
    };

    Lookup& Find(const Clip& clip, Lookup& lookup);
    int FindValue(const ClipTrack& track);
    void DropLost();
    void WriteSwitches(bool on);

    Ref<Object> _root;
    std::vector<Value> _values;
    std::vector<int> _inLayer;  // the values that the present layer drives
    float _layerWeight = 0;     // of all its clips
    std::unordered_map<const Clip*, Lookup> _lookups;
    uint64_t _arrangement = 0;  // of the tree, at the last frame
    bool _writing = false;
    bool _rebindAsked = false;
};

}  // namespace host
