#pragma once

#include <string>
#include <vector>

#include "components/fx_manager.h"
#include "host/drawing/sprite.h"
#include "host/sound/source.h"
#include "progress/item_data.h"
#include "world/chests.h"

// Components for a stage's name and music, and small parts of scripts. They are from the time before the
// scene table contained the data of each stage.
namespace redev::quastel {

// Gives access to the name and the music of a stage.
class ISceneDataManager {
public:
    virtual ~ISceneDataManager() = default;
    virtual const std::string& Name() const = 0;  // returns the untranslated name
    virtual SoundSource* BGM() const = 0;         // returns null if the stage has no music of its own
    virtual void Save() {}                        // called when the hero leaves the stage
};

// Each older stage has one SceneManager. The stage's `ISceneDataManager` is on the same object, and registers
// itself here.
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

// Sets the name of a stage. The name comes from the row of `kStages` with the key `Type`.
class SceneName : public Component, public ISceneDataManager {
public:
    std::string Type;   // key of the row
    std::string _name;  // if set, used instead of the name in the row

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

// A piece of ground that disappears as soon as the hero comes near.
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

// Saves which chests in the first forest are open, and which pieces of ground have disappeared.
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

// A key item that lies in a stage until the player has it. The object must have the name of the item.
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

// Makes every body that touches this object fly away.
class ForceGiver : public Component {
public:
    Vec3 Force;  // the velocity that the body gets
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

// Activates or deactivates objects when the stage begins.
class ActivatorWhenEditorStart : public Component {
public:
    std::vector<Ref<Object>> ToDeactivate, ToActivate;

    void Fields(FieldList& fields) override;
    void Start() override { Setup(); }
    void Setup();
    // Fills the two lists with the direct children: one list with the active ones, the other with the
    // inactive ones.
    void CollectOneGenerationChildrenOnly();
};

}  // namespace redev::quastel
