#pragma once

#include <unordered_map>
#include <vector>

#include "host/animation/clip.h"

// Lets clips change the values of an object and its children. In each frame, DrivenValues mixes the values of
// all clips and writes the result. When no clip changes a value any more, the value is reset once to the
// original, which `Find` has stored. After that only the game changes it. Each animator and each director has
// its own DrivenValues.
namespace host {

class DrivenValues {
public:
    // In each frame, call Begin first. Then, for each layer, call Add for each of its clips, and EndLayer. At
    // last call Write. Numbers are mixed by weight. For switches and images, the clip that was added last
    // counts.
    void Begin(Object& root);
    // If `clip` is null, mixes in the original values. If a clip fades out (`leaving`), ignores what it
    // switches on and off, because this must follow the new clip at once.
    void Add(const Clip* clip, float moment, float weight, bool leaving = false);
    // Mixes the layer with the lower layers, by its weight. Values that only lower layers change stay as they
    // are. But if the layer is `opaque`, their original values are mixed in.
    void EndLayer(float weight, bool opaque = false);
    // Writes positions and fields first, then switches things off, and finally switches things on. Switching
    // comes last because it runs callbacks, which may do anything, and may even destroy the root.
    void Write();
    bool IsWriting() const { return _writing; }

    // Finds the values that the clip changes, and stores what they are now, to reset them later.
    void Find(const Clip& clip);
    // Resets all these values to what they were when they were found. Don't call this while values are being
    // written.
    void Return();
    // Like Return, but then also forgets the values. When a clip needs one of them again, its value at that
    // time is stored as the new original. If this is called while values are being written, it happens after
    // that.
    void Rebind();

private:
    struct Value {
        ClipTrack::Target What;
        ClipTrack::Kind Is;
        int Count;  // how many numbers the value has; a clip may change fewer, such as x and y of a position
        Ref<Object> Target;
        Ref<Component> Part;
        void* Member;
        ClipValue Found;
        ClipValue Layer;  // the mixed value of the current layer
        float LayerWeight = 0;
        int LayerCount = 0;
        ClipValue Mixed;
        int MixedCount = 0;    // 0: no clip changes the value in this frame
        int DrivenCount = 0;   // how many numbers of the value were changed by clips in the last frame
        bool Waiting = false;  // true: Write must still switch the object or component on or off

        bool IsOfPart() const {
            return What == ClipTrack::Target::Enabled || What == ClipTrack::Target::Field;
        }
        bool HasTarget() const { return Target && (Part || !IsOfPart()); }
        bool IsSwitch() const {
            return What == ClipTrack::Target::Active || What == ClipTrack::Target::Enabled;
        }
        ClipValue Read() const;
        void Write(const ClipValue& value, int count) const;
        // Mixes a value with the result of the lower layers.
        void MixOver(const ClipValue& above, int count, float share);
        // Writes the mixed value of this frame. In the first frame in which no clip changes the value any
        // more, writes the value from before the clips.
        void Settle();
    };
    // Which value belongs to each track of a clip.
    struct Lookup {
        std::vector<int> Values;  // indices in `_values`; kLost: the track's target doesn't exist
        bool Complete = false;
        uint64_t Arrangement = 0;
    };

    Lookup& Find(const Clip& clip, Lookup& lookup);
    int FindValue(const ClipTrack& track);
    void DropLost();
    void WriteSwitches(bool on);

    Ref<Object> _root;
    std::vector<Value> _values;
    std::vector<int> _inLayer;  // indices of the values that the current layer changes
    float _layerWeight = 0;     // sum of the weights of the layer's clips
    std::unordered_map<const Clip*, Lookup> _lookups;
    uint64_t _arrangement = 0;  // version number of the object tree in the last frame
    bool _writing = false;
    bool _rebindAsked = false;
};

}  // namespace host
