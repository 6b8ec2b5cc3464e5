#pragma once

#include "components/fx_manager.h"

// Small effects that draw the player's attention to low health and to new things.
namespace redev::quastel {

class DyingHint : public Component {
public:
    static bool IsLow();  // true if the hero is nearly dead

    Ref<FxManager> Fx;

    void Fields(FieldList& fields) override { fields.Add("Fx", Fx); }
    void Update(float dt) override;
};

// Plays its effect while there are items that the player hasn't looked at. No page uses it.
class AnyItemNew : public Component {
public:
    Ref<FxManager> Fx;

    void Fields(FieldList& fields) override { fields.Add("Fx", Fx); }
    void Update(float dt) override;
};

// An icon at a book that shows while there is something new in the book.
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

// An icon beside something that may be new. No page uses it, and nothing switches the icon on.
class AnyNewDisplayer : public Component {
public:
    Ref<FxManager> New;

    void Fields(FieldList& fields) override { fields.Add("New", New); }
};

}  // namespace redev::quastel
