/*
 * Gives the ownership of added monsters to one object per stage, while a pool holds mere
 * references and revives its parked monsters in turn.
 */
#include "monsters/stage_monsters.h"

#include "host/scene/scene.h"
#include "monsters/monster_needs.h"
#include "monsters/targets.h"

namespace pellorin {

StageMonsters& StageMonsters::Instance() {
    static Ref<StageMonsters> instance;
    // The reference is static but the object belongs to a stage, so an empty reference means that
    // a new owner is needed.
    if (!instance) {
        instance = CreateObject("StageMonsters").Add<StageMonsters>();
    }
    return *instance;
}

Monster& StageMonsters::Take(std::shared_ptr<Monster> monster) {
    return *_monsters.emplace_back(std::move(monster));
}

Monster& StageMonsters::Create(MonsterData2& kind, Vec2 position, std::string instanceName) {
    Monster& monster = Take(std::make_shared<Monster>(std::move(instanceName), kind));
    if (monster.IsValid()) {
        PlaceOnFeet(monster, position);
        monster.FaceToTarget(0);
    }
    return monster;
}

void MonsterPool::Install(Object& /*root*/, bool isHero) {
    MakeReady(isHero);
}

void MonsterPool::MakeReady(bool isHero) {
    _monsters.clear();
    for (int i = 0; i < kCount; ++i) {
        _monsters.emplace_back(StageMonsters::Instance().Take(Monster::MakeParked(_kind, isHero)));
    }
    _index = 0;
}

void MonsterPool::Spawn(Vec2 position) {
    // The modulo needs a filled pool. The index moves on (after 9 comes 0) even if that monster is
    // still alive and nothing appears.
    _index = (_index + 1) % _monsters.size();
    if (Monster* next = _monsters[_index].Get(); next && next->CanRevive()) {
        next->Revive(position);
    }
}

void MonsterPool::End(BulletHellManager&, const BulletPara& bullet) {
    Spawn(bullet.Position);
}

void MonsterPool::Callback(Fx& fx, FxItem&, Object& part) {
    // The pool can outlive its monsters, so it is filled again when the first one is gone.
    if (_monsters.empty() || !_monsters.front() || !_monsters.front()->IsValid()) {
        MakeReady(fx.IsHero());
    }
    Spawn(part.Position().XY());
}

void MonsterPool::AddNeeds(MonsterNeeds& needs) const {
    needs.AddSummoned(_kind);
}

}  // namespace pellorin
