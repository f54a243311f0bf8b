#pragma once

#include "core/Namespaces.h"
#include "engine/running/Clock.h"

#include <string>

namespace Game {

// The clocks of a game without a window, which only advance when told to. They are stored in the data folder,
// so that a run continues where the last one ended, even if that was killed. The first run begins at a fixed
// date.
class HeadlessTime : public TimeSource {
public:
    explicit HeadlessTime(const std::string& dataFolder);
    ~HeadlessTime() override;
    HeadlessTime(const HeadlessTime&) = delete;
    HeadlessTime& operator=(const HeadlessTime&) = delete;

    Moment Read() override;
    void Advance(double seconds) { *m_passed += seconds; }

private:
    double* m_passed;  // seconds since the fixed date; points into the mapped file
};

}  // namespace Game
