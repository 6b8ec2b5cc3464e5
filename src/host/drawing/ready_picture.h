#pragma once

#include "host/scene/component.h"

namespace host {

class Picture;

// A large picture that will show all of a sudden, as in the midst of a fight. To make its pixels takes longer
// than a frame, so another thread does that as soon as this component is active, and they are kept as long as
// it is. Until then drawing it shows nothing: better a picture that comes a moment late than a game that
// stands still.
class ReadyPicture : public Component {
public:
    const Picture* Image = nullptr;
    float Scale = 1;       // points for each of its file's units, where it shows the largest
    bool IsSheet = false;  // a backdrop shows it

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;
};

// Whether the last frame that was drawn left out some picture, for want of time to make it.
bool LackedPictures();

// Draws nothing, before everything else.
void MakePicturesReady();

}  // namespace host
