#pragma once

#include "engine/asset_lists.h"
#include "engine/input_manager.h"
#include "framework/containers.h"
#include "host/drawing/sprite.h"
#include "host/input/key_code.h"

// Components with which a scene could show images of keys. No scene uses them, because JoyStickButtons and
// the key labels do this instead.
namespace redev::quastel {

struct KeyCodeImageDictionary : NonAllocDictionary<KeyCode, const Picture*> {};

struct KeyCodeImageManager : DataAsset {
    KeyCodeImageDictionary Images;
};

class InputImage : public Component {
public:
    Ref<quastel::InputKey> InputKey;
    Ref<host::Sprite> Sprite;
    const quastel::KeyCodeImageManager* KeyCodeImageManager = nullptr;
    float counter = 0;
    int Index = 0;

    void Fields(FieldList& fields) override {
        fields.Add("InputKey", InputKey)
            .Add("Sprite", Sprite)
            .Add("KeyCodeImageManager", KeyCodeImageManager);
        fields.Add("counter", counter).Add("Index", Index);
    }
};

}  // namespace redev::quastel
