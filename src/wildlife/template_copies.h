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

// Several copies that are renewed together.
class CopyCats : public Component {
public:
    std::vector<Ref<CopyCat>> Cats;

    void Fields(FieldList& fields) override;
    void Clear();  // destroys the copies; each `CopyCat` then creates a new one
};

// Changes how far bullets fly by a random value, starting from the distance of the first one. The bullets are
// children of this object.
class DistanceRandomize : public Component {
public:
    float Noize = 0.3f;  // greatest difference in units

    void Fields(FieldList& fields) override;
    void Start() override;
    void Randomize();

private:
    std::vector<Ref<Bullet>> _bullset;
};

}  // namespace redev::quastel
