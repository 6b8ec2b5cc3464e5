#pragma once

#include <array>
#include <span>
#include <vector>

#include "combat/attack_formula.h"
#include "combat/damage_modules.h"
#include "components/fx_manager.h"
#include "host/ui/graphics.h"

// Records how much damage the hero does. Both recorders are in the battle's scene. Without that scene nothing
// is recorded.
namespace redev::quastel {

// Calculates the damage per second over the last two seconds, and saves the player's highest values.
class DPSRecorder : public Component {
public:
    static constexpr int Seconds = 2, Frames = 120;

    bool DebugLog = false;
    float DPS = 0;

    static DPSRecorder* Instance();
    void Fields(FieldList& fields) override { fields.Add("DebugLog", DebugLog); }
    void Update(float) override;
    void Record(float damage);

private:
    std::array<float, Frames> _numbers{};  // damage by frame, as a ring buffer
    int _index = 0;                        // index of the current frame
};

// Stores the last hit of each attacker, for code that needs to know what has just been hit.
class AttackFormulaBeltList : public Component {
public:
    static constexpr int kMaxRecords = 11;

    static AttackFormulaBeltList* Instance();
    static std::span<const AttackFormulaBelt> LastBelts();
    static AttackFormulaBelt Last();  // returns an empty hit if there was none yet

    void Start() override { _belts.clear(); }
    void Push(const AttackFormulaBelt& belt);

private:
    std::vector<AttackFormulaBelt> _belts;  // the latest hit is at the end
};

// Passes a hit on to the DPSRecorder and to the AttackFormulaBeltList.
void RecordHit(const AttackFormulaBelt& belt);

class DpsHitCallback2 : public HitCallback {
public:
    void Callback(const AttackFormulaBelt& belt) override { RecordHit(belt); }
};

// --- Displays of the damage per second. No stage shows them. ---

class DPSUIGroup : public Component {
public:
    Ref<Text> Number;
    Ref<FxManager> NewRecord;  // is played each time that the shown number rises

    void Fields(FieldList& fields) override { fields.Add("Number", Number).Add("NewRecord", NewRecord); }
    void Start() override { Owner().SetActive(false); }
    void UpdateNumber(float value);

private:
    float _lastvalue = 0;
};

class DPSUI : public Component {
public:
    Ref<DPSUIGroup> HighScore, Current;

    void Fields(FieldList& fields) override { fields.Add("HighScore", HighScore).Add("Current", Current); }
    void Update(float) override;
};

}  // namespace redev::quastel
