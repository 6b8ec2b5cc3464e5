#include "scene/script_nodes.h"

#include "combat/battle_manager.h"
#include "hero/hero_manager.h"
#include "host/base/log.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "monsters/monster.h"
#include "scene/battle_area.h"
#include "scene/scene_event.h"
#include "ui/chapter/battle_ui_manager.h"

namespace pellorin {
namespace {

constexpr float kMusicFade = 2;  // seconds

// What a script needs of its stage. A missing part is logged, and the script goes on.
template <class T>
T* PartOf(const Object* object, std::string_view path) {
    T* part = object ? object->Get<T>() : nullptr;
    if (!part) {
        LogError("a script needs an object that the stage lacks", path);
    }
    return part;
}

void SwitchHero(bool on) {
    if (HeroManager::Instance) {
        HeroManager::Instance->Root->SetActive(on);
    }
}

}  // namespace

bool AnyKeyDown::CanNext(float) {
    if (!host::AnyKeyDown()) {
        return false;
    }
    if (Achievement != pellorin::Achievement::None) {
        AchievementManager::GainAchievement(Achievement);
    }
    return true;
}

bool WaitForClear::CanNext(float) {
    // PENDING: nor while a monster that isn't on his side lives in the battle's area
    if (!HeroManager::Instance || HeroManager::Instance->IsDead()) {
        return false;
    }
    if (Achievement != pellorin::Achievement::None) {
        AchievementManager::GainAchievement(Achievement);
    }
    return true;
}

void HideHero::Enter(const TimelinePlace&) {
    SwitchHero(false);
}
void ShowHero::Enter(const TimelinePlace&) {
    SwitchHero(true);
}

void HideTheObject::Enter(const TimelinePlace&) {
    if (Object* object = Find(_name)) {
        object->SetActive(false);
    }
}

void Play::Enter(const TimelinePlace&) {
    if (auto* animator = PartOf<host::Animator>(Find(Animator), Animator)) {
        animator->Play(State);
    }
}

void PlayAnimatorState2::Enter(const TimelinePlace& place) {
    if (auto* animator = PartOf<Animator>(place.root ? place.root->Find(SubPath) : nullptr, SubPath)) {
        animator->Play(State, 0, 0);
    }
}

void PlayPlayableDirector::Enter(const TimelinePlace& place) {
    _playableDirector = PartOf<Director>(place.root ? place.root->Find(Path) : nullptr, Path);
    if (_playableDirector) {
        _playableDirector->Play();
    }
}

bool PlayPlayableDirector::CanNext(float) {
    return !_playableDirector || _playableDirector->Time() >= _playableDirector->Duration();
}

void StopPlayableDirector::Enter(const TimelinePlace& place) {
    if (auto* director = PartOf<Director>(place.root ? place.root->Find(Path) : nullptr, Path)) {
        director->Stop();
    }
}

void RemoveCorpse::Enter(const TimelinePlace& place) {
    for (const Ref<Monster>& monster : place.runner.Monsters) {
        if (monster) {
            monster->SetWorldPosition(BattleArea::OuterSpace());
        }
    }
}

void ReplaceBgm::Enter(const TimelinePlace&) {
    if (SceneEvent::Current) {
        SceneEvent::Current->CrossFadeBgm(Path, kMusicFade);
    }
}

void PauseUI::Enter(const TimelinePlace&) {
    if (BattleUiManager* display = BattleUiManager::Instance()) {
        display->Pause();
    }
}
void UnPauseUI::Enter(const TimelinePlace&) {
    if (BattleUiManager* display = BattleUiManager::Instance()) {
        display->UnPause();
    }
}

void ShakeCamera::Enter(const TimelinePlace&) {
    BattleManager::Instance().CameraShake(_pattern);
}

}  // namespace pellorin
