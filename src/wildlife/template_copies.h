#pragma once

#include <vector>

#include "combat/older_bullets.h"

// For scenes that set creatures up from templates. No stage does.
namespace redev::quastel {

// Keeps a copy of its target below its object, and makes a new copy when that has ended.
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
    void Clear();  // each then makes a new copy
};

// Varies the flight distance of the bullets below it by chance. Each time it begins with the distance of the
// first one.
class DistanceRandomize : public Component {
public:
    float Noize = 0.3f;  // units

    void Fields(FieldList& fields) override;
    void Start() override;
    void Randomize();

private:
    std::vector<Ref<Bullet>> _bullset;
};

}  // namespace redev::quastel
