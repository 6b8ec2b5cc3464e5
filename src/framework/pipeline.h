#pragma once

#include <vector>

#include "framework/behaviour.h"
#include "framework/collections.h"
#include "host/base/log.h"

// Chains of components that change a value, one after the other. So equipment, dishes and bosses can change
// the same number, and need to know nothing of each other. Disabled components are skipped.
namespace redev {

// --- Chains of functions ---

template <class T>
class Pipeline2Belt : public Component {
public:
    virtual T Calculate(T input) { return input; }
};
using Pipeline2BeltFloat = Pipeline2Belt<float>;
using Pipeline2BeltBool = Pipeline2Belt<bool>;

// Changes the value by each component in turn, and returns the result. If `record` isn't null, it receives
// the input and the result of each component.
template <class T>
T Calculate(std::span<const Ref<Pipeline2Belt<T>>> modules, std::type_identity_t<T> input,
            std::vector<T>* record = nullptr) {
    if (record) {
        record->assign(1, input);
    }
    for (const Ref<Pipeline2Belt<T>>& module : modules) {
        if (module && module->Enabled()) {
            input = module->Calculate(std::move(input));
            if (record) {
                record->push_back(input);
            }
        }
    }
    return input;
}

template <class T>
class Pipeline2 {
public:
    static constexpr int kMaxModules = 20;

    MutableNonAllocList<Ref<Pipeline2Belt<T>>> Modules{kMaxModules};

    void Fields(FieldList& fields) { fields.Add("Modules", Modules); }
    T Calculate(T input) { return redev::Calculate<T>(Modules, std::move(input), &_processing); }
    // Returns the input of the last calculation, followed by the result of each module.
    const std::vector<T>& Processing() const { return _processing; }

private:
    std::vector<T> _processing;
};

// --- Chains of components with an input and an output ---

template <class T>
class PipelineModule : public Component {
public:
    T Input{}, Ouput{};

    virtual void Calculate() = 0;  // calculates Ouput from Input
};

// A chain of modules. At the start it has the modules on its own object. Others can be added later.
template <class T>
class Pipeline : public Component {
public:
    T Input{};
    T Result{};
    bool DebugLog = false;  // true: logs which modules are skipped

    void Fields(FieldList& fields) override {
        fields.Add("Modules", _modules).Add("Input", Input).Add("DebugLog", DebugLog);
    }
    void OnEnable() override { Calculate(); }
    void Start() override {
        std::vector<PipelineModule<T>*> own;
        for (Component* component : Owner().Components()) {
            if (auto* module = As<PipelineModule<T>>(*component)) {
                own.push_back(module);
            }
        }
        _modules.assign(own.begin(), own.end());
    }

    void Add(PipelineModule<T>& module) { AddDistinclty(_modules, module); }  // adds the module at the end
    void Remove(PipelineModule<T>& module) { std::erase(_modules, Ref<PipelineModule<T>>(module)); }
    bool Contains(PipelineModule<T>& module) const { return redev::Contains(_modules, module); }

    void Calculate() {
        Result = Input;
        _datas.clear();
        for (const Ref<PipelineModule<T>>& module : _modules) {
            if (module->Enabled()) {
                module->Input = Result;
                module->Calculate();
                Result = module->Ouput;
                _datas.push_back(Result);
            } else if (DebugLog) {
                LogMessage("!module.enabled", module->Owner().Path());
            }
        }
    }
    // Returns the last result of each enabled module.
    const std::vector<T>& Datas() const { return _datas; }

private:
    std::vector<Ref<PipelineModule<T>>> _modules;
    std::vector<T> _datas;
};

// --- Ready-made components for chains of functions ---

class Pipeline2BeltVector3 : public Pipeline2Belt<Vec3> {
public:
    float Multiply = 1;

    void Fields(FieldList& fields) override;
    Vec3 Calculate(Vec3 input) override { return input * Multiply; }
};

class Pipeline2BeltFloatAdd : public Pipeline2BeltFloat {
public:
    int ToAdd = 1;

    void Fields(FieldList& fields) override { fields.Add("ToAdd", ToAdd); }
    float Calculate(float input) override { return input + static_cast<float>(ToAdd); }
};

// Adds the angle of an object to the value.
class Pipeline2BeltFloatAddEaulerAnglesZ : public Pipeline2BeltFloat {
public:
    Ref<Object> Transform;  // null: the object of this component

    void Fields(FieldList& fields) override;
    float Calculate(float input) override;
};

// Multiplies the value by a factor from a curve: first by the curve's value at 0, in the next calculation by
// its value at 1, then at 2, and so on. Enabling the component starts at 0 again.
class Pipeline2BeltFloatByIndexScaler : public Pipeline2BeltFloat {
public:
    int Index = 0;
    redev::AnimationCurvePack AnimationCurvePack;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Index = 0; }
    float Calculate(float input) override;
};

// Makes a Pipeline2BeltFloatByIndexScaler start its curve again.
class Pipeline2BeltFloatToResetPipeline2BeltFloatByIndexScaler : public Pipeline2BeltFloat {
public:
    Ref<redev::Pipeline2BeltFloatByIndexScaler> Pipeline2BeltFloatByIndexScaler;

    void Fields(FieldList& fields) override;
    float Calculate(float input) override;
};

}  // namespace redev
