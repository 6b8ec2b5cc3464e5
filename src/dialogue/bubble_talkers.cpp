/*
 * Connects speakers and signs with the speech bubble, and remembers which talks have been heard.
 * `SetAvailable` starts a talk when the hero comes near, and the end of the talk goes through
 * `EndOfDialogue` to the delegate's `Finish`. The delegates enter themselves in the `TriggerTalk`
 * of their object in `Start`, so that component must be there. The first talks with Simmer share
 * one array of flags in the user data.
 */
#include "dialogue/bubble_talkers.h"

#include "progress/game_manager.h"
#include "ui/chapter/cookbook.h"
#include "world/one_of_each.h"

namespace redev::quastel {
namespace {

// Returns a reference, so that `Finish` changes the user data itself and not a copy.
std::array<bool, 6>& FirstTalks() {
    return QSManager::Instance->UserData.Simmer.Intro6;
}

}  // namespace

void VrunaMissionTrigger::Fields(FieldList& fields) {
    VrunaSign::Fields(fields);
    fields.Add("_Recipe", _Recipe);
}
void VrunaMissionTrigger::EndOfDialogue() {
    // A sign can be read again, so this can run more than once for the same recipe.
    UI::CookbookController::Teach(_Recipe);
}

void SimmerTalk::SetAvailable(bool available) {
    if (!available) {
        _hasSpoken = false;
    } else if (!_hasSpoken) {
        // `_hasSpoken` isn't set here but in `LineStarted`. If the bubble doesn't begin a line for
        // this talk, the next call tries again.
        TalkingBubbleManager::Instance()->Talk(*this);
    }
}

void TriggerTalk::Fields(FieldList& fields) {
    BubbleTalker::Fields(fields);
    fields.Add("Interruptable", Interruptable).Add("Delegate", Delegate);
}

void TriggerTalk::SetAvailable(bool available) {
    TalkingBubbleManager* bubble = TalkingBubbleManager::Instance();
    if (!bubble) {
        return;
    }
    if (available && Delegate->IsFirstTime()) {
        bubble->Talk(*this);
    } else if (!available && Interruptable) {
        bubble->OnSpeakerPassed(*this);
    }
}

// Returns the object above which the bubble appears. This is the speaker, even if he is now at another place
// (see `OneOfEach`). But if the talk is about this place, the bubble stays here.
const Object* TriggerTalk::Speaker() const {
    const Sprite* figure = OneOfEach::CurrentFigureOf(Owner());
    const bool staysHere = Delegate && Delegate->IsAboutPlace();
    // When the talk is about this place, the figure counts only if it is a direct child of this
    // object.
    return figure && (!staysHere || figure->Owner().Parent() == &Owner()) ? &figure->Owner() : &Owner();
}

void Sign::Start() {
    auto& talk = *Owner().Get<TriggerTalk>();
    talk.Delegate = *this;
    talk.Interruptable = true;
}

void TalkingNode::Start() {
    if (IsFirstTime()) {
        Owner().Get<TriggerTalk>()->Delegate = *this;
    } else {
        Owner().SetActive(false);
    }
}

bool Node::IsFirstTime() const {
    // `at` throws if the index, which is set in the scene, isn't from 0 to 5.
    return !FirstTalks().at(SimmerTalkIndex);
}

void Node::Finish() {
    FirstTalks().at(SimmerTalkIndex) = true;
}

void NodeAbsent::Fields(FieldList& fields) {
    fields.Add("_simmer", _simmer).Add("_colliders", _colliders);
}

bool NodeAbsent::IsFirstTime() const {
    return !FirstTalks()[SimmerTalkIndex];
}

void NodeAbsent::Finish() {
    FirstTalks()[SimmerTalkIndex] = true;
    // From here on Simmer's effect ends and the colliders no longer block the way. The flag set
    // above makes `Start` switch the object off next time.
    _simmer->End();
    for (const Ref<Collider>& collider : _colliders) {
        collider->SetEnabled(false);
    }
}

}  // namespace redev::quastel
