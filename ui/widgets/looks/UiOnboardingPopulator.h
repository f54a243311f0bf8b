#pragma once

#include "engine/base/Error.h"
#include "ui/model/pictures/PictureNodes.h"
#include "ui/widgets/UiPopulator.h"

#include <string>

namespace Corvane {

// A widget that a tutorial can find by its id.
class IOnboardingObjectLocator {
public:
    virtual ~IOnboardingObjectLocator() = default;
    virtual const std::string& Id() const = 0;
    // Null when there is none; throws InvalidCast when it is of another class.
    template <class T>
    T* GetLinkedComponent() const {
        Component* const linked = LinkedComponent();
        T* const found = dynamic_cast<T*>(linked);
        if (linked && !found)
            throw InvalidCast("The linked component is of another class");
        return found;
    }
    virtual SceneObject* GetLinkedGameObject() const = 0;
    virtual Transform* GetLinkedTransform() const = 0;

protected:
    virtual Component* LinkedComponent() const = 0;
};

// Gives a widget the id of its node, or else its authored one.
class UiOnboardingPopulator : public UiPopulatorOf<UiDataStorageNodeOnboarding>,
                              public IOnboardingObjectLocator {
public:
    void Refresh() override { _id = idValue.Value(); }

    const std::string& Id() const override { return idValue.Value(); }
    SceneObject* GetLinkedGameObject() const override;
    Transform* GetLinkedTransform() const override;

protected:
    bool Setup() override;
    Component* LinkedComponent() const override { return _selectedComponent.Get(); }

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeOnboarding>, _selectedComponent, _id)

    Ref<Component> _selectedComponent;
    std::string _id;
    ElementValue<std::string> idValue;
};

}  // namespace Corvane
