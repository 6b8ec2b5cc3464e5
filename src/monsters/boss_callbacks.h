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

// The monster throws a chain at the hero. A victim that the chain's head hits is stunned. When the clip
// switches the part at `Path` off, the victim is pulled to the monster until the stun ends.
class LaunchPullingChain : public MonsterAnimationOnEnableCallback {
public:
    std::string ChainBreakFx;  // particles, or empty; this name and the next two are paths below the template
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

// Richter chooses one of the dishes whose power he lacks, and shows it.
class ChangeCusine : public MonsterAnimationOnEnableCallback {
public:
    using MonsterAnimationOnEnableCallback::MonsterAnimationOnEnableCallback;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void Initialize() override { _icons.Update(); }
    void OnEnable() override;
    void Update(float dt) override;
    bool CanExecute() override;

private:
    SceneLoader _icons{"CuisineIconsScene"};  // reloads the icons if a page has unloaded them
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

// While a clip shows the part at `Path`, the monster's allies nearby get the modules in `DefensiveModule`,
// and a beam leads to each ally.
class MonsterAura : public MonsterAnimationOnEnableCallback {
public:
    int Distance = 0;  // units
    std::vector<std::shared_ptr<quastel::DefensiveModule>> DefensiveModule;
    std::string LinkFx;  // path of the beam in the template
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

    std::vector<std::shared_ptr<DeBuff>> _buffs;  // one for each module
    std::vector<Link> _links;
    float _counter = 0;  // seconds until it looks for allies again
};

}  // namespace pellorin
