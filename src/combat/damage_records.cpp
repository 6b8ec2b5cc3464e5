/*
 * Collects the damage of hits for the statistics of a fight. RecordHit passes the sum of a hit to
 * the DPSRecorder and the whole hit to the AttackFormulaBeltList; each is skipped if its component
 * isn't there. Hits of one frame add up in one slot of a ring buffer, and Update turns the slots
 * into DPS, which DPSUI then shows.
 */
#include "combat/damage_records.h"

#include <algorithm>
#include <numeric>

#include "combat/fight_rests.h"
#include "framework/hierarchy.h"
#include "framework/text.h"
#include "host/base/log.h"
#include "progress/game_manager.h"

namespace redev::quastel {

DPSRecorder* DPSRecorder::Instance() {
    return FindOnce<DPSRecorder>().Get();
}

// The current slot must be compared with the record before the index moves on and the next slot is
// cleared. Slots with a total of 300 give a DPS of 150, as Seconds is 2. MaxDamageRecord is the
// damage of a whole frame, not of one hit.
void DPSRecorder::Update(float) {
    DPS = std::accumulate(_numbers.begin(), _numbers.end(), 0.0f) / Seconds;
    UserData& record = QSManager::Instance->UserData;
    record.DPSRecord = std::max(record.DPSRecord, DPS);
    record.MaxDamageRecord = std::max(record.MaxDamageRecord, _numbers[_index]);
    _index = (_index + 1) % Frames;
    _numbers[_index] = 0;
}

void DPSRecorder::Record(float damage) {
    _numbers[_index] += damage;
    QSManager::Instance->UserData.TotoalDamageOuput += damage;
    if (DebugLog) {
        LogMessage(DescribedValue(damage).Text, Owner().Path());
    }
}

AttackFormulaBeltList* AttackFormulaBeltList::Instance() {
    return FindOnce<AttackFormulaBeltList>().Get();
}

std::span<const AttackFormulaBelt> AttackFormulaBeltList::LastBelts() {
    const auto* list = Instance();
    return list ? std::span(list->_belts) : std::span<const AttackFormulaBelt>();
}

AttackFormulaBelt AttackFormulaBeltList::Last() {
    const auto belts = LastBelts();
    return belts.empty() ? AttackFormulaBelt() : belts.back();
}

void AttackFormulaBeltList::Push(const AttackFormulaBelt& belt) {
    if (_belts.size() >= kMaxRecords) {
        _belts.erase(_belts.begin());
    }
    std::erase_if(_belts, [&belt](const AttackFormulaBelt& old) { return old.offensive == belt.offensive; });
    _belts.push_back(belt);
}

void RecordHit(const AttackFormulaBelt& belt) {
    if (auto* recorder = DPSRecorder::Instance()) {
        recorder->Record(belt.Result.Sum());
    }
    RecordBlowTime(belt.Result.Sum());
    if (auto* list = AttackFormulaBeltList::Instance()) {
        list->Push(belt);
    }
}

// Compares with the last shown value, not with a maximum: after 50 and 30, a 40 plays the effect
// again.
void DPSUIGroup::UpdateNumber(float value) {
    if (value > _lastvalue) {
        NewRecord->Toggle(true);
    }
    _lastvalue = value;
    Number->Words = IntToStringNonAllocUnder1000(value);
}

void DPSUI::Update(float) {
    HighScore->UpdateNumber(QSManager::Instance->UserData.DPSRecord);
    if (const auto* recorder = DPSRecorder::Instance()) {
        Current->UpdateNumber(recorder->DPS);
    }
}

}  // namespace redev::quastel
