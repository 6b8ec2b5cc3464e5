/*
 * Runs the actions and spell cards that the boss's settings build from patterns. An action creates
 * its parts in `Init`, starts them in `Enter`, and lets `IsDone` count the time and drive them
 * while it is the current action. `Update` moves the parts on, whether or not the action is
 * current. A card creates its parts in its first update instead. Both keep references to their
 * settings, which must outlive them.
 */
#include "stages/final_boss/data_patterns.h"

#include <stdexcept>

#include "combat/defensive.h"
#include "host/physics/collider.h"
#include "stages/final_boss/final_stage.h"

namespace pellorin::final_boss {
namespace {

// The stage calls `Init` with its index plus one, so this is the number that the arena's actions
// get.
constexpr int kArenasList = kArena + 1;

// Adds the pattern that the settings define, if there is one.
template <class Record>
void AddPart(std::vector<std::unique_ptr<Pattern>>& parts, const std::optional<Record>& record,
             SceneDataFinalStage& stage) {
    // A record can exist and still give no pattern, for example with an empty prefab. Null is
    // dropped here, so the loops over `_parts` needn't check for it.
    if (std::unique_ptr<Pattern> part = record ? record->CreateController(stage) : nullptr) {
        parts.push_back(std::move(part));
    }
}

template <class Record>
void AddNeedsOf(const std::optional<Record>& record, StageNeeds& needs) {
    if (record) {
        record->AddNeeds(needs);
    }
}

}  // namespace

// When the hero hits the hand, ends the action, so that the hand doesn't reach his bag.
class PutridActionFromData::Hit : public DefensiveModule {
public:
    PutridActionFromData* Caller;  // null after the action was destroyed; the hand may still be hit then

    Hit(PutridActionFromData& caller, Object& hand) : Caller(&caller), _hand(hand) {}

    void HitCallback(const AttackFormulaBelt&) override {
        if (Caller) {
            // The next `IsDone` sees that the time is over and calls `Exit` on the parts.
            Caller->_duration = 0;
        }
        HideHand();
    }
    void HideHand() {
        if (_hand) {
            _hand->SetActive(false);
        }
    }

private:
    Ref<Object> _hand;
};

PutridActionFromData::~PutridActionFromData() {
    if (_hit) {
        _hit->Caller = nullptr;
    }
}

// --- Actions ---

BulletList PutridActionFromData::Bullets() {
    BulletList bullets;
    for (const auto& part : _parts) {
        if (std::shared_ptr<BulletPool> own = part->Bullets()) {
            bullets.push_back(std::move(own));
        }
    }
    return bullets;
}

void PutridActionFromData::Init(int listNumber, SceneDataFinalStage& stage) {
    if (listNumber == kArenasList) {
        AddPart(_parts, _data.errorLogs, stage);
        AddPart(_parts, _data.handGrab, stage);
    }
    AddPart(_parts, _data.deathOfTheHonest, stage);
    AddPart(_parts, _data.webOfHands, stage);
    AddPart(_parts, _data.scarletZovizuvu, stage);
}

void PutridActionFromData::Enter(SceneDataFinalStage& stage) {
    _duration = duration;
    if (!_data.handToTap.empty()) {
        // The time goes from `duration` at progress 1 to `durationEnd` at 0: with 10 and 6,
        // progress 0.5 gives 8 seconds.
        _duration = Lerp(_data.durationEnd, duration, Clamp01(stage.Stage3Progress()));
        ShowHand(stage);
    }
    for (const auto& part : _parts) {
        part->Enter(stage);
    }
}

// Shows a hand that reaches for the hero's bag. A single hit drives it away.
void PutridActionFromData::ShowHand(SceneDataFinalStage& stage) {
    Object& hand = stage.FindOrCache(_data.handToTap);
    hand.SetActive(true);
    _callback = hand.Find(_data.handToTapHitCallback);
    auto* collider = hand.GetBelow<host::Collider>(true);
    if (!collider) {
        throw std::invalid_argument("the hand can't be struck: " + hand.Path());
    }
    auto* defensive = collider->Owner().Get<quastel::Defensive>();
    if (!defensive) {
        defensive = &quastel::Defensive::CreateDefensiveStructure(hand, nullptr, *collider, 1, false);
    }
    defensive->Heal();
    // Kept for later starts, so that `AddModuleDistinctly` gets the same module again instead of a
    // second one.
    if (!_hit) {
        _hit = std::make_shared<Hit>(*this, hand);
    }
    defensive->AddModuleDistinctly(_hit);
}

// Can run again after the time is over, if the bag is still open or the boss is out of view. The
// parts then get `UpdateActive` and `Exit` in each further call, so `Exit` must bear repetition.
bool PutridActionFromData::IsDone(float dt, SceneDataFinalStage& stage) {
    _duration -= dt;
    for (const auto& part : _parts) {
        part->UpdateActive(dt, stage, 1);
        if (_duration <= 0) {
            part->Exit();
        }
    }
    if (_data.handToTap.empty()) {
        return _duration <= 0;
    }
    if (_callback && _callback->IsActive() && !stage.StatusUiOpened()) {
        stage.OpenCurrptStatsUi();
    }
    return _duration <= 0 && !stage.StatusUiOpened();
}

void PutridActionFromData::Update(float dt, SceneDataFinalStage& stage) {
    for (const auto& part : _parts) {
        part->Update(dt, stage);
    }
}

void PutridActionFromData::Destroy() {
    PutridAction::Destroy();
    if (_hit) {
        // The hand is the stage's own object and not a copy, so it has to be hidden here and isn't
        // destroyed.
        _hit->HideHand();
    }
    for (const auto& part : _parts) {
        part->Destroy();
    }
}

void PutridActionFromData::AddNeeds(StageNeeds& needs) const {
    AddNeedsOf(_data.deathOfTheHonest, needs);
    AddNeedsOf(_data.webOfHands, needs);
    AddNeedsOf(_data.scarletZovizuvu, needs);
    AddNeedsOf(_data.errorLogs, needs);
    AddNeedsOf(_data.handGrab, needs);
    if (!_data.handToTap.empty()) {
        needs.Add(Use::Object, _data.handToTap);
        needs.Add(Use::Object, _data.handToTap + "/" + _data.handToTapHitCallback);
    }
}

// --- Cards ---

void PutridSpellCardFromData::Update(float dt, SceneDataFinalStage& stage) {
    // A flag is needed, because `_parts` stays empty if the settings define no pattern.
    if (!std::exchange(_made, true)) {
        AddPart(_parts, _data.deathOfTheHonest, stage);
        AddPart(_parts, _data.scarletZovizuvu, stage);
    }
    // Serves as the rate of the parts. `DeathOfTheHonestController` uses it to go from its first
    // values at 1 to its end values at 0; actions pass 1 throughout.
    const float progress = stage.SpellCardProgress();
    for (const auto& part : _parts) {
        part->UpdateActive(dt, stage, progress);
        part->Update(dt, stage);
    }
}

void PutridSpellCardFromData::Clear() {
    for (const auto& part : _parts) {
        part->Clear();
    }
}

void PutridSpellCardFromData::AddNeeds(StageNeeds& needs) const {
    AddNeedsOf(_data.deathOfTheHonest, needs);
    AddNeedsOf(_data.scarletZovizuvu, needs);
}

}  // namespace pellorin::final_boss
