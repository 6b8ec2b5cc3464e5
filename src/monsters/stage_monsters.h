#pragma once

#include "bullets/bullet_pool.h"
#include "monsters/monster.h"

namespace pellorin {

// Owns the monsters that scripts, bullets and effects add to a stage. They are removed together with the
// stage.
class StageMonsters : public Component {
public:
    static StageMonsters& Instance();  // returns the one of the present stage

    Monster& Create(MonsterData2& kind, Vec2 position, std::string instanceName);
    Monster& Take(std::shared_ptr<Monster> monster);

private:
    std::vector<std::shared_ptr<Monster>> _monsters;
};

// Monsters of one kind that appear where a bullet or an effect of another monster ends. They are created in
// advance, and are dead until then.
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
    void Spawn(Vec2 position);  // revives the next monster, unless it is still alive

    MonsterData2& _kind;
    std::vector<Ref<Monster>> _monsters;
    size_t _index = 0;
};

}  // namespace pellorin
