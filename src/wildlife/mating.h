#pragma once

#include "components/fx.h"
#include "wildlife/brain.h"

// How animals mate: one finds a mate within its reach, both can't move for ten seconds, and then `End` is
// called for each of them.
namespace redev::quastel {

class CreatureUtility;
class IMate;

class IPartner {
public:
    virtual ~IPartner() = default;
    virtual bool Ready() const = 0;
    virtual void End(IPartner& other) = 0;  // ends the mating; may be called again after that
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

// Returns the nearest target that `area` finds if it is a T. Otherwise returns null.
template <class T>
T* FindMate(const ICaster& area) {
    const OverlapResult found = BattleManager::Instance().AttackOverlap(area);
    return found.Nearest ? dynamic_cast<T*>(BattleManager::Instance().GetReciever(*found.Nearest)) : nullptr;
}

// The behaviour with which an animal starts to mate. It is also the timer for the mating, so the animal must
// call its Update.
class SexBehaviour : public Counter, public IBehaviour, public Caster {
public:
    static constexpr float kSeconds = 10;

    explicit SexBehaviour(int index = 0) : _index(index) { OwnFilter = FactionFilter::Ally; }

    quastel::ICaster* Caster() override { return this; }
    bool Ready() override { return !Running(); }
    int Index() const override { return _index; }

    // Starts to mate with the closest friend. Returns false if this isn't a T, or if one of the two isn't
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

// The older way of mating, for two animals with a `CreatureUtility`. Both bodies are hidden during this time,
// and it costs food. Not used by any animal.
class Sex : public Counter, public IBehaviour, public ICaster {
public:
    Ref<Object> EggGroup;  // visible while the animal isn't mating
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

    // Starts to mate. Does nothing if one of the two is dead. If the mate is hungry, only shows a message to
    // the player. Mating costs food: `refreshes` / 2 foods in this animal's stomach are used up.
    void Court(const IHero* asking, Sex& mate, int refreshes);
    void BeCourted();
    void Stop() override;

protected:
    void Timesup() override { End(); }

private:
    void End();
};

}  // namespace redev::quastel
