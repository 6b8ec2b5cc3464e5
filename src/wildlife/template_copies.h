#pragma once

#include <vector>

#include "combat/older_bullets.h"

// For scenes that create creatures from templates. No stage does.
namespace redev::quastel {

// Keeps one copy of `Target` below this object, and makes a new copy when that was destroyed.
class CopyCat : public Component {
public:
    Ref<Object> Target, Clone;

    void Fields(FieldList& fields) override { fields.Add("Target", Target).Add("Clone", Clone); }
    void Update(float) override;
};

// Several copies that are renewed together.
class CopyCats : public Component {
public:
    std::vector<Ref<CopyCat>> Cats;

    void Fields(FieldList& fields) override;
    void Clear();  // destroys the copies; each `CopyCat` then makes a new one
};

// Varies the flight distance of the bullets below this object at random, based on the distance of the first
// bullet.
class DistanceRandomize : public Component {
public:
    float Noize = 0.3f;  // units by which the distance may differ

    void Fields(FieldList& fields) override;
    void Start() override;
    void Randomize();

private:
    std::vector<Ref<Bullet>> _bullset;
};

}  // namespace redev::quastel
