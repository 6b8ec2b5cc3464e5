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
    Ref<Object> diaBox;             // the page with a yes/no question (class `DiaBox`)
    Ref<Object> systemSetting;      // the options menu
    Ref<Object> joystickDecective;  // the page that asks for the controller's make (class `JoystickDetecive`)
    Ref<Object> saveSlots, newGameSlots, difficulty, credits;  // menus on the title screen
    Ref<Object> status, telportingUI, buffShop;  // older pages: status book, list of travel stops, buff shop
    const Picture* screenShotPlaceholder = nullptr;  // for a saved game without a screenshot
};
// The animations of ConfirmingDiaBox.
struct ConfirmDiaBoxAsset {
    const AnimatorPlan* AnimatorController = nullptr;
    std::string ShowState, HideState;
};
// Icons of the dishes that only the boss Richter eats. His other dishes are also the hero's, and use the
// hero's icons.
struct RichterCuisine {
    const Picture *sharpnessBlade = nullptr, *happyLeaf = nullptr, *toadBuff = nullptr;
};
struct AutoAsset {
    UiAsset uiAsset;
    Ref<Object> canvasRoot;    // template with the children "Hover" and "DebugDescription"
    Ref<Object> uiPopMessage;  // the message that pops up on pages; has an effect group and a label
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
// sets these fields before the first scene starts; all other code reads them through `Instance`. Only add a
// field together with code that reads it.
class AssetManager {
public:
    static inline AssetManager* Instance = nullptr;

    std::shared_ptr<redev::QSManager> QSManager;
    AutoAsset autoAsset;
    ConfirmDiaBoxAsset ConfirmDiaBox;
    InteracteeAsset Interactee;
    const Picture *WeaponUIHint = nullptr, *DialoguesHint = nullptr, *ExitHint = nullptr,
                  *TelportingHint = nullptr;
    Ref<Object> DefaultBullet, DefaultBulletEndFx;  // used by attackers that have no bullets of their own
    Ref<Object> BurFx;                              // shows on a burning character
    Ref<Object> FreshCorpse;  // the soul of a dead monster, if the hero's weapon can collect souls
    // Template for key items that lie in a stage; its child "LoopEffect (1)" shines around them.
    Ref<Object> ImportantItemPrefab;
    Ref<Object> StunFx;        // shows over a stunned character
    Ref<Object> HeroStunHint;  // shows the player how to end the stun
    Ref<Object> vacuumFx;      // appears at the hero when the vacuum picks up an item
    const redev::quastel::Faction* HeroFaction = nullptr;  // the hero's side in the older fights
    // The object with the animator in the hero's template. A weapon's parts are only added to the hero if
    // this object doesn't have them already.
    Ref<Object> heroAnimator;
    // Over the hero: icons that warn when a weapon's energy is short, and bars that show how much is left.
    Ref<Object> NotEnoughMana, NotEnoughClip, DefaultClipBar, ManaClipBar;
    const Clip* DefaultReloadClip = nullptr;
    // Templates of the older books of dishes and weapons; their names are the root paths of their pages.
    std::vector<Ref<Object>> UIAssets;
    Ref<Object> FlingAnimation;                      // an icon that flies into the bag
    std::vector<const Picture*> DialoguesPortraits;  // portraits for dialogue; each needs a unique name
    std::vector<CuisineAsset> CuisineAssets;         // effects of the older dishes that give a shield
    const Picture* DefaultIcon = nullptr;
    std::vector<const Picture*> ImportantItems;  // icons of the key items; an icon's name is the item's key
    std::vector<const Picture*> teleportingStopsScreenshots;  // in the same order as the travel stops
    redev::Icons IngredientIcons, CusineIcons;                // icons of the older ingredients and dishes
    std::vector<std::string> AllScenses;                      // paths of all scenes, for developers
    std::vector<Ref<Object>> MonsterPrefabsBackward;          // monsters that a developer has put together
    // Each pair has the name of a scene and the untranslated name of its stage. Only used for stages without
    // a name in their own data.
    std::vector<std::pair<std::string, std::string>> sceneNameMapper;
    JoyStickButtons joystickButtons;
    std::shared_ptr<Mixer> AudioMixer;  // with the volumes of music and sound effects
    std::shared_ptr<MixerGroup> soundFxOutput;
    // Names of the menus' sound clips: the cursor moves, the player confirms, the player goes back.
    std::string UINavigating, UINavigatingConfirm, UINavigatingCancel;
    Ref<Object> WoundSigns;  // icons for lasting effects of hits: its children "Burning", "Weak"

    AssetManager() = default;
    AssetManager(const AssetManager&) = delete;
    ~AssetManager();

    // Call it when all fields are set: makes this the Instance and builds the indexes.
    void Enable();
    // Builds the index of the portraits. Called by Enable, and again each time that the title appears.
    void Init();
    // For scenes that have menus but no battle: prepares the game's data and the sounds of the cursor, and
    // updates the key scheme until the scene ends.
    static void InitializeWithoutBattleManager();

    // Returns null if there is no such portrait.
    const Picture* FindDialoguesPortrait(std::string_view name) const;
    // Returns the effects of this dish. If it has none, returns those of the first dish in `CuisineAssets`.
    static CuisineAsset GetCuisineAsset(CuisineID dish);
    // Makes a spawner for the monster that the marker's image shows. An unknown image is logged, and nothing
    // spawns.
    static std::shared_ptr<Spawner> GetSpanwer(host::Sprite& marker);

private:
    std::unordered_map<std::string, const Picture*> _portraits;
};

}  // namespace pellorin
