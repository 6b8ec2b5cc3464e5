#pragma once

#include <memory>

#include "components/fx.h"
#include "dialogue/dialogues.h"
#include "dialogue/type_writer_fx.h"

namespace redev::quastel {

// Interface of components that talk in the speech bubble. The hero can walk on during such a talk.
class ITalkingQeueue {
public:
    virtual ~ITalkingQeueue() = default;
    virtual const Dialogues& Dialogue() const = 0;
    virtual void EndOfDialogue() = 0;
    virtual void LineStarted(const TalkData&) {}
    // Returns the object above which the bubble is. If it is null, the bubble is where the hero was when the
    // line began.
    virtual const Object* Speaker() const { return nullptr; }
    // Returns whether the talk continues by itself after an interruption, when the speaker is in view again.
    // If the player has started the talk with the interact key, it waits for this key.
    virtual bool GoesOnByItself() const { return true; }
};

// The speech bubble for the older scripts of stages. There is only one. It is above the speaker. The next
// line appears automatically, no matter what the hero does, as long as the speaker is in view and no page
// covers the bubble.
//
// With a tap on the bubble the player gets the next line earlier. The interact key does the same, if it has
// no other use at the moment. When the hero leaves, the scripts interrupt the talk. When he comes back, they
// continue it or start it again.
class TalkingBubbleManager : public Component {
public:
    static constexpr int kOrder = 1001;  // after the camera, because the bubble must stay inside the view

    // --- What an editor sets ---
    Ref<Object> _root;      // moves the whole bubble
    Ref<Rect> _BubbleRoot;  // background of the bubble; it is as high as the text
    Ref<Text> _Text;
    Ref<Image> _tachie;  // the speaker's portrait
    Ref<Object> Frame;   // frame around the portrait
    Ref<TypeWriterFx> _TypeWriterFx;
    Ref<Object> KeyToGoOn;  // visible while the player can go on with the interact key or a tap
    Ref<Fx> _fx;            // plays while somebody talks
    std::shared_ptr<CharacterList> _characters;  // the people whose portraits the bubble can show

    static TalkingBubbleManager* Instance();

    void Fields(FieldList& fields) override;
    void Start() override;
    void LateUpdate(float dt) override;

    // Starts a talk. Does nothing during another talk or while the game is paused.
    void Talk(ITalkingQeueue& queue);
    void Next();
    void Interrupt();
    // Call this when the hero has walked past the speaker. The talk continues until the speaker is out of
    // view or another talk starts.
    void OnSpeakerPassed(const ITalkingQeueue& queue);
    // interrupts the talk; if the player has read its last line, ends it
    void Leave(const ITalkingQeueue& queue);
    void Continue(const ITalkingQeueue& queue);  // continues this talk if it was interrupted
    void Hide();
    bool IsEnd() const;
    const Object* Speaker() const { return _queue ? _queue->Speaker() : nullptr; }
    // Returns whether this talk is the current one. After an interruption it is still the current one, until
    // another talk starts.
    bool IsCurrent(const ITalkingQeueue& queue) const { return _queue.Get() == &queue; }

private:
    enum class State {
        Silent,
        Speaking,
        Passed,       // the hero has walked past the speaker, who continues until another talk starts
        Interrupted,  // the talk has stopped, but can continue; its bubble disappears after a moment
        Waiting,      // waits until the conversation in the talking window is over
    };

    bool Speaks() const { return _state == State::Speaking || _state == State::Passed; }
    void Show(const TalkData& line);
    void Write();
    void PauseDuringConversation();
    void InterruptOffScreen();
    void FindSpeaker();
    bool HasPrompt() const;  // returns whether there is a prompt over the hero, below the bubble
    void RiseAboveHero();
    void MoveToPlace();        // moves the bubble to its place in the stage
    host::Area Place() const;  // returns the area of the bubble and the portrait, in world coordinates
    void SpeakFrom(int line);
    void ContinueInterrupted();
    void ShowAtOnce(int letters);
    void ReadPlayerInput();
    bool IsLineRead() const;
    bool IsTimeUp() const;  // returns whether the line was visible long enough to read it
    bool IsRead() const;    // returns whether all letters of the last line are visible
    bool IsSpeakerNear() const;
    bool IsSpeakerSeen() const;
    float WantedHeight() const;  // returns how high the background of the bubble should be
    void RewardTalk() const;

    Ref<ITalkingQeueue> _queue;
    Dialogues _dia;
    int _index = 0;               // index of the next line; after the last line the talk is over
    int _lettersShownAtOnce = 0;  // number of letters that have appeared at once, without typing
    // the untranslated text in the bubble, and the language in which it is shown
    std::string _sourceText, _language;
    State _state = State::Silent;
    bool _isKeyHeld = false;     // true: the player holds the interact key
    float _lingers = 0;          // seconds until a talk disappears after an interruption
    bool _isOutOfSight = false;  // true: the talk was interrupted because the speaker isn't in view
    Vec2 _worldPosition;
    // The speaker in the last frame. Only compare this pointer, because the object may no longer exist.
    const Object* _speaker = nullptr;
    bool _hasSpeakerLeft = false;         // true: the speaker has left, so the interrupted text disappears
    float _vel = 0;                       // speed at which the height of the background changes
    float _lower = 0, _lowerSpeed = 0;    // units by which the bubble is lower above signs than above people
    float _beside = 0, _besideSpeed = 0;  // sideways offset in units, which keeps the speaker visible
};

}  // namespace redev::quastel
