#pragma once

#include "components/laser.h"
#include "components/ropes.h"
#include "host/drawing/particles.h"
#include "monsters/monster.h"
#include "monsters/on_enable_callback.h"
#include "ui/framework/scene_loader.h"

// The larger callbacks for clips of bosses: a chain that pulls the hero, a row of bombs, a meal, an aura.
namespace pellorin {

class DeBuff;

// The monster throws a chain at the hero. If the head of the chain hits somebody, this victim is stunned.
// When the clip hides the part at `Path`, the victim is pulled to the monster until the stun ends.
class LaunchPullingChain : public MonsterAnimationOnEnableCallback {
public:
    // Paths in the monster's template: the particles that appear when the chain breaks (may be empty), a link
    // of the chain, and its head.
    std::string ChainBreakFx;
    std::string ChaineNode;
    std::string Chainhead = "ChainHEad";
    int Speed = 6;  // units per second

    using MonsterAnimationOnEnableCallback::MonsterAnimationOnEnableCallback;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    std::string_view Sign() const override { return "Warn_Shoot"; }
    std::string_view Sound() const override { return "Throw"; }
    void OnEnable() override;
    void Update(float dt) override;
    void OnDisable() override;
    void Die() override { Break(); }
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    struct Chain;
    void Break();

    std::shared_ptr<Chain> _chain;  // null until the first throw
};

// Drops seven bombs one after the other, in a row that begins at the hero and leads away from the monster.
class RamboR : public MonsterAnimationOnEnableCallback {
public:
    using MonsterAnimationOnEnableCallback::MonsterAnimationOnEnableCallback;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    std::string_view Sign() const override { return "Warn_Shoot"; }
    void Initialize() override;
    void OnEnable() override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    class Bombs;
    std::shared_ptr<Bombs> _bombs;
};

// --- Richter eats ---

// Richter chooses a dish whose power he doesn't have yet, and shows it.
class ChangeCusine : public MonsterAnimationOnEnableCallback {
public:
    using MonsterAnimationOnEnableCallback::MonsterAnimationOnEnableCallback;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void Initialize() override { _icons.Update(); }
    void OnEnable() override;
    void Update(float dt) override;
    bool CanExecute() override;

private:
    SceneLoader _icons{"CuisineIconsScene"};  // loads the icons again if a page has unloaded them
};

// Gives Richter the power of the dish that he has chosen.
class Eat : public MonsterAnimationOnEnableCallback {
public:
    using MonsterAnimationOnEnableCallback::MonsterAnimationOnEnableCallback;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    std::string_view Sound() const override { return "Eat"; }
    void Initialize() override;
    void OnEnable() override;
    void AddNeeds(MonsterNeeds& needs) const override;
};

// --- An aura ---

// While the clip shows the part at `Path`, all allies near the monster get the modules in `DefensiveModule`.
// A beam leads from the monster to each of these allies.
class MonsterAura : public MonsterAnimationOnEnableCallback {
public:
    int Distance = 0;  // how near an ally must be, in units
    std::vector<std::shared_ptr<quastel::DefensiveModule>> DefensiveModule;
    std::string LinkFx;  // path of the beam in the monster's template
    std::shared_ptr<Fx> BeneficiaryFx;

    using MonsterAnimationOnEnableCallback::MonsterAnimationOnEnableCallback;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    std::string_view Sound() const override { return "Shield"; }
    void Initialize() override;
    void OnEnable() override {}
    void Update(float dt) override;
    void OnDisable() override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    struct Link {
        Ref<pellorin::Monster> Ally;
        std::shared_ptr<redev::Laser> Beam;
        bool Buffed = true;
    };
    void Refresh();
    void HideBeams();

    std::vector<std::shared_ptr<DeBuff>> _buffs;  // one for each module in `DefensiveModule`
    std::vector<Link> _links;
    float _counter = 0;  // seconds until the next search for allies
};

}  // namespace pellorin
