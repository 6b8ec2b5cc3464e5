#pragma once

#include "components/redev_fx.h"

// A number like that of a mechanical counter: each place has a strip of digits, which slides to the digit
// that is shown.
namespace redev {

// The counter. `digits` has an indexer for each strip, beginning with the units. To change the counter, just
// set `number`.
class RedevFxSlidingNumber : public RedevFx {
public:
    uint32_t number = 0;
    std::vector<Ref<RedevFxIndexer>> digits;

    void Fields(FieldList& fields) override;
    void update() override;
    void apply();
    void apply_editor();  // shows `number` at once, without sliding

private:
    uint32_t _number = 12342235;  // the number shown last; the first value is one that never occurs
};

// Creates the strips from a label, below its own object, and replaces the old ones.
class RedevFxSlidingNumberGenerator : public Component {
public:
    float marginDigit = 20, marginNumber = 40;
    int digits = 7;
    Color color;
    Ref<Label> prefab;

    void Fields(FieldList& fields) override;
    void generate();
    void applyColor();
};

// Hides the leading zeros.
class RedevFxSlidingNumberHideEmptyDigits : public Component {
public:
    void Awake() override { _slidingNumber = Owner().Get<RedevFxSlidingNumber>(); }
    void Update(float dt) override;

private:
    Ref<RedevFxSlidingNumber> _slidingNumber;
};

class SlidingNumberCellBase : public Component {
public:
    virtual void Setup(int number) = 0;
};

class SlidingNumberCellText : public SlidingNumberCellBase {
public:
    Ref<Label> Text;
    void Fields(FieldList& fields) override { fields.Add("Text", Text); }
    void Setup(int number) override { Text->Text = std::to_string(number); }
};

// Adds 1 to a number ten times a second.
class SlidingNumberExampleCounter : public Component {
public:
    Ref<RedevFxSlidingNumber> slidingNumber;
    float Counter = 0;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// The older damage number.
class RedevBoucingNumber : public Component {
public:
    std::vector<Ref<Label>> textMeshes;

    void Fields(FieldList& fields) override { fields.Add("textMeshes", textMeshes); }
    Object* theOwner() const { return _owner.Get(); }
    void setup(int number, Object* owner);
    void miss(Object* owner);

private:
    Ref<Object> _owner;
};

}  // namespace redev
