#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "host/animation/animator.h"
#include "host/base/curve.h"
#include "host/sound/source.h"
#include "localization/localization_manager.h"
#include "localization/text_localizer.h"
#include "ui/chapter/status_bars.h"
#include "ui/framework/canvas_batching.h"

namespace redev::quastel {

class TalkingUIManager;

// Notified when the hero is revived.
class IHeroStatusListener {
public:
    virtual ~IHeroStatusListener() = default;
    virtual void Revived() = 0;
};

// The older display of a battle: the black cover, the effects of hurt and death, the revival, the prompt at
// things that can be used, and the panel of cut-scenes. It is part of the battle's scene; HeroControlState
// binds it once and then updates it each frame, in unscaled time. BattleUiRemake is drawn over it and hides
// its control panels.
class BattleUiManager : public Component {
public:
    static constexpr std::string_view DieMessage = "DieMessage", Clear = "Clear", _HurtFlash = "HurtFlash";
    static constexpr std::string_view DoYouNeedRevivingBuff = "有點不妙啊…啟用西米老師的特別關照？";

    // Returns the display in the loaded scenes, or null outside a battle.
    static BattleUiManager* Instance();

    // The name of a teleport's destination, untranslated. Shown once in place of the stage's name.
    static inline std::string TelportingName;
    static inline int DeathCount = 0;  // revivals since the player last accepted ShowKindnessBuff's offer

    // --- What an editor sets ---
    std::vector<Ref<LocalizeOnStart>> _uiLocaliaztion;  // labels that follow the language
    Ref<Text> _sceneName;
    std::vector<Ref<Object>> _controlPanels;
    Ref<Object> PauseingUI;  // the panel of cut-scenes; their scripts show and hide it, too
    SimpleSlider _progress;  // progress of what the hero is doing, such as eating
    std::string _logo = "_logo";
    Ref<Animator> _DieInDamage, _hurtFlash;  // the death message, and a red flash with a sound
    float conterDieFxDuration = 0.6f;        // seconds for which the game stands still when the hero dies
    Curve _curveCover = Curve::EaseInOut(0, 0, 1, 1);
    Curve _TransitBionCurveRevive;  // opacity of the black cover while it disappears; ends at 0
    Ref<Image> _TransitionBlack;
    Ref<quastel::TalkingUIManager> TalkingUIManager;  // for scripts that begin a conversation

    Ref<IHeroStatusListener> HeroStatusListener;
    // Would draw the display's images together. Nothing uses it, because drawing takes longer that way.
    BuffBook::CanvasOptimizer CanvasOptimizer;

    void Fields(FieldList& fields) override;
    void Start() override;

    // --- Driven by the hero control state ---
    // Throws if there is another display.
    void Initialize();
    void UpdateWith();

    // --- The black cover: its opacity over time. It stays at a curve's last value. ---
    // The cover's colour, 0 (black) to 1 (white). It is white between two stages if a light has filled the
    // whole screen before.
    static inline float CoverShade = 0;
    void BlackCover() { BlackCoverTransit(_curveCover); }
    void BlackCoverFade() { BlackCoverTransit(_TransitBionCurveRevive); }
    void BlackCoverTransit(const Curve& curve);
    // Stops the cover's curve without repainting the cover, and removes the death message.
    void BlackCoverClear();

    // --- For scripts and pages ---
    void Pause();
    void UnPause();
    static bool InCutScene();
    void GotoMainTitle();
    void ToggleControlPanels(bool yes);
    void SetProgress(float progress);  // 0 hides the bar
    void RefreshUILocalization();
    // Were meant to change the language. Called by the older options' buttons, but only log an error.
    static void SwitchTraditionalChinese();
    static void SwitchSimpifedChinese();
    static void SwitchEnglish();

    // --- Hurt and death ---
    void HurtFlash();
    void ShowDieUi();
    // Revives the hero where the game was last saved, or where the stage begins.
    void Revive();
    // Offers to weaken the next hits. The offer never comes, because `CanKindnessBuff` always returns false.
    void ShowKindnessBuff();
    static bool CanKindnessBuff() { return false; }

    // --- The prompt ---
    static bool ShowingInteractHint();
    // The untranslated verb for what the interact key would do here; empty if it would do nothing.
    static std::string_view VerbInReach();
    // Shows the label of the interact key, or a controller's button in its place.
    static void ShowInteractKey(Text& key, Image& button);

private:
    static std::string KeyCache();  // the label of the interact key; empty if there is none
    void ShowSceneName();
    void FollowLanguage();
    void UpdateCover(float dt);
    void RefreshInteractHint();
    void CheckHealth();
    void PaintCover(float alpha);

    static inline Ref<BattleUiManager> _instance;

    Ref<StatusBars> _statusBar;
    Ref<Object> _InteractHint;
    Ref<Image> _interctHintIcon;
    Ref<Text> _interctHintText;
    TextLocalizer _interactVerb;
    std::string_view _verb;  // the prompt's verb, untranslated
    std::string _stage;      // the stage's name, untranslated
    bool _initialized = false;
    std::string _language;  // the language in which the labels are written

    std::optional<Curve> _TransitBionCurve;  // of the cover; nullopt until a curve is first started
    float _time = 0;                         // seconds since the curve's start
    float _coverAlpha = 1;

    float _counterDieFx = 0;          // seconds for which time still stands still after the hero's death
    float _hurtingFlashCounter = 10;  // seconds until the hero's health is checked, after the stage has begun
    float _healthCheckCounter = 0;
    float _lastHealth = 1;
};

}  // namespace redev::quastel
