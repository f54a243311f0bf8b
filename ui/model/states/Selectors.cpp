/*
 * Tells which state is current for selectors that do not take it from a stored enumeration value.
 * The results are references, so each text lives in a static or in a member that outlasts the
 * call.
 */
#include "ui/model/states/Selectors.h"

#include "data/device/DeviceHelper.h"

namespace Corvane {

std::vector<std::string> UiDataStorageNodeSelectorIndex::StateStringList() const {
    std::vector<std::string> names;
    for (int number = 0; number < 32; ++number)
        names.push_back(std::to_string(number));
    return names;
}

const std::string& UiDataStorageNodeSelectorIndex::CurrentStateString() const {
    // An index without a value counts as 0. The text is rebuilt only when the number differs from
    // the one last written.
    const std::int32_t number = index.Assigned() ? index.Value() : 0;
    if (std::exchange(writtenIndex, number) != number)
        written = std::to_string(number);
    return written;
}

const std::string& UiDataStorageNodeSelectorGeneric::CurrentStateString() const {
    static const std::string none;
    return state ? *state : none;
}

const std::string& UiDataStorageNodeSelectorDevice::CurrentStateString() const {
    static const std::string device = "Android";
    return device;
}

const std::string& UiDataStorageNodeSelectorNotch::CurrentStateString() const {
    static const std::string notched = "IPhoneX", plain = "None";
    // Both texts are names of NotchState, so GetState can turn them back into values.
    return DeviceHelper::IsIPhoneX ? notched : plain;
}

}  // namespace Corvane
