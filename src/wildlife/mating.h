#pragma once

#include "components/fx.h"
#include "wildlife/brain.h"

// How creatures mate: a suitor finds a mate in its reach, both can't move for ten seconds, and then `End` is
// called for each of them.
namespace redev::quastel {

class CreatureUtility;
class IMate;

class IPartner {
public:
    virtual ~IPartner() = default;
    virtual bool Ready() const = 0;
    virtual void End(IPartner& other) = 0;  // may be called more than once
    virtual bool FaceRight() const = 0;
    virtual Vec3 Position() const = 0;
};

class ISuitor : public IPartner {
public:
    virtual void Court(IMate& mate) = 0;
};

class IMate : public IPartner {
public:
    virtual void BeCourted(ISuitor& suitor) = 0;
};

// Returns the nearest friend in the area if it is a T, otherwise null.
template <class T>
T* FindMate(const ICaster& area) {
    const OverlapResult found = BattleManager::Instance().AttackOverlap(area);
    return found.Nearest ? dynamic_cast<T*>(BattleManager::Instance().GetReciever(*found.Nearest)) : nullptr;
}

// The behaviour that a suitor's brain can choose. The suitor updates its timer.
class SexBehaviour : public Counter, public IBehaviour, public Caster {
public:
    static constexpr float kSeconds = 10;

    explicit SexBehaviour(int index = 0) : _index(index) { OwnFilter = FactionFilter::Ally; }

    quastel::ICaster* Caster() override { return this; }
    bool Ready() override { return !Running(); }
    int Index() const override { return _index; }

    // Begins to mate with the nearest friend. Returns false if that isn't a T, or if one of the two isn't
    // ready.
    template <class T>
    bool TryCourt(ISuitor& suitor) {
        T* mate = FindMate<T>(*this);
        return mate && Pair(suitor, *mate);
    }
    void Stop() override;

protected:
    void Timesup() override { End(); }

private:
    bool Pair(ISuitor& suitor, IMate& mate);
    void End();

    int _index;
    Ref<ISuitor> _me;
    Ref<IMate> _mate;
};

// The older way of mating, between two `CreatureUtility`: both bodies are hidden meanwhile, and it costs
// food. No animal has it.
class Sex : public Counter, public IBehaviour, public ICaster {
public:
    Ref<Object> EggGroup;  // shows while the creature doesn't mate
    Ref<redev::Fx> Effect;
    Ref<CreatureUtility> Motor;
    Ref<const IDefensive> Own;

    quastel::ICaster* Caster() override { return this; }
    bool Ready() override { return !Running(); }
    int Index() const override { return 1; }
    host::Collider* Collider() const override;
    int Filter() const override { return FactionFilter::Ally; }
    const quastel::Faction* Faction() const override;
    const IDefensive* Self() const override { return Own.Get(); }

    // Does nothing if this creature or the mate is dead. If the mate is hungry, only shows the player a
    // message. `refreshes` is how often the stomach is updated; two updates digest one food.
    void Court(const IHero* asking, Sex& mate, int refreshes);
    void BeCourted();
    void Stop() override;

protected:
    void Timesup() override { End(); }

private:
    void End();
};

}  // namespace redev::quastel
