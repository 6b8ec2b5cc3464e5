#pragma once

#include <string>
#include <vector>

#include "components/fx_manager.h"
#include "host/drawing/sprite.h"
#include "host/sound/source.h"
#include "progress/item_data.h"
#include "world/chests.h"

// From the time before each stage had a description in the scene table: components that know a stage's name
// and music, and small pieces of scripts.
namespace redev::quastel {

// Gives a stage's name and music.
class ISceneDataManager {
public:
    virtual ~ISceneDataManager() = default;
    virtual const std::string& Name() const = 0;  // not yet translated
    virtual SoundSource* BGM() const = 0;         // null if the stage has no music of its own
    virtual void Save() {}                        // called when the hero leaves
};

// Each older stage has one. The stage's `ISceneDataManager`, on the same object, registers itself here.
class SceneManager : public Component {
public:
    Ref<SoundSource> _BGM;
    Ref<ISceneDataManager> SceneDataManager;

    void Fields(FieldList& fields) override;
};

struct ScenesUtility {
    // Returns the `ISceneDataManager` of the loaded stage, or null.
    static ISceneDataManager* SceneDataManager();
};

// Gives a stage its name, from the row of `kStages` with the key `Type`.
class SceneName : public Component, public ISceneDataManager {
public:
    std::string Type;   // the row's key
    std::string _name;  // replaces the row's name

    void Fields(FieldList& fields) override;
    void Awake() override;
    void OnEnable() override;
    void Start() override;
    const std::string& Name() const override { return _name; }
    SoundSource* BGM() const override;
    void Save() override;

private:
    void Register();
};

// Ground that disappears as soon as the hero comes near.
class GroundFuckyou : public Component, public IInteract {
public:
    Ref<Object> _ground;
    Ref<Fx> _fx;

    void Fields(FieldList& fields) override;
    void Start() override { Interactable::Register(*this); }
    bool Showing() const { return _ground->ActiveSelf(); }
    bool Availible() const override { return true; }
    void SetAvailable(bool available) override;
    void Interact() override {}
    std::string_view Verb() const override { return {}; }
};

// Saves which chests of the first forest are open, and which grounds have disappeared.
class StarterForestManager : public Component, public ISceneDataManager {
public:
    std::vector<Ref<FoodChest>> _foodChests;
    std::vector<Ref<GroundFuckyou>> _groundFuckyou;

    void Fields(FieldList& fields) override;
    void Start() override;
    const std::string& Name() const override;
    SoundSource* BGM() const override;
    void Save() override;
};

// --- Small pieces ---

// A key item that is there until the hero owns it. Its object has the item's name.
class ImportantItem : public Component {
public:
    std::shared_ptr<ItemData> Item;
    Ref<Sprite> _spriteRenderer;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Refresh();
    void OnTriggerEnter(Collider& other) override;

private:
    std::string _key;
};

// Throws each body that touches it.
class ForceGiver : public Component {
public:
    Vec3 Force;  // the body's new velocity
    bool Log = false;

    void Fields(FieldList& fields) override { fields.Add("Force", Force).Add("Log", Log); }
    void OnTriggerEnter(Collider& other) override;
};

class HeroTriggerToActivateFx : public Component {
public:
    Ref<redev::FxManager> FxManager;

    void Fields(FieldList& fields) override { fields.Add("FxManager", FxManager); }
    void OnTriggerEnter(Collider& other) override;
};

// Switches objects of a stage on or off when the stage begins.
class ActivatorWhenEditorStart : public Component {
public:
    std::vector<Ref<Object>> ToDeactivate, ToActivate;

    void Fields(FieldList& fields) override;
    void Start() override { Setup(); }
    void Setup();
    void CollectOneGenerationChildrenOnly();  // fills both lists from its children, by whether they are on
};

}  // namespace redev::quastel
