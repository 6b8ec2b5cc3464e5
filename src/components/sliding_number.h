#pragma once

#include "components/redev_fx.h"

// A number like that of a mechanical counter. Each digit is a vertical strip with all ten digits, which
// slides until the right digit is visible.
namespace redev {

// The counter. `digits` has one indexer for each strip, beginning with the last digit of the number. To
// change the counter, set `number`.
class RedevFxSlidingNumber : public RedevFx {
public:
    uint32_t number = 0;
    std::vector<Ref<RedevFxIndexer>> digits;

    void Fields(FieldList& fields) override;
    void update() override;
    void apply();
    void apply_editor();  // shows `number` at once, without sliding

private:
    // the number that was shown last; starts with a number that is never used, so that the first number is
    // always shown
    uint32_t _number = 12342235;
};

// Creates the strips of digits as child objects, and removes the old ones. Each digit is a copy of `prefab`.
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
