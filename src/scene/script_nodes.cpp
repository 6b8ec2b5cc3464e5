#include "scene/script_nodes.h"

#include <fmt/format.h>

#include "combat/battle_manager.h"
#include "hero/hero_manager.h"
#include "host/base/log.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "monsters/monster_data2.h"
#include "monsters/monster_list.h"
#include "monsters/path_finder.h"
#include "monsters/stage_monsters.h"
#include "monsters/targets.h"
#include "scene/battle_area.h"
#include "scene/camera_tunnels.h"
#include "scene/scene_event.h"
#include "ui/chapter/battle_ui_manager.h"

namespace pellorin {
namespace {

constexpr float kMusicFadeTime = 2;  // seconds in which one piece of music fades into the next

// Returns a component that a script needs. If it doesn't exist, that is logged, null is returned, and the
// script continues.
template <class T>
T* PartOf(const Object* object, std::string_view path) {
    T* part = object ? object->Get<T>() : nullptr;
    if (!part) {
        LogError("a script needs an object that the stage lacks", path);
    }
    return part;
}

bool IsFoe(const Monster& monster) {
    return monster.IsValid() && !monster.IsDead() && !monster.isHeroFaction();
}

// Returns true if there is still an enemy. Enemies outside of the arena in which the hero is locked don't
// count, because he can't hit them, and neither do those who fell out of the stage. Enemies that the script
// has created always count, so that the hero can't end the fight by running away.
bool AnyFoeLeft() {
    const auto inPlay = [](const Ref<Monster>& monster) {
        return monster && IsFoe(*monster) && !DetainCamera::IsOutsideArena(monster->WorldPosition()) &&
               (monster->IsInRange() || monster->MonsterData.WillUpdateEvenOutOfRange);
    };
    const auto hides = [](const Ref<Monster>& monster) {
        return monster && IsFoe(*monster) && GroundBelow(monster->WorldPosition());
    };
    return std::ranges::any_of(MonsterList::Instance(), inPlay) ||
           (Timeline::Running && std::ranges::any_of(Timeline::Running->Monsters, hides));
}

void SwitchHero(bool on) {
    if (HeroManager::Instance) {
        HeroManager::Instance->Root->SetActive(on);
    }
}

// Returns a free position for a monster, so that monsters that appear together don't overlap. The positions
// are behind and in front of the first monster in turn.
Vec2 BesideOthers(Vec2 place, const std::vector<Ref<Monster>>& others) {
    constexpr float kMonsterSpacing = 0.6f;  // units
    const auto isThere = [&place](const Ref<Monster>& other) {
        return other && !other->IsDead() && (other->WorldPosition() - place).Length() < kMonsterSpacing / 2;
    };
    float way = HeroPlace().x < place.x ? kMonsterSpacing : -kMonsterSpacing;
    for (float steps = 1; std::ranges::any_of(others, isThere); ++steps) {
        place.x += way * steps;
        way = -way;
    }
    return place;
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

// Continues to wait if the hero has died. He has lost the fight then, even if the last enemy dies before he
// revives.
bool WaitForClear::CanNext(float) {
    if (!HeroManager::Instance || HeroManager::Instance->IsDead() || HeroManager::IsReviving ||
        AnyFoeLeft()) {
        return false;
    }
    if (Achievement != pellorin::Achievement::None) {
        AchievementManager::GainAchievement(Achievement);
    }
    return true;
}

void SpawnMonster::Enter(const TimelinePlace& place) {
    const Object* point = place.target ? place.target : place.root;
    if (!point) {
        return;
    }
    const std::string name = fmt::format("Trigger:{} SpawingPoint:{} index:{}",
                                         place.root ? place.root->Name() : "", point->Name(), place.index);
    const Vec2 inside = PathFinder::Instance().ClampInside(point->Position().XY());
    const Vec2 at = BesideOthers(inside, place.runner.Monsters);
    place.runner.Monsters.emplace_back(
        StageMonsters::Instance().Create(MonsterData2::FindByString(_monster), at, name));
}

void SpawnMonster::AddNeeds(StageNeeds& needs, std::string_view path) const {
    needs.Add(Use::SpawnPoint, path);
    needs.AddMonster(_monster);
}

void SpawnAlly::Enter(const TimelinePlace&) {
    StageMonsters::Instance()
        .Create(MonsterData2::FindByString(_monster), _position, "")
        .SetIsHeroFaction(true);
}

void HideHero::Enter(const TimelinePlace&) {
    SwitchHero(false);
}
void ShowHero::Enter(const TimelinePlace&) {
    SwitchHero(true);
}

void HideTheObject::Enter(const TimelinePlace&) {
    if (Object* object = host::Find(_name)) {
        object->SetActive(false);
    }
}

void Play::Enter(const TimelinePlace&) {
    if (auto* animator = PartOf<host::Animator>(host::Find(Animator), Animator)) {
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
        SceneEvent::Current->CrossFadeBgm(Path, kMusicFadeTime);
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
