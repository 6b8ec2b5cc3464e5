#pragma once

#include <vector>

#include "combat/older_bullets.h"

// For scenes that create animals from templates. Not used by any stage.
namespace redev::quastel {

// Keeps a copy of `Target` as a child of this object. If the copy was destroyed, creates a new one.
class CopyCat : public Component {
public:
    Ref<Object> Target, Clone;

    void Fields(FieldList& fields) override { fields.Add("Target", Target).Add("Clone", Clone); }
    void Update(float) override;
};

// Several `CopyCat` components whose copies can be replaced all at once.
class CopyCats : public Component {
public:
    std::vector<Ref<CopyCat>> Cats;

    void Fields(FieldList& fields) override;
    void Clear();  // destroys the copies; each `CopyCat` then creates a new one
};

// Gives each bullet on the child objects another range: the range of the first bullet plus a random value.
class DistanceRandomize : public Component {
public:
    float Noize = 0.3f;  // greatest distance that is added at random, in units

    void Fields(FieldList& fields) override;
    void Start() override;
    void Randomize();

private:
    std::vector<Ref<Bullet>> _bullset;
};

}  // namespace redev::quastel
