#pragma once

#include <unordered_map>
#include <vector>

#include "host/animation/clip.h"

// The values of an object and its children that clips drive: this class finds them, mixes the values of a
// frame's clips, and writes the result. A value that no clip drives any longer is reset once to what it was
// when it was found; from then on only the game changes it. Each animator and director owns a DrivenValues.
namespace host {

class DrivenValues {
public:
    // A frame calls Begin, then for each layer Add for its clips and EndLayer, then Write. Numbers mix by
    // weight; switches and pictures come from the clip that was added last.
    void Begin(Object& root);
    // With null the original values take part in the mix. The switches of a clip that fades out (`leaving`)
    // are ignored: they follow the new clip at once.
    void Add(const Clip* clip, float moment, float weight, bool leaving = false);
    // Lays the layer over the lower ones by its weight: only the values that its own clips drive, or all
    // values if it is opaque.
    void EndLayer(float weight, bool opaque = false);
    // Writes positions and fields first, then switches off what has to go off, then on: switching on runs
    // callbacks, which may do anything, destroying the root included.
    void Write();
    bool IsWriting() const { return _writing; }

    // Finds the values that the clip drives, and remembers their present state for a later reset.
    void Find(const Clip& clip);
    // Resets all driven values to what they were when they were found. Not while values are being written.
    void Return();
    // Like Return, but also looks the values up again with the next clips. While values are being written, it
    // waits for the end of that.
    void Rebind();

private:
    struct Value {
        ClipTrack::Target What;
        ClipTrack::Kind Is;
        int Count;  // how many numbers the value has; a clip may drive only the first of them
        Ref<Object> Target;
        Ref<Component> Part;
        void* Member;
        ClipValue Found;
        ClipValue Layer;  // the mix within a layer
        float LayerWeight = 0;
        int LayerCount = 0;
        ClipValue Mixed;
        int MixedCount = 0;    // 0: no clip drives it in this frame
        int DrivenCount = 0;   // in the last frame
        bool Waiting = false;  // true: a switch that still has to be written in this frame

        bool IsOfPart() const {
            return What == ClipTrack::Target::Enabled || What == ClipTrack::Target::Field;
        }
        bool Lives() const { return Target && (Part || !IsOfPart()); }
        bool IsSwitch() const {
            return What == ClipTrack::Target::Active || What == ClipTrack::Target::Enabled;
        }
        ClipValue Read() const;
        void Write(const ClipValue& value, int count) const;
        // Mixes a value over the result of the lower layers.
        void Cover(const ClipValue& above, int count, float share);
        // Writes the mix of this frame's clips or, in the first frame without a clip, the original value.
        void Settle();
    };
    // Which value each track of a clip drives.
    struct Lookup {
        std::vector<int> Values;  // kLost: its path has no object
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
    float _layerWeight = 0;     // sum of its clips' weights
    std::unordered_map<const Clip*, Lookup> _lookups;
    uint64_t _arrangement = 0;  // the object tree's version in the last frame
    bool _writing = false;
    bool _rebindAsked = false;
};

}  // namespace host
