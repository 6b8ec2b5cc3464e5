/*
 * RedevVariable tells its listener only when write gets a component other than the stored one;
 * transit relies on that result before it updates `state`.
 */
#include "framework/utility.h"

namespace redev {

void RedevVariable::Fields(FieldList& fields) {
    fields.Add("value", value).Add("onChange", onChange);
}

bool RedevVariable::write(Component* component) {
    if (value.Get() == component) {
        return false;
    }
    value = component;
    send(onChange);
    return true;
}

bool RedevVariable::transit(Component* component) {
    if (!write(component)) {
        return false;
    }
    state = component;
    return true;
}

}  // namespace redev
