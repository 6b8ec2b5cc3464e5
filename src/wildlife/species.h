#pragma once

#include "host/drawing/sprite.h"
#include "progress/item_data.h"
#include "progress/older_story.h"
#include "wildlife/brain.h"

// How many creatures of a kind there are, and where their young come from.
namespace redev::quastel {

// All creatures of one kind that a stage has; calves and cows are of one species, but two kinds. No creature
// is ever made: inactive ones come back as the young, so there can't be more than there were at first.
class SpecisManager : public Component {
public:
    redev::Species Species = redev::Species::None;
    std::string Kind;                       // its creatures' name
    std::vector<Ref<Component>> Instances;  // each an IReproducible

    // Returns the scene's manager of that kind, and creates it if there is none.
    static SpecisManager& FindOrCreate(std::string_view kind, redev::Species species);

    void Fields(FieldList& fields) override;
    void Register(Component& creature);  // adds a creature unless it is in the list
    void CollectInstances();             // collects the creatures below its object
    void Clear();                        // also destroys them all
    int Count() const { return static_cast<int>(Instances.size()); }
    virtual int GetCurrenPopulation() const;

    // Activates the first inactive creature at the position and returns it. Returns null if all are active.
    Component* Breed(Vec2 position);
    // The same, but first deactivates one of them, each time the next one.
    Component* ForceBreed(Vec2 position);

protected:
    virtual bool CrowdCheck(Vec2 /*position*/) const { return false; }

private:
    int _deactiveIndex = 0;
};

// Registers its creature at the manager of the creature's kind.
class SpeciesMember : public Component {
public:
    std::string Kind;
    redev::Species Species = redev::Species::None;

    void Fields(FieldList& fields) override { fields.Add("Kind", Kind).Add("Species", Species); }
    void Start() override;
};

// On a creature: the item that it drops when it disappears.
class SpecieData : public Component {
public:
    redev::Species Species = redev::Species::None;
    std::shared_ptr<ItemData> Drop;

    void Fields(FieldList& fields) override { fields.Add("Species", Species).Add("Drop", Drop); }
    void OnDisable() override;
};

// A species in the report, counted in tallies of up to five strokes. No stage uses it.
class EcoReportRow : public Component {
public:
    static constexpr int kMostStrokes = 5;

    redev::Species Species = redev::Species::None;
    std::vector<Ref<Sprite>> Digits;
    std::array<const Picture*, kMostStrokes> Tallies{};  // of one stroke, of two, ...

    void Fields(FieldList& fields) override;
    void Refresh(int number);
};

}  // namespace redev::quastel
