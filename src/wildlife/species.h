#pragma once

#include "host/drawing/sprite.h"
#include "progress/item_data.h"
#include "progress/older_story.h"
#include "wildlife/brain.h"

// Counts the animals of each kind, and creates their young.
namespace redev::quastel {

// All animals of one kind in a stage. Calves and cows are one species, but two kinds. No objects are created:
// the young are inactive animals that are reused, so there are never more than at the start.
class SpecisManager : public Component {
public:
    redev::Species Species = redev::Species::None;
    std::string Kind;                       // the name of the animals' objects
    std::vector<Ref<Component>> Instances;  // each one is an `IReproducible`

    // Returns the scene's manager for this kind. If there is none, it is created.
    static SpecisManager& FindOrCreate(std::string_view kind, redev::Species species);

    void Fields(FieldList& fields) override;
    void Register(Component& creature);  // adds an animal, unless it is already in the list
    void CollectInstances();             // adds the animals among the children of this object
    void Clear();                        // destroys all animals
    int Count() const { return static_cast<int>(Instances.size()); }
    virtual int GetCurrenPopulation() const;

    // Activates the first inactive animal at this position and returns it. Returns null if all are active.
    Component* Breed(Vec2 position);
    // Like `Breed`, but first deactivates an animal, so that there is always one to reuse. Each call takes
    // the next animal in the list.
    Component* ForceBreed(Vec2 position);

protected:
    virtual bool CrowdCheck(Vec2 /*position*/) const { return false; }

private:
    int _deactiveIndex = 0;
};

// Adds the animal on the same object to the manager of its kind.
class SpeciesMember : public Component {
public:
    std::string Kind;
    redev::Species Species = redev::Species::None;

    void Fields(FieldList& fields) override { fields.Add("Kind", Kind).Add("Species", Species); }
    void Start() override;
};

// Lets the animal on the same object drop an item when it disappears.
class SpecieData : public Component {
public:
    redev::Species Species = redev::Species::None;
    std::shared_ptr<ItemData> Drop;

    void Fields(FieldList& fields) override { fields.Add("Species", Species).Add("Drop", Drop); }
    void OnDisable() override;
};

// A row in a report about species. It shows a number as strokes, with up to five strokes in each image. Not
// used by any stage.
class EcoReportRow : public Component {
public:
    static constexpr int kMaxStrokes = 5;

    redev::Species Species = redev::Species::None;
    std::vector<Ref<Sprite>> Digits;
    std::array<const Picture*, kMaxStrokes> Tallies{};  // images of one stroke, two strokes and so on

    void Fields(FieldList& fields) override;
    void Refresh(int number);
};

}  // namespace redev::quastel
