/*
 * Shows Simmer at one of several places and lets the hero talk to her there. The places share
 * LastSeen, the one where she is now, and each place takes her over by itself when the hero is
 * nearer to it or when it comes into view. The trigger at the end plays a scene in the laboratory:
 * a timeline, a dialogue and a second timeline, with the battle UI paused until the dialogue is
 * over.
 */
#include "world/simmer.h"

#include "dialogue/talking_bubble.h"
#include "framework/behaviour.h"
#include "host/sound/sound.h"
#include "progress/game_manager.h"
#include "scene/talk.h"
#include "ui/chapter/battle_ui_manager.h"
#include "ui/chapter/hud_parts.h"
#include "world/terrain.h"

namespace redev::quastel {
namespace {

constexpr float kLookInterval = 1;  // seconds between two checks of where the hero is
// In units. Offset from one of Simmer's places to the middle of her body when she stands there.
constexpr Vec2 kOffsetToHerMiddle{0, 2 * Tile::UnitInWorldspace};

float SquaredDistance(Vec2 from, Vec2 to) {
    const Vec2 way = to - from;
    return way.x * way.x + way.y * way.y;
}

}  // namespace

void Simmer::Fields(FieldList& fields) {
    fields.Add("_hover", _hover).Add("_simmer", _simmer).Add("_face", _face);
    fields.Add("_faceOutline", _faceOutline).Add("_outline", _outline).Add("_simmerData", _simmerData);
    fields.Add("_ToTalks", _ToTalks);
}

void Simmer::Start() {
    if (!LastSeen) {
        TelportToHere();
    }
    if (_hover) {
        _hover->End();
    }
    Interactable::Register(*this);
}

void Simmer::Update(float dt) {
    counter -= dt;
    // While there is no hero, the counter isn't reset, so the check runs in the first frame in
    // which he exists.
    if (counter > 0 || !IHero::Instance) {
        return;
    }
    counter = kLookInterval;
    const bool isHeroRight = IHero::Instance->WorldPosition().x > Owner().Position().x;
    for (const Ref<Sprite>& face : {_face, _faceOutline}) {
        if (face) {
            face->FlipX = isHeroRight;
        }
    }
    SimmerDistanceCheck();
}

void Simmer::SimmerDistanceCheck() {
    const Vec2 hero = IHero::Instance->WorldPosition();
    const Vec2 other = LastSeen ? LastSeen->WorldPosition() : Vec2{};
    // Squared distances have the same order as real ones and need no root. At the place where she
    // already is, both sides are equal, so nothing happens.
    if (SquaredDistance(hero, WorldPosition()) < SquaredDistance(hero, other)) {
        TelportToHere();
    }
}

void Simmer::OnBecameVisible() {
    if (LastSeen != Ref<Simmer>(this)) {
        TelportToHere();
    }
}

void Simmer::TelportToHere() {
    // The old place must be hidden first. If it is this same place, the next step shows it again.
    if (LastSeen) {
        LastSeen->SetShowing(false);
    }
    SetShowing(true);
    LastSeen = *this;
}

Vec2 Simmer::WorldPosition() const {
    return Owner().Position().XY() + kOffsetToHerMiddle;
}

void Simmer::SetAvailable(bool available) {
    if (_outline) {
        _outline->SetActive(available);
    }
    // Compares with the value from the previous call, so the sound plays only on a change from
    // false to true. That is why `_value` is set last.
    if (available && !_value) {
        PlayOnce(pellorin::Talk::CanTalkSfx, Owner().Position().XY());
    } else if (!available && _hover) {
        _hover->End();
    }
    _value = available;
}

void Simmer::Interact() {
    if (_ToTalks.empty()) {
        return;
    }
    TalkingBubbleManager::Instance()->Hide();
    // Goes through the talks in a circle: with three of them, the indices are 0, 1, 2, 0. The
    // check for an empty list above also prevents a division by zero here.
    TalkingUIManager::Instance->Talk(*_ToTalks[_toTalkIndex++ % _ToTalks.size()], this);
}

void Simmer::EndOfDialogue() {
    if (ScreenConsole::Instance && (!_simmerData || !_simmerData->FindBag || !_simmerData->FirstBag)) {
        ScreenConsole::Instance->Log(NotEnoughSpace);
    }
}

// --- In the laboratory ---

void SimmerLabShowingTrigger_pelkoSound::Fields(FieldList& fields) {
    fields.Add("StartTimeline", StartTimeline).Add("EndTimeline", EndTimeline).Add("Dialogues", Dialogues);
}

void SimmerLabShowingTrigger_pelkoSound::Awake() {
    StartTimeline->PlaysAtOnce = false;
    EndTimeline->PlaysAtOnce = false;
}

void SimmerLabShowingTrigger_pelkoSound::OnTriggerEnter(Collider& other) {
    if (!IHero::Instance || IHero::Instance->Trigger() != &other ||
        QSManager::Instance->UserData.SimmerLabShowingEnd) {
        return;
    }
    StartTimeline->Play();
    BattleUiManager::Instance()->Pause();
    // The dialogue doesn't begin here but when the object "[Talk]" is enabled. GetOrAdd reuses an
    // existing component, so entering again replaces the callback and doesn't add a second one.
    Owner().Find("[Talk]")->GetOrAdd<OnEnableToCallback>().Callback = [this] {
        _talk.Begin(pellorin::Dialogues2::FindByKey(Dialogues->Key), *this);
    };
}

void SimmerLabShowingTrigger_pelkoSound::EndOfDialogue() {
    _talk.End();
    EndTimeline->Play();
    QSManager::Instance->UserData.SimmerLabShowingEnd = true;
    BattleUiManager::Instance()->UnPause();
}

}  // namespace redev::quastel
