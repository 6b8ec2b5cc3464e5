#pragma once

#include "components/fx_manager.h"

// Small effects that make the player notice low health and new things.
namespace redev::quastel {

class DyingHint : public Component {
public:
    static bool IsHeroAlmostDead();  // returns true if the hero is almost dead

    Ref<FxManager> Fx;

    void Fields(FieldList& fields) override { fields.Add("Fx", Fx); }
    void Update(float dt) override;
};

// Plays its effect while there are items that the player hasn't seen yet. Not used by any page.
class AnyItemNew : public Component {
public:
    Ref<FxManager> Fx;

    void Fields(FieldList& fields) override { fields.Add("Fx", Fx); }
    void Update(float dt) override;
};

// An icon on a book. It is visible while there is something new in the book.
class RecipeNewDisplayer : public Component {
public:
    Ref<FxManager> New;

    void Fields(FieldList& fields) override { fields.Add("New", New); }
    void Start() override { New->Stop(); }
    void Update(float dt) override;
    virtual bool AnyNew() const = 0;

private:
    bool _last = false;
};

class WeaponCraftingNewHintDisplayer : public RecipeNewDisplayer {
public:
    bool AnyNew() const override;
};

class BuffboockNewDisplayer : public RecipeNewDisplayer {
public:
    bool AnyNew() const override;
};

// An icon for something that may be new. No page uses it, and no code switches it on.
class AnyNewDisplayer : public Component {
public:
    Ref<FxManager> New;

    void Fields(FieldList& fields) override { fields.Add("New", New); }
};

}  // namespace redev::quastel
