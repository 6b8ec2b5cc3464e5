#include "scene/talk.h"

#include "engine/asset_manager.h"
#include "host/sound/sound.h"

namespace pellorin {

void Talk::SetCollider(Collider& collider) {
    _collider = &collider;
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
    _talked = false;
    // PENDING: the talking window plays the one at _index, and tells when it has ended; as yet it is over at
    // once
    EndOfDialogue();
    _index = (_index + 1) % std::max<size_t>(Dialogues.size(), 1);
}

void Talk::AddNeeds(StageNeeds& needs, std::string_view path) const {
    needs.Add(Use::Trigger, path);
    if (!path.empty() && !CustomHintPath.empty()) {
        needs.Add(Use::Object, std::string(path) + "/" + CustomHintPath);
    }
}

}  // namespace pellorin
