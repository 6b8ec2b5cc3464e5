/*
 * Leads a person's conversations from the first touch to the end of a talk. Touching shows either
 * the person's own hint sprite or the usual one, and leaving hides it. The interact key, an `IF`
 * and a script step all reach `DoTalk`, which hands the next dialogue to `_talk`. `SetCollider`
 * must run before `Enter`, which reads the collider's owner.
 */
#include "scene/talk.h"

#include <algorithm>

#include "engine/asset_manager.h"
#include "framework/game_side.h"
#include "host/sound/sound.h"

namespace pellorin {
namespace {

// Returns true if the hero has had none of the conversations in this playthrough. The player may know them
// from an earlier one, or from another saved game.
bool AreNews(const std::vector<const Dialogues2*>& dialogues) {
    // Without a saved game the answer is false, so the position in the list is kept. Null entries
    // count as not yet held.
    return ISavedGame::Instance && std::ranges::none_of(dialogues, [](const Dialogues2* dialogue) {
               return dialogue && ISavedGame::Instance->IsTalked(*dialogue);
           });
}

}  // namespace

void Talk::SetCollider(Collider& collider) {
    _collider = &collider;
    _index = AreNews(Dialogues) ? 0 : _index;
    // The old opener was made for the previous collider's owner; `Enter` makes a new one when
    // needed.
    _uiOpener.reset();
    const Object* hint = CustomHintPath.empty() ? nullptr : collider.Owner().Find(CustomHintPath);
    _customeHint = hint ? hint->Get<Sprite>() : nullptr;
    if (_customeHint) {
        _customeHint->SetEnabled(false);
    }
}

void Talk::Enter(MainEngine& engine) {
    if (_customeHint) {
        _customeHint->SetEnabled(true);
    } else {
        if (!_uiOpener) {
            const AssetManager* assets = AssetManager::Instance;
            _uiOpener.emplace(_collider->Owner(), assets ? assets->DialoguesHint : nullptr);
        }
        _uiOpener->Enter(engine);
    }
    PlayOnce(CanTalkSfx, _collider->Owner().Position().XY());
}

void Talk::Exit() {
    if (_customeHint) {
        _customeHint->SetEnabled(false);
    } else if (_uiOpener) {
        _uiOpener->Exit();
    }
}

void Talk::DoTalk() {
    const Dialogues2* next = Next();
    // With three dialogues the index runs 0, 1, 2, 0. The maximum avoids a division by zero for an
    // empty list, where the index stays 0.
    _index = (_index + 1) % std::max<size_t>(Dialogues.size(), 1);
    _talk.Begin(next, *this);
}

bool Talk::CanNext(float) {
    _talk.Update();
    return _talk.IsOver();
}

void Talk::AddNeeds(StageNeeds& needs, std::string_view path) const {
    if (Dialogues.empty()) {
        needs.Add(Use::Trigger, path);
    } else {
        std::string keys;
        for (const Dialogues2* dialogue : Dialogues) {
            keys += (keys.empty() ? "" : ",") + dialogue->Key;
        }
        needs.Add(Use::Talker, path, keys);
    }
    needs.Said.insert(needs.Said.end(), Dialogues.begin(), Dialogues.end());
    for (const Dialogues2* dialogue : Dialogues) {
        for (const Sentence& line : dialogue->Sentences) {
            needs.Add(Use::Animator, line.Actor, line.State);
        }
    }
    // The hint's path is relative to the person, so it can't be built without the person's own
    // path.
    if (!path.empty() && !CustomHintPath.empty()) {
        needs.Add(Use::Hint, std::string(path) + "/" + CustomHintPath);
    }
}

}  // namespace pellorin
