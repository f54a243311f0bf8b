/*
 * Times engine frames with many animators that share one set of states. The clip, the states and
 * the workers are made once; each timed pass sets every animator's speed and then steps the
 * engine, so both are part of the result.
 */
#include "engine/animation/Animator.h"
#include "engine/objects/Objects.h"
#include "tests/harness/BareEngine.h"

#include <benchmark/benchmark.h>

using namespace Engine;

namespace {

// The cost of a frame with this many animated workers.
void SwingArms(benchmark::State& state) {
    Harness::BareEngine game;

    Ref<Clip> walk = CreateAsset<Clip>();
    walk->SetLoops(true);
    // The first and last keys are equal, here and in the limbs' tracks, so the loop closes without
    // a jump.
    walk->Add(Clip::Track{"Body", "position.y", {{0.0f, 0.9f}, {0.25f, 1.0f}, {0.5f, 0.9f}}});
    for (const char* limb : {"LeftArm", "RightArm", "LeftLeg", "RightLeg"})
        walk->Add(Clip::Track{limb, "rotation.x", {{0.0f, -30.0f}, {0.25f, 30.0f}, {0.5f, -30.0f}}});
    Ref<AnimatorStates> states = CreateAsset<AnimatorStates>();
    states->Add({"Speed", AnimatorStates::Kind::Float});
    // The two conditions exclude each other and leave no gap at 0.1, so the states cannot flip
    // back and forth at a constant speed.
    states->Add(
        AnimatorStates::Layer{{{"Stand"}, {"Walk", walk}},
                              {{"Stand", "Walk", {"Speed > 0.1"}}, {"Walk", "Stand", {"Speed <= 0.1"}}}});

    std::vector<Animator*> animators;
    for (int worker = 0; worker < state.range(0); ++worker) {
        // The children's names must match those in the clip's tracks, which name the part that
        // they move.
        SceneObject& object = CreateObject("Worker");
        for (const char* part : {"Body", "LeftArm", "RightArm", "LeftLeg", "RightLeg"})
            CreateObject(part, &object);
        animators.push_back(&object.Add<Animator>());
        animators.back()->SetStates(states);
    }
    for (auto _ : state) {
        // 3.5 is above the limit of 0.1, so the workers go from Stand to Walk and stay there.
        for (Animator* animator : animators)
            animator->SetFloat("Speed", 3.5f);
        game.Step(1.0 / 60.0);
    }
}

}  // namespace

BENCHMARK(SwingArms)->Name("Animators")->Arg(100)->Unit(benchmark::kMillisecond);
