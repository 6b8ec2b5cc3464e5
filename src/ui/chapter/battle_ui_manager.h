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

// Is notified when the hero revives.
class IHeroStatusListener {
public:
    virtual ~IHeroStatusListener() = default;
    virtual void Revived() = 0;
};

// The older display of a battle: the black cover, the effects of hits and death, the revival, the prompt at
// objects that the hero can use, and the panel of cut-scenes. It is part of the battle's scene.
// HeroControlState updates it in each frame, in unscaled time. BattleUiRemake is in front of it and hides its
// control panels.
class BattleUiManager : public Component {
public:
    static constexpr std::string_view DieMessage = "DieMessage", Clear = "Clear", _HurtFlash = "HurtFlash";
    static constexpr std::string_view DoYouNeedRevivingBuff = "有點不妙啊…啟用西米老師的特別關照？";

    // Returns the display in the loaded scenes. Null outside of a battle.
    static BattleUiManager* Instance();

    // The name of the place to which the hero teleports, as untranslated text. It is shown once instead of
    // the stage's name.
    static inline std::string TelportingName;
    // revivals since the player has last accepted help (see ShowKindnessBuff)
    static inline int DeathCount = 0;

    // --- What an editor sets ---
    std::vector<Ref<LocalizeOnStart>> _uiLocaliaztion;  // labels that change with the language
    Ref<Text> _sceneName;
    std::vector<Ref<Object>> _controlPanels;
    Ref<Object> PauseingUI;  // the panel of cut-scenes; scripts also show and hide it
    SimpleSlider _progress;  // shows the progress of what the hero is doing, such as eating
    std::string _logo = "_logo";
    Ref<Animator> _DieInDamage, _hurtFlash;  // the death message, and a red flash with a sound
    float conterDieFxDuration = 0.6f;        // seconds for which the game stops when the hero dies
    Curve _curveCover = Curve::EaseInOut(0, 0, 1, 1);
    Curve _TransitBionCurveRevive;  // opacity of the black cover while it disappears; ends at 0
    Ref<Image> _TransitionBlack;
    Ref<quastel::TalkingUIManager> TalkingUIManager;  // used by scripts that begin a conversation

    Ref<IHeroStatusListener> HeroStatusListener;
    // Could draw the images of the display together. Not used, because that takes longer.
    BuffBook::CanvasOptimizer CanvasOptimizer;

    void Fields(FieldList& fields) override;
    void Start() override;

    // --- Driven by the hero control state ---
    // Throws if there is already another BattleUiManager.
    void Initialize();
    void UpdateWith();

    // --- The black cover: its opacity over time. It stays at a curve's last value. ---
    // The cover's colour, from 0 (black) to 1 (white). It is white between two stages if the first one ended
    // with a white screen.
    static inline float CoverShade = 0;
    void BlackCover() { BlackCoverTransit(_curveCover); }
    void BlackCoverFade() { BlackCoverTransit(_TransitBionCurveRevive); }
    void BlackCoverTransit(const Curve& curve);
    // Stops changing the black cover, which stays as it is, and removes the death message.
    void BlackCoverClear();

    // --- For scripts and pages ---
    void Pause();
    void UnPause();
    static bool InCutScene();
    void GotoMainTitle();
    void ToggleControlPanels(bool yes);
    void SetProgress(float progress);  // 0 hides the progress bar
    void RefreshUILocalization();
    // Called by buttons of the older options. These functions only log an error, because only the newer
    // settings can change the language.
    static void SwitchTraditionalChinese();
    static void SwitchSimpifedChinese();
    static void SwitchEnglish();

    // --- Hurt and death ---
    void HurtFlash();
    void ShowDieUi();
    // Revives the hero where the game was last saved, or at the beginning of the stage.
    void Revive();
    // Offers to weaken the next hits on the hero. This never happens, because `CanKindnessBuff` always
    // returns false.
    void ShowKindnessBuff();
    static bool CanKindnessBuff() { return false; }

    // --- The prompt ---
    static bool ShowingInteractHint();
    // Returns the verb for what the interact key would do now, as untranslated text. Empty if it would do
    // nothing.
    static std::string_view VerbInReach();
    // Shows the name of the interact key, or the controller's button instead.
    static void ShowInteractKey(Text& key, Image& button);

private:
    static std::string KeyCache();  // returns the name of the interact key; empty if there is none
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
    std::string_view _verb;  // the verb in the prompt, as untranslated text
    std::string _stage;      // the name of the stage, as untranslated text
    bool _initialized = false;
    std::string _language;  // the present language of the labels

    std::optional<Curve> _TransitBionCurve;  // opacity of the black cover; empty until the first change
    float _time = 0;                         // seconds since the cover has started to change
    float _coverAlpha = 1;

    float _counterDieFx = 0;  // seconds until the game continues after the hero's death
    // Seconds from the start of the stage in which `CheckHealth` isn't called, so that hits don't make the
    // screen flash. If the hero is dead, it is called at once, because it also shows the death message.
    float _hurtingFlashCounter = 10;
    float _healthCheckCounter = 0;
    float _lastHealth = 1;
};

}  // namespace redev::quastel
