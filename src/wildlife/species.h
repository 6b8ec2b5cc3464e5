#pragma once

#include "host/drawing/sprite.h"
#include "progress/item_data.h"
#include "progress/older_story.h"
#include "wildlife/brain.h"

// Counts the creatures of each kind, and creates their young.
namespace redev::quastel {

// All creatures of one kind that a stage has; calves and cows are one species, but two kinds. It never
// creates objects: inactive creatures are reused as the young, so there are never more than at the start.
class SpecisManager : public Component {
public:
    redev::Species Species = redev::Species::None;
    std::string Kind;                       // the name of its creatures' objects
    std::vector<Ref<Component>> Instances;  // each of them is an `IReproducible`

    // Returns the scene's manager of that kind, and creates it if there is none.
    static SpecisManager& FindOrCreate(std::string_view kind, redev::Species species);

    void Fields(FieldList& fields) override;
    void Register(Component& creature);  // adds a creature unless it is in the list
    void CollectInstances();             // collects the creatures below its object
    void Clear();                        // destroys all creatures
    int Count() const { return static_cast<int>(Instances.size()); }
    virtual int GetCurrenPopulation() const;

    // Activates the first inactive creature at the position and returns it. Returns null if all are active.
    Component* Breed(Vec2 position);
    // Like `Breed`, but first deactivates a creature, in turn, so that one is free.
    Component* ForceBreed(Vec2 position);

protected:
    virtual bool CrowdCheck(Vec2 /*position*/) const { return false; }

private:
    int _deactiveIndex = 0;
};

// Registers the creature on the same object with the manager of its kind.
class SpeciesMember : public Component {
public:
    std::string Kind;
    redev::Species Species = redev::Species::None;

    void Fields(FieldList& fields) override { fields.Add("Kind", Kind).Add("Species", Species); }
    void Start() override;
};

// Makes the creature on the same object drop an item when it disappears.
class SpecieData : public Component {
public:
    redev::Species Species = redev::Species::None;
    std::shared_ptr<ItemData> Drop;

    void Fields(FieldList& fields) override { fields.Add("Species", Species).Add("Drop", Drop); }
    void OnDisable() override;
};

// A row of a report on species: shows a count as tally marks, up to five strokes in each. No stage uses it.
class EcoReportRow : public Component {
public:
    static constexpr int kMaxStrokes = 5;

    redev::Species Species = redev::Species::None;
    std::vector<Ref<Sprite>> Digits;
    std::array<const Picture*, kMaxStrokes> Tallies{};  // images of one stroke, of two, ...

    void Fields(FieldList& fields) override;
    void Refresh(int number);
};

}  // namespace redev::quastel
