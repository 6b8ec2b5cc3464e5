#pragma once

#include "host/scene/component.h"

namespace host {

class Picture;

// A large picture that shows all of a sudden, as in the midst of a fight. To make its pixels takes longer
// than a frame, so that is done with the next picture of the screen, behind the dark in which a stage begins.
// They are kept while this component is active.
class ReadyPicture : public Component {
public:
    const Picture* Image = nullptr;
    float Scale = 1;       // points for each of its file's units, where it shows the largest
    bool IsSheet = false;  // a backdrop shows it

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;
};

// Draws nothing, before everything else.
void MakePicturesReady();

}  // namespace host
