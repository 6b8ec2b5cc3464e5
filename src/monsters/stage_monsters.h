#pragma once

#include "bullets/bullet_pool.h"
#include "monsters/monster.h"

namespace pellorin {

// Owns the monsters that scripts, bullets and effects bring into a stage. They end with the stage.
class StageMonsters : public Component {
public:
    static StageMonsters& Instance();  // that of the current stage

    Monster& Create(MonsterData2& kind, Vec2 position, std::string instanceName);
    Monster& Take(std::shared_ptr<Monster> monster);

private:
    std::vector<std::shared_ptr<Monster>> _monsters;
};

// Monsters of one kind that appear where a bullet or an effect of another monster ends. They are made in
// advance, and stay dead until then.
class MonsterPool : public IBulletEnd, public IFxOnEnable {
public:
    static constexpr int kCount = 10;

    explicit MonsterPool(MonsterData2& kind) : _kind(kind) {}
    void Install(Object& root, bool isHero) override;
    void End(BulletHellManager& manager, const BulletPara& bullet) override;
    void Callback(Fx& fx, FxItem& item, Object& part) override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    void MakeReady(bool isHero);
    void Spawn(Vec2 position);  // revives the next monster, if it is free

    MonsterData2& _kind;
    std::vector<Ref<Monster>> _monsters;
    size_t _index = 0;
};

}  // namespace pellorin
