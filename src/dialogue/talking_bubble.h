#pragma once

#include <memory>

#include "components/fx.h"
#include "dialogue/dialogues.h"
#include "dialogue/type_writer_fx.h"

namespace redev::quastel {

// Implemented by components that talk in the speech bubble while the hero walks on.
class ITalkingQeueue {
public:
    virtual ~ITalkingQeueue() = default;
    virtual const Dialogues& Dialogue() const = 0;
    virtual void EndOfDialogue() = 0;
    virtual void LineStarted(const TalkData&) {}
    // The bubble floats above this object. If there is none, it floats where the hero was as the line began.
    virtual const Object* Speaker() const { return nullptr; }
    // Whether an interrupted talk continues by itself when the speaker is visible again. A talk that the
    // player has started by the interact key waits for that key.
    virtual bool GoesOnByItself() const { return true; }
};

// The speech bubble of the older stage scripts; there is only one. It floats above the speaker. Its lines
// follow each other by themselves, whatever the hero does, as long as the speaker is visible and no page
// covers the bubble. A tap on the bubble leads to the next line sooner, and so does the interact key, unless
// it has another use at the moment. The scripts interrupt the talk when the hero leaves, and continue or
// restart it when he comes back.
class TalkingBubbleManager : public Component {
public:
    static constexpr int kOrder = 1001;  // after the stage's camera, because the bubble stays inside its view

    // --- What an editor sets ---
    Ref<Object> _root;      // the root, which moves the whole bubble
    Ref<Rect> _BubbleRoot;  // the bubble's background, as high as the text
    Ref<Text> _Text;
    Ref<Image> _tachie;  // the speaker's portrait
    Ref<Object> Frame;   // around the portrait
    Ref<TypeWriterFx> _TypeWriterFx;
    Ref<Object> KeyToGoOn;                       // visible while the interact key or a tap leads on
    Ref<Fx> _fx;                                 // plays while somebody talks
    std::shared_ptr<CharacterList> _characters;  // people whose portraits it can show

    static TalkingBubbleManager* Instance();

    void Fields(FieldList& fields) override;
    void Start() override;
    void LateUpdate(float dt) override;

    // Does nothing while another talk runs, or in a pause.
    void Talk(ITalkingQeueue& queue);
    void Next();
    void Interrupt();
    // Call it when the hero has walked past a sign. The text goes on as long as the sign is visible, but ends
    // when another talk begins.
    void Pass(const ITalkingQeueue& queue);
    void Leave(const ITalkingQeueue& queue);     // interrupts the talk, or ends it if its last line was read
    void Continue(const ITalkingQeueue& queue);  // does nothing unless this talk was interrupted
    void Hide();
    bool IsEnd() const;
    const Object* Speaker() const { return _queue ? _queue->Speaker() : nullptr; }
    // Whether this talk is the current one. An interrupted talk is still the current one until another
    // begins.
    bool Tells(const ITalkingQeueue& queue) const { return _queue.Get() == &queue; }

private:
    enum class State {
        Silent,
        Speaking,
        Passed,       // the hero has passed the speaker, who talks on until another talk begins
        Interrupted,  // the bubble can still be seen for a moment
        Waiting,      // until the talking window's conversation is over
    };

    bool Speaks() const { return _state == State::Speaking || _state == State::Passed; }
    void Show(const TalkData& line);
    void Write();
    void LetWindowSpeak();
    void RestUnseen();
    void FindSpeaker();
    bool HasPrompt() const;  // whether a prompt is visible at the hero, below the bubble
    void RiseAboveHero();
    void Hang();               // moves the bubble to its place in the stage
    host::Area Place() const;  // area of the bubble and the speaker's portrait, in the world
    void SpeakFrom(int line);
    void GoOn();
    void ShowAtOnce(int letters);
    void HeedPlayer();
    bool IsLineRead() const;
    bool IsTimeUp() const;  // whether the line was visible for long enough to be read
    bool IsRead() const;    // whether the last line is complete
    bool IsSpeakerNear() const;
    bool IsSpeakerSeen() const;
    float WantedHeight() const;  // height that the bubble's background should have
    void Remember() const;

    Ref<ITalkingQeueue> _queue;
    Dialogues _dia;
    int _index = 0;                // index of the next line; past the last one when the talk is over
    int _atOnce = 0;               // letters of the line that were shown without typing
    std::string _said, _language;  // the words in the bubble, as a source text, and their language
    State _state = State::Silent;
    bool _isKeyHeld = false;     // whether the player holds the interact key
    float _lingers = 0;          // seconds until an interrupted talk disappears
    bool _isOutOfSight = false;  // whether the talk was interrupted because the speaker isn't visible
    Vec2 _worldPosition;
    // The speaker in the last frame; only compared, because the object may be destroyed.
    const Object* _speaker = nullptr;
    bool _hasSpeakerLeft = false;         // whether the speaker has left since the interruption
    float _vel = 0;                       // speed at which the background's height changes
    float _lower = 0, _lowerSpeed = 0;    // units by which the bubble hangs lower above a sign
    float _beside = 0, _besideSpeed = 0;  // units by which the bubble has moved to the speaker's side
};

}  // namespace redev::quastel
