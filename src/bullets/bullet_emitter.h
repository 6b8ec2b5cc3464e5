#pragma once

#include "bullets/bullet_motion.h"
#include "bullets/emit_patterns.h"
#include "bullets/spell_card.h"
#include "cuisine/dish_parts.h"
#include "weapons/weapon_parts.h"

namespace pellorin {

// Shoots bullets of a pool in a pattern: one volley for each call of Launch, or several volleys per second in
// Update. Each weapon, dish or monster has an emitter of its own, and sets its place and target. An emitter
// can also be the end effect of another pool's bullets: then it shoots where those bullets end.
class BulletEmitter2 : public WeaponOnKeyDown,
                       public IWeaponKeyPress,
                       public IWeaponUpdater,
                       public ICuisineUpdater,
                       public IRecommendingScore,
                       public IBulletEnd,
                       public ISpellCardContent,
                       public IColoredDescriber {
public:
    static constexpr int kEndless = std::numeric_limits<int>::max();

    // --- Set by the tables ---
    std::shared_ptr<pellorin::BulletHellManager> BulletHellManager =
        std::make_shared<BulletHellManagerLinner>();
    std::shared_ptr<BulletEmitPattern> EmitPattern = std::make_shared<BulletEmitPattern_Aim>();
    Range EmissionRateCountPerSeconds = 0;  // volleys per second that Update shoots after the first Launch
    // For dishes: number of volleys that Update shoots each time the dish takes effect. Other emitters shoot
    // without a limit.
    int TotalWave = kEndless;
    std::string GunpointPath;         // path of the gun point, relative to the hero's animator
    std::string BulletName = "水箭";  // name of the bullets in descriptions
    int Consumes = 0;                 // energy that the weapon loses at each press of its key
    // in units; greatest random distance from the gun point to a volley, and from the volley to each of its
    // bullets
    float PosiitonNoize = 0;

    WeaponData2Base* Weapon = nullptr;
    Vec2 RecordGunpoint;  // place of the last volley; Update shoots its volleys from here

    const std::shared_ptr<pellorin::AttackData2>& AttackData() const { return BulletHellManager->AttackData; }
    Range Damage() const { return AttackData() ? AttackData()->Damage : Range(0); }
    virtual bool IsInstalled() const { return BulletHellManager && BulletHellManager->Initialized(); }
    // Returns the attackers (`Offensive`) of the bullets, and of the poisons that they leave.
    virtual std::vector<Ref<quastel::Offensive>> Offensives() const;

    // Returns a copy for another shooter. Both shoot bullets of the same pool, but the copy has a pattern of
    // its own.
    virtual std::shared_ptr<BulletEmitter2> Copy() const;

    // --- Shooting ---
    virtual void Launch(BulletHellFaction& faction, Vec2 position, BulletEmitPattern& pattern);
    void Launch(BulletHellFaction& faction, Vec2 position) { Launch(faction, position, *EmitPattern); }
    // Advances the pattern's time, and shoots further volleys at the rate EmissionRateCountPerSeconds.
    void Update(float dt) override;
    void Update(float dt, BulletEmitPattern& pattern, float rate);

    // --- Finding the bullets' templates below the shooter's template ---
    void Install(Object& root, bool isHero) override;
    virtual void Install(WeaponData2Base& weapon);

    // --- As a weapon's part ---
    void Install(WeaponData2Base& weapon, Object& heroAnimator) override;
    void OnKeyDown(float dt, WeaponData2Base& weapon) override;
    void Pressing(WeaponData2Base& weapon, float dt) override;
    void Update(float dt, WeaponData2Base& /*weapon*/) override { Update(dt); }

    // --- As a dish's part ---
    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    int RecommendingScore(CuisineData& dish) const override;

    // --- As a part of a spell card. The volleys come from where the boss is at the beginning. ---
    void Enter(Monster& monster) override;

    // --- At the end of another pool's bullet ---
    void End(pellorin::BulletHellManager& manager, const BulletPara& bullet) override;

    // Adds the templates of the bullets and of their effects to `needs`, the list of parts that the shooter's
    // template must have.
    void AddNeeds(MonsterNeeds& needs) const override;

    std::string DescriptionTemplate() const override;
    std::vector<DescribedValue> ColoredValues() const override;

protected:
    // Tells the pattern the gun point, the target and the number of bullets. Returns the number of bullets.
    int RefreshPattern(const BulletHellFaction& faction, Vec2 gunPoint, BulletEmitPattern& pattern);
    void AimWithHero();

private:
    Object* FindGunPoint() const;

    BulletHellFaction* _recordedFaction = nullptr;
    Ref<Object> _bulletPrefab, _gunPoint;
    float _counter = 0;  // seconds until Update shoots the next volley
    int _waveCounter = kEndless;
};

}  // namespace pellorin
