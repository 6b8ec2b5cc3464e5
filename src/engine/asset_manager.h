#pragma once

#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/asset_lists.h"
#include "engine/cuisine_asset.h"
#include "engine/joystick_buttons.h"
#include "framework/names.h"
#include "host/animation/animator_plan.h"
#include "host/drawing/picture.h"
#include "host/scene/object.h"
#include "host/sound/mixer.h"

namespace host {
class Sprite;
}

namespace redev {
class QSManager;
}

namespace redev::quastel {
class Faction;
}

namespace pellorin {

class Spawner;

// Templates of menus and pages that exist as long as the program runs.
struct UiAsset {
    Ref<Object> diaBox;                                        // the `DiaBox`
    Ref<Object> systemSetting;                                 // the options menu
    Ref<Object> joystickDecective;                             // a panel with a label
    Ref<Object> saveSlots, newGameSlots, difficulty, credits;  // menus of the title
    Ref<Object> status, telportingUI, buffShop;                // older pages: status book, travel, buff shop
    const Picture* screenShotPlaceholder = nullptr;            // for a saved game without a screenshot
};
// The animations of ConfirmingDiaBox.
struct ConfirmDiaBoxAsset {
    const AnimatorPlan* AnimatorController = nullptr;
    std::string ShowState, HideState;
};
// Icons of the dishes that only the boss Richter eats. He also eats some of the hero's dishes.
struct RichterCuisine {
    const Picture *sharpnessBlade = nullptr, *happyLeaf = nullptr, *toadBuff = nullptr;
};
struct AutoAsset {
    UiAsset uiAsset;
    Ref<Object> canvasRoot;    // template with the children "Hover" and "DebugDescription"
    Ref<Object> uiPopMessage;  // an effect group and a label
    const Picture* BossHint = nullptr;
    Ref<Object> healthPoint, healthPointEndFx;  // an orb that heals the hero, and the effect at its end
    RichterCuisine richterCusines;
};
// The hints that float above things that the hero can use.
struct InteracteeAsset {
    const AnimatorPlan* HintController = nullptr;
    const AnimatorPlan* NewHintAnimatorController = nullptr;
    const Picture* NewHintSprite = nullptr;
    const Picture* CuisineUIHintSprite = nullptr;
};

// Everything that the game can't make from its own tables: templates, images, clips, sounds. `src/content`
// fills it for the first scene; all other code reads it through Instance. A field is only added together with
// code that reads it.
class AssetManager {
public:
    static inline AssetManager* Instance = nullptr;

    std::shared_ptr<redev::QSManager> QSManager;
    AutoAsset autoAsset;
    ConfirmDiaBoxAsset ConfirmDiaBox;
    InteracteeAsset Interactee;
    const Picture *WeaponUIHint = nullptr, *DialoguesHint = nullptr, *ExitHint = nullptr,
                  *TelportingHint = nullptr;
    Ref<Object> DefaultBullet, DefaultBulletEndFx;  // for attackers without bullets of their own
    Ref<Object> BurFx;                              // shows on a burning character
    Ref<Object> FreshCorpse;                        // a dead monster's soul, for a hero who reaps it
    Ref<Object> ImportantItemPrefab;  // its child "LoopEffect (1)" shines around a key item that lies about
    Ref<Object> StunFx;               // shows over a stunned character
    Ref<Object> HeroStunHint;         // shows the player how to end the stun
    Ref<Object> vacuumFx;             // shows where the hero's vacuum has taken something
    const redev::quastel::Faction* HeroFaction = nullptr;  // the hero's side in the older fights
    Ref<Object> heroAnimator;  // the hero template's animator; weapons add only the objects that it lacks
    // Over the hero: icons that warn when a weapon's energy is short, and bars that show how much is left.
    Ref<Object> NotEnoughMana, NotEnoughClip, DefaultClipBar, ManaClipBar;
    const Clip* DefaultReloadClip = nullptr;
    std::vector<Ref<Object>> UIAssets;  // older books of dishes and weapons, named by their pages' root paths
    Ref<Object> FlingAnimation;         // an icon on its way into the bag
    std::vector<const Picture*> DialoguesPortraits;  // no two have the same name
    std::vector<CuisineAsset> CuisineAssets;         // effects of the older dishes with shields
    const Picture* DefaultIcon = nullptr;
    std::vector<const Picture*> ImportantItems;               // the key items' icons, named by their keys
    std::vector<const Picture*> teleportingStopsScreenshots;  // in the stops' order
    redev::Icons IngredientIcons, CusineIcons;                // of older ingredients and dishes
    std::vector<std::string> AllScenses;                      // paths of all scenes, for developers
    std::vector<Ref<Object>> MonsterPrefabsBackward;          // monsters that a developer has put together
    // Names for stages whose description has no name: pairs of a scene's name and the stage's untranslated
    // name.
    std::vector<std::pair<std::string, std::string>> sceneNameMapper;
    JoyStickButtons joystickButtons;
    std::shared_ptr<Mixer> AudioMixer;  // with the volumes of music and sound effects
    std::shared_ptr<MixerGroup> soundFxOutput;
    // Clips of the menus: a move, a confirmation, a step back.
    std::string UINavigating, UINavigatingConfirm, UINavigatingCancel;
    Ref<Object> WoundSigns;  // icons for lasting effects of hits: its children "Burning", "Weak"

    AssetManager() = default;
    AssetManager(const AssetManager&) = delete;
    ~AssetManager();

    // Call it when all fields are set: makes this the Instance and builds the indexes.
    void Enable();
    // Builds the indexes again. Called whenever the title appears.
    void Init();
    // Prepares a scene that has menus but no battle, until that scene ends.
    static void InitializeWithoutBattleManager();

    // Returns null if there is no such portrait.
    const Picture* FindDialoguesPortrait(std::string_view name) const;
    // Returns the first dish's asset if this dish has none.
    static CuisineAsset GetCuisineAsset(CuisineID dish);
    // Makes a spawner for the monster that the marker's image shows. An unknown image is logged, and nothing
    // spawns.
    static std::shared_ptr<Spawner> GetSpanwer(host::Sprite& marker);

private:
    std::unordered_map<std::string, const Picture*> _portraits;
};

}  // namespace pellorin
