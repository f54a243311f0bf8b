/*
 * Applies a selector's state to objects, particle systems, images and texts. The object and
 * particle variants remember the last state string and act only when it changes, while the image
 * and text variants write to their widget at every refresh, so changes in the bound values show
 * too. Setup reads the widget's authored look before a refresh overwrites it, and binds the
 * states' values with that look as the fallback. The rich text variant adds the font by overriding
 * the steps of the common one.
 */
#include "ui/widgets/states/SelectorPopulators.h"

#include "engine/base/Text.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/drawing/ParticleSystem.h"
#include "engine/objects/SceneObject.h"

#include <algorithm>

namespace Corvane {

void UiSelectorPopulatorEnable::Refresh() {
    const std::string& now = StateString();
    // An unset previousState differs from every string, so the first current state is applied in
    // any case.
    if (!data->HasCurrentState() || previousState == now)
        return;
    previousState = now;
    // Several names can hold at once. With A listing x, B listing y and C listing x and z, the
    // string A|B activates x and y and deactivates only z. The views point into previousState,
    // which must stay unchanged while they are used.
    const std::vector<std::string_view> names = Split(*previousState, '|');
    std::vector<SceneObject*> shown, hidden;
    for (const State& state : stateList) {
        const bool isCurrent = std::ranges::find(names, state.state) != names.end();
        for (const Ref<SceneObject>& object : state.enableList) {
            if (object)
                (isCurrent ? shown : hidden).push_back(object.Get());
        }
    }
    for (SceneObject* object : shown)
        object->SetActive(true);
    for (SceneObject* object : hidden) {
        // An object listed by both a current and another state stays active.
        if (std::ranges::find(shown, object) == shown.end())
            object->SetActive(false);
    }
}

void UiSelectorPopulatorEnable::Dereference(const std::set<Ref<SceneObject>>& objects,
                                            const std::set<Ref<Component>>&) {
    for (State& state : stateList)
        std::erase_if(state.enableList,
                      [&](const Ref<SceneObject>& object) { return objects.contains(object); });
}

void UiSelectorPopulatorEnable::ReplaceAllInstancesOfGameObjectWith(const SceneObject& replaceObject,
                                                                    SceneObject& withObject) {
    for (State& state : stateList) {
        for (Ref<SceneObject>& object : state.enableList) {
            if (object == &replaceObject)
                object = withObject;
        }
    }
}

void UiParticleSelectorActivatePopulator::Refresh() {
    const std::string& now = StateString();
    if (!data->HasCurrentState() || previousState == now)
        return;
    previousState = now;
    std::vector<Ref<ParticleSystem>> played;
    // Here the whole string is one name, without splitting. An unknown state leaves played empty,
    // so all listed systems stop. From A with p and q to B with q and r, q and r are played and p
    // stops.
    if (const State* current = Find(stateList, *previousState))
        played = current->activateParticleSystemList;
    for (const Ref<ParticleSystem>& system : played)
        system->Play();
    for (const State& state : stateList) {
        for (const Ref<ParticleSystem>& system : state.activateParticleSystemList) {
            if (std::ranges::find(played, system) == played.end())
                system->Stop();
        }
    }
}

// Hidden systems have stopped, and some start by themselves when they are shown: the state applies again in
// the next frame, after all of them.
void UiParticleSelectorActivatePopulator::TurnedOn() {
    UiSelectorPopulator::TurnedOn();
    previousState.reset();
}

// ---- Images

bool UiSelectorPopulatorImage::Setup() {
    if (!UiSelectorPopulator::Setup() || !FindWidget(image))
        return false;
    defaultSprite = image->GetSprite();
    defaultColour = image->OwnColour();
    for (State& state : stateList) {
        // States without imageData stay unbound, and Refresh shows the defaults for them instead
        // of reading their values.
        if (!state.imageData)
            continue;
        Bind(state.spriteValue, state.imageData->sprite, defaultSprite);
        Bind(state.colourValue, state.imageData->colour, defaultColour);
    }
    return true;
}

void UiSelectorPopulatorImage::Refresh() {
    const State* state = Find(stateList, StateString());
    const bool isThere = state && state->imageData;
    image->SetSprite(isThere ? state->spriteValue.Value() : defaultSprite);
    image->SetColour(isThere ? state->colourValue.Value() : defaultColour);
}

bool UiSelectorPopulatorImageColour::Setup() {
    if (!UiSelectorPopulator::Setup() || !FindWidget(image))
        return false;
    defaultColour = image->OwnColour();
    for (State& state : stateList)
        Bind(state.colourValue, state.colourData, defaultColour);
    return true;
}

void UiSelectorPopulatorImageColour::Refresh() {
    const State* state = Find(stateList, StateString());
    image->SetColour(state ? state->colourValue.Value() : defaultColour);
}

// ---- Texts

template <class TNode>
void UiSelectorPopulatorTextCommon<TNode>::Register(UiDataStorageNode* node) {
    UiSelectorPopulator::Register(node);
    for (State& state : stateList) {
        for (const Ref<UiDataStorageNode>& own :
             data ? data->ReferenceList() : std::vector<Ref<UiDataStorageNode>>{}) {
            auto* typed = dynamic_cast<TNode*>(own.Get());
            // Points the state at the matching node among the selector's own references, so that
            // Setup binds to that one; nodes of another type give null and are skipped.
            if (typed && state.textData && typed->Matches(*state.textData))
                state.textData = typed;
        }
    }
}

template <class TNode>
bool UiSelectorPopulatorTextCommon<TNode>::Setup() {
    if (!UiSelectorPopulator::Setup() || !FindWidget(text))
        return false;
    defaultText = text->Text();
    defaultColour = text->GetColour();
    for (State& state : stateList) {
        if (state.textData)
            Initialise(state);
    }
    return true;
}

template <class TNode>
void UiSelectorPopulatorTextCommon<TNode>::Initialise(State& state) {
    TNode& node = *state.textData;
    Bind(state.colourValue, node.colour, defaultColour);
    BindText(state.text, node, defaultText);
}

// Null also when the state has no textData, so callers can dereference textData of a non-null
// result.
template <class TNode>
auto UiSelectorPopulatorTextCommon<TNode>::CurrentState() -> const State* {
    const State* state = Find(stateList, StateString());
    return state && state->textData ? state : nullptr;
}

template <class TNode>
void UiSelectorPopulatorTextCommon<TNode>::Refresh(const State* state) {
    text->SetColour(state ? state->colourValue.Value() : defaultColour);
    // Only a state's text goes through its node's Format; the authored text is set as it was read.
    text->SetText(state ? state->textData->Format(state->text.Value()) : defaultText);
}

template <class TNode>
bool UiSelectorPopulatorRichTextCommon<TNode>::Setup() {
    if (!this->FindWidget(this->text))
        return false;
    // The font must be read before the base Setup, which calls the virtual Initialise and thereby
    // uses defaultFont as the fallback.
    defaultFont = this->text->GetFont();
    return UiSelectorPopulatorTextCommon<TNode>::Setup();
}

template <class TNode>
void UiSelectorPopulatorRichTextCommon<TNode>::Initialise(State& state) {
    UiSelectorPopulatorTextCommon<TNode>::Initialise(state);
    this->Bind(state.fontValue, state.textData->proFont, defaultFont);
}

template <class TNode>
void UiSelectorPopulatorRichTextCommon<TNode>::Refresh(const State* state) {
    this->text->SetFont(state ? state->fontValue.Value() : defaultFont);
    UiSelectorPopulatorTextCommon<TNode>::Refresh(state);
}

// The member templates are defined in this file, so each node type in use needs an instantiation
// here, or linking fails.
template class UiSelectorPopulatorTextCommon<UiDataStorageNodeText>;
template class UiSelectorPopulatorTextCommon<UiDataStorageNodeRawText>;
template class UiSelectorPopulatorRichTextCommon<UiDataStorageNodeText>;
template class UiSelectorPopulatorRichTextCommon<UiDataStorageNodeRawText>;

}  // namespace Corvane
