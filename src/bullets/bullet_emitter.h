#pragma once

#include "bullets/bullet_motion.h"
#include "bullets/emit_patterns.h"
#include "bullets/spell_card.h"
#include "cuisine/dish_parts.h"
#include "weapons/weapon_parts.h"

namespace pellorin {

// A gun without a hand: lets the bullets of a pool fly by a pattern, once for each call or so many times a
// second. Weapons, dishes and monsters own one each and give it the place and the target. As the end of
// another pool's bullets it bursts where they end.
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

    // --- What the tables say ---
    std::shared_ptr<pellorin::BulletHellManager> BulletHellManager =
        std::make_shared<BulletHellManagerLinner>();
    std::shared_ptr<BulletEmitPattern> EmitPattern = std::make_shared<BulletEmitPattern_Aim>();
    Range EmissionRateCountPerSeconds = 0;  // for volleys by itself
    int TotalWave = kEndless;               // times that a dish shoots by itself, until it works again
    std::string GunpointPath;               // below the hero's animator
    std::string BulletName = "水箭";        // for descriptions
    int Consumes = 0;                       // of the weapon's energy, for each press
    float PosiitonNoize = 0;                // units by which bullets start beside the gun point

    WeaponData2Base* Weapon = nullptr;
    Vec2 RecordGunpoint;  // of the last volley, and of those that follow by themselves

    const std::shared_ptr<pellorin::AttackData2>& AttackData() const { return BulletHellManager->AttackData; }
    Range Damage() const { return AttackData() ? AttackData()->Damage : Range(0); }
    virtual bool IsInstalled() const { return BulletHellManager && BulletHellManager->Initialized(); }
    virtual std::vector<Ref<quastel::Offensive>> Offensives() const;  // its bullets', and their poisons'

    // For one of several shooters with the same pool, each on its own time.
    virtual std::shared_ptr<BulletEmitter2> Copy() const;

    // --- Shooting ---
    virtual void Launch(BulletHellFaction& faction, Vec2 position, BulletEmitPattern& pattern);
    void Launch(BulletHellFaction& faction, Vec2 position) { Launch(faction, position, *EmitPattern); }
    // The clock of its pattern, and the volleys that come by themselves.
    void Update(float dt) override;
    void Update(float dt, BulletEmitPattern& pattern, float rate);

    // --- Finding its bullets below the shooter's template ---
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

    // --- As a part of a spell card: volleys from where the boss is as it begins ---
    void Enter(Monster& monster) override;

    // --- Where a bullet ends ---
    void End(pellorin::BulletHellManager& manager, const BulletPara& bullet) override;

    // The looks of its bullets, below the shooter's template.
    void AddNeeds(MonsterNeeds& needs) const override;

    std::string DescriptionTemplate() const override;
    std::vector<DescribedValue> ColoredValues() const override;

protected:
    // Tells the pattern where it is; returns how many bullets there are.
    int RefreshPattern(const BulletHellFaction& faction, Vec2 gunPoint, BulletEmitPattern& pattern);
    void AimWithHero();

private:
    Object* FindGunPoint() const;

    BulletHellFaction* _recordedFaction = nullptr;
    Ref<Object> _bulletPrefab, _gunPoint;
    float _counter = 0;  // seconds until the next volley by itself
    int _waveCounter = kEndless;
};

}  // namespace pellorin
