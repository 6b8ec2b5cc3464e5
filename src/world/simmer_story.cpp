/*
 * Decides when Simmer begins to speak by herself, which conversation she has and what is
 * remembered of it. Start compares the saved progress with the place and either prepares the talk
 * or switches to one of her usual places. SetAvailable then starts, continues or leaves the speech
 * bubble as the hero comes and goes, and EndOfDialogue records the result. Usual places are only
 * opened in Start, so new progress has no effect on them until Start runs again.
 */
#include "world/simmer_story.h"

#include "combat/battle_manager.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "ui/chapter/cookbook.h"

namespace redev::quastel {
namespace {

constexpr int kShakingLayer = 1;  // the ladder shakes on this layer of its animator

// Returns the last step of Simmer's story that the player has heard.
MainStory& LastToldStep() {
    return UserData::Current().Simmer.NanLinnerStory;
}

// Always false in new games, because the hero can't reach the bulls' field any more.
bool WasAtBullField() {
    return UserData::Current().HasTrigger("[NangRenBullFieldArrival]");
}
constexpr std::string_view kHerRecipe = "[HanShiauBanBuDienRecipe]";

bool HasHerRecipe() {
    return UserData::Current().HasTrigger(kHerRecipe);
}

// Makes one of Simmer's usual places available or not. She doesn't appear at a place that isn't available.
void SwitchPlace(const Ref<Collider>& place, bool on) {
    if (place) {
        place->SetEnabled(on);
        place->Owner().SetActive(on);
    }
}

}  // namespace

void SimmerMainStory::Fields(FieldList& fields) {
    BubbleTalker::Fields(fields);
    fields.Add("_normalSimmer", _normalSimmer);
}

void SimmerMainStory::Start() {
    // The comparison is strict, so that the talk can still be repeated while it is the last one
    // told. If this step has the number 3, it comes next at 2, can be repeated at 3, and gives way
    // to the usual place at 4.
    const bool isPast = LastToldStep() > StoryThreshod();
    SwitchPlace(_normalSimmer, isPast);
    if (isPast) {
        Owner().SetActive(false);
    } else {
        BubbleTalker::Start();
    }
}

bool SimmerMainStory::IsNext() const {
    // The steps must have consecutive numbers in MainStory. A step that is two or more ahead
    // doesn't begin by itself.
    return static_cast<int>(LastToldStep()) == static_cast<int>(StoryThreshod()) - 1;
}

void SimmerMainStory::SetAvailable(bool available) {
    if (!IsNext()) {
        return;
    }
    if (available) {
        Interact();
    } else {
        TalkingBubbleManager::Instance()->Leave(*this);
    }
}

void SimmerMainStory::EndOfDialogue() {
    LastToldStep() = StoryThreshod();
}

void SimmerPot::Fields(FieldList& fields) {
    SimmerMainStory::Fields(fields);
    fields.Add("_steak", _steak);
}

void SimmerPot::EndOfDialogue() {
    // Stores the step. Without this call IsNext would stay true, and the talk would start again at
    // each approach.
    SimmerMainStory::EndOfDialogue();
    UI::CookbookController::Teach(_steak);
    UserData::Current().Simmer.BeACook = true;
}

void SimmerMountainTop::EndOfDialogue() {
    SimmerMainStory::EndOfDialogue();
    UserData::Current().Simmer.AreRiMountainTop = true;
}

bool SimmerMt::Availible() const {
    return BubbleTalker::Availible() && !WasAtBullField();
}

void SimmerMt::SetAvailable(bool available) {
    if (!available) {
        TalkingBubbleManager::Instance()->Leave(*this);
    } else if (!_hasTold) {
        // `_hasTold` isn't in the saved game, so Simmer speaks first again when this object is
        // created anew.
        Interact();
    }
}

// --- The recipe of "Half-Step Madness" ---

void SimmerHanShauBanBuDien::Fields(FieldList& fields) {
    BubbleTalker::Fields(fields);
    fields.Add("_firstTalk", _firstTalk).Add("_normalSimmer", _normalSimmer);
    fields.Add("_HanShiauBanBuDien", _HanShiauBanBuDien);
}

void SimmerHanShauBanBuDien::Start() {
    SwitchPlace(_normalSimmer, false);
    BubbleTalker::Start();
}

// Begins the talk only if the bubble is idle and the recipe isn't known yet. Otherwise Continue is
// used, so that this call doesn't start a conversation over another one.
void SimmerHanShauBanBuDien::SetAvailable(bool available) {
    TalkingBubbleManager& bubble = *TalkingBubbleManager::Instance();
    if (!available) {
        bubble.Leave(*this);
    } else if (!bubble.IsEnd() || HasHerRecipe()) {
        bubble.Continue(*this);
    } else {
        Interact();
    }
}

const Dialogues& SimmerHanShauBanBuDien::Dialogue() const {
    return WasAtBullField() ? *_dialogue : *_firstTalk;
}

void SimmerHanShauBanBuDien::EndOfDialogue() {
    // Without a cookbook the trigger stays unset. HasHerRecipe then remains false, and the recipe
    // can still be taught after a later talk.
    if (WasAtBullField() && UI::CookbookController::FindCookbook()) {
        UI::CookbookController::Teach(_HanShiauBanBuDien);
        UserData::Current().SetTrigger(kHerRecipe);
        SwitchPlace(_normalSimmer, false);
    }
}

// --- The steak and the ladder ---

void SimmerSteak::Fields(FieldList& fields) {
    BubbleTalker::Fields(fields);
    fields.Add("_steak", _steak).Add("_GoForSteak", _GoForSteak).Add("_simmerAltar", _simmerAltar);
    fields.Add("_steakRecipe", _steakRecipe)
        .Add("_smoke", _smoke)
        .Add("_fxLadder", _fxLadder)
        .Add("_animator", _animator);
    fields.Method("StopShaking", &SimmerSteak::StopShaking);
}

bool SimmerSteak::IsOver() const {
    return UserData::Current().NanRenMt1.SimmerLadder;
}

void SimmerSteak::Start() {
    SwitchPlace(_simmerAltar, IsOver());
    if (IsOver()) {
        _animator->Play(ShowLoop);
        Owner().Get<Collider>()->SetEnabled(false);
    } else {
        BubbleTalker::Start();
    }
}

// Returns true if there is a steak in the hero's bag. If the hero can dash on the ground, he has already
// eaten a steak, which also counts.
bool SimmerSteak::HasSteak() const {
    const auto& ability = UserData::Current().MovingAbility;
    int count = 0;
    // Finding the ingredient isn't enough: an entry with the amount 0 doesn't count as a steak.
    return (ability && ability->CanGroundDash) ||
           (pellorin::UserStatus::Current().Ingredients.TryGetValue(*_steak, count) && count > 0);
}

void SimmerSteak::SetAvailable(bool available) {
    // Dialogue() asks HasSteak each time, so this call and the one below can start different
    // conversations. The two flags keep these calls from being repeated for the same object, and
    // they aren't saved.
    if (!_noSteakTriggered) {
        Interact();
        _noSteakTriggered = true;
    }
    if (!_steakTrigger && HasSteak()) {
        Interact();
        _steakTrigger = true;
    }
    TalkingBubbleManager& bubble = *TalkingBubbleManager::Instance();
    if (!available) {
        bubble.Leave(*this);
    } else if (bubble.IsCurrent(*this) || _steakTrigger) {
        bubble.Continue(*this);
    } else {
        Interact();  // another conversation has interrupted Simmer, so she begins again
    }
}

void SimmerSteak::EndOfDialogue() {
    if (HasSteak()) {
        Finish();
        return;
    }
    _steakTrigger = true;
    UI::CookbookController::Teach(_steakRecipe);
    UserData::Current().Simmer.BeACook = true;
}

void SimmerSteak::Finish() {
    _noSteakTriggered = true;
    _smoke->Play();
    BattleManager::Instance().CameraShake("CameraBoneLadder");
    _fxLadder->Play();
    _animator->Play(Shake, kShakingLayer);
    // IsOver reads this value here and in SimmerNangRenHint. The place at the altar opens when
    // either of them next runs Start.
    UserData::Current().NanRenMt1.SimmerLadder = true;
}

void SimmerSteak::StopShaking() {
    // Ends three things that Finish has begun: the shaking, the smoke and the movement of the
    // camera. `_fxLadder` isn't ended here.
    _animator->Play(NoShake, kShakingLayer);
    _smoke->End();
    BattleManager::Instance().CameraShake("None");
}

// --- Where the pot is ---

void SimmerNangRenHint::Fields(FieldList& fields) {
    BubbleTalker::Fields(fields);
    fields.Add("_simmerAtar", _simmerAtar).Add("_animator", _animator);
}

void SimmerNangRenHint::Start() {
    SwitchPlace(_simmerAtar, IsOver());
    BubbleTalker::Start();
}

bool SimmerNangRenHint::IsOver() const {
    return UserData::Current().NanRenMt1.SimmerLadder;
}

void SimmerNangRenHint::SetAvailable(bool available) {
    if (available && LastToldStep() < MainStory::SimmerHintPot) {
        // Stored before the conversation begins, so the hint counts as told even if the hero
        // leaves early. The comparison above keeps the saved step from moving back.
        LastToldStep() = MainStory::SimmerHintPot;
        Interact();
    }
}

void SimmerNangRenHint::Interact() {
    TalkingBubbleManager::Instance()->Talk(*this);
}

void SimmerNangRenHint::LineStarted(const TalkData& line) {
    // The emotion of a line is the cue for the animation, so the constants must match the text in
    // the conversation exactly. Other emotions leave the animator alone.
    if (line.Emotion == PlayForward) {
        _animator->Play(SimmerTutorial);
    } else if (line.Emotion == PlayBackward) {
        _animator->Play(SimmerTutorialRewind);
    }
}

}  // namespace redev::quastel
