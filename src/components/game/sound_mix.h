#pragma once

#include "components/game/sfx.h"
#include "framework/sendable.h"

namespace redev::quastel {

// The states of the game that change its sound. A BehaviourStateMachine has them in order of priority, Normal
// last, and the chosen one sets the mix.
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

// Slow motion sounds as if under water, too. The state lasts for at least a second, so that the sound doesn't
// flicker when the hero's head is at the surface.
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
    float duration() const;  // seconds: two, plus the length of the voice
};

// Goes through the lines of a talk; each lasts for its duration. The scripts that it triggers show the lines
// and play the voices.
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
