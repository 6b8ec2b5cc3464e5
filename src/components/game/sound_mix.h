#pragma once

#include "components/game/sfx.h"
#include "framework/sendable.h"

namespace redev::quastel {

// The states of the game that change how it sounds. A BehaviourStateMachine has a list of them in order of
// priority, with Normal at its end. The first available state is used.
class UIOpened : public AudioMixerSnapshotsSnapshos {
public:
    bool Available() override;
};

class TalkingUIOpened : public AudioMixerSnapshotsSnapshos {
public:
    bool Available() override;
};

class Paused : public AudioMixerSnapshotsSnapshos {
public:
    bool Available() override;
};

// Under water, and also in slow motion, everything sounds dull. The state lasts for at least a second, so
// that the sound doesn't change all the time when the hero's head is at the surface.
class InWater : public AudioMixerSnapshotsSnapshos {
public:
    static constexpr const char* SnapshotUnderwater = "snapshot:/UnderWater";

    bool Available() override;
    void UpdateWith(float dt) override { _counter -= dt; }
    void Execute() override;
    std::string_view AudioSnapshot() const override { return SnapshotUnderwater; }

private:
    float _counter = 0;
};

class Normal : public AudioMixerSnapshotsSnapshos {
public:
    bool Available() override { return true; }
};

}  // namespace redev::quastel

namespace redev {

struct RedevDialogueModel {
    std::string text;
    Ref<SoundSource> voice;

    void Fields(FieldList& fields) { fields.Add("text", text).Add("voice", voice); }
    float duration() const;  // returns how long the line is shown: two seconds plus the length of its voice
};

// Runs through the lines of a talk. Each line lasts as long as its `duration`. For each line, `onNext`
// triggers the scripts that show the text and play the voice.
class RedevDialogueManager : public Component {
public:
    int index = 0;  // index of the next line
    std::vector<RedevDialogueModel> dialogues;
    RedevDialogueModel dialogue;
    Ref<ISendable> onStart, onNext, onEnd;

    void Fields(FieldList& fields) override;
    void OnEnable() override { start(); }
    void start();
    void next();
};

}  // namespace redev
