#pragma once

#include "bullets/bullet_motion.h"
#include "bullets/phased_bullets.h"
#include "monsters/monster_data2.h"
#include "monsters/moving_methods.h"

// Kinds of monsters that have their own code.
namespace pellorin {

// Stops the boss's music when the boss dies.
class MonsterData2PlantBoss : public MonsterData2 {
public:
    void Died(Monster& monster) override;
};

// Pools of bullets for the later forms of the plant boss. Several of its attacks use the same pool.
struct PlantBoss2 {
    static inline std::shared_ptr<BulletHellManagerLinner> PlantBossBulletLinner;
};
struct PlantBossData_3 {
    static inline std::shared_ptr<BulletHellManagerSlerper> CaneMissile, RadishBullets;
    static inline std::shared_ptr<GravityBulletHellManager> StormDebris;
    static inline std::shared_ptr<BulletHellManagerLinner> StormDebrisBack;
    static inline std::shared_ptr<GetterRobo3Arm> ArmBullet, ArmBulletBack;
    static inline std::shared_ptr<AttackData2> GetterArmAttackData;
};

// The meat turret. Several of its attacks use the same pools of bullets: needles and lumps.
class MonsterData2MeatTurret : public MonsterData2 {
public:
    static inline std::shared_ptr<BulletHellManagerLinner> BulletHellNeedle, BulletHellNeedleSmall;
    static inline std::shared_ptr<GravityBulletHellManager> BulletHellParabola;
};
struct MeatTurretBallon {
    static inline std::shared_ptr<BulletEmitter2> Intance;
};

// A monster that circles around the hero in places where the camera moves by itself.
class MonsterData2_CameraFollower : public MonsterData2 {
public:
    MonsterData2_CameraFollower() { MovingMethodData = std::make_shared<CameraFollower>(); }
};

// The ruin cleric, a boss who cracks platforms in the air.
class MonsterData2RuinCleric : public MonsterData2 {
public:
    void Inited(Monster& monster) override;
};

// The grill boss. When it dies, its fires on the ground disappear.
class MonsterData2_BossGrillEx : public MonsterData2 {
public:
    void Inited(Monster& monster) override;
    void Died(Monster& monster) override;
    void AddNeeds(MonsterNeeds& needs) const override;
};

// A walking fortress. While it does nothing else, it aims its guns and a flame thrower at the hero.
class MonsterDataConeBoss : public MonsterData2 {
public:
    static inline std::shared_ptr<BulletEmitter2> MissileEmitter;

    void Inited(Monster& monster) override;
    void Update(float dt, Vec2 delta, Monster& monster) override;
    void Died(Monster& monster) override;
    void SpellCasting(Monster& monster) override;
    bool CanTurnArround() const override { return false; }
    void AddNeeds(MonsterNeeds& needs) const override;
};

}  // namespace pellorin
