/*
 * Turns authored tracks into flat lists of times and numbers, samples them, and lists the events
 * that a span of time passes. Loading sorts the events, reads each track into the line of the same
 * index and then measures the end, on which wrapping and the event search depend. Sampling expects
 * a time within one pass of the clip, while the event search takes times that keep growing from
 * pass to pass.
 */
#include "engine/animation/Clip.h"

#include "engine/base/Error.h"
#include "engine/base/Maths.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <exception>
#include <limits>

namespace Engine {
namespace {

// Appends an authored value: a number, a switch, a colour or a list of these.
void Append(const Value& value, std::vector<float>& numbers) {
    if (const auto* list = value.Find<Value::List>()) {
        for (const Value& part : *list)
            Append(part, numbers);
        return;
    }
    if (const auto* text = value.Find<std::string>()) {
        const std::optional<Colour> colour = ColourOf(*text);
        if (!colour)
            throw ContentError(fmt::format("\"{}\" is neither a number nor a colour", *text));
        // A colour always adds four numbers, so the key [0, "#FFFFFF"] becomes five: its time and
        // four values.
        numbers.insert(numbers.end(), {colour->r, colour->g, colour->b, colour->a});
        return;
    }
    numbers.push_back(value.To<float>());
}

}  // namespace

void Clip::AfterLoading() {
    m_lines.clear();
    std::stable_sort(m_events.begin(), m_events.end(),
                     [](const Call& a, const Call& b) { return a.time < b.time; });
    // A bad track does not stop the others from loading. The last mistake is kept and thrown only
    // once the clip is complete and measured.
    std::exception_ptr mistake;
    for (const Track& track : m_tracks) {
        try {
            m_lines.push_back(Read(track));
        } catch (const std::exception&) {
            mistake = std::current_exception();
            // Keeps the lines at the same indices as the tracks, which Sample relies on.
            m_lines.emplace_back();  // an empty line, which animates nothing
        }
    }
    Measure();
    if (mistake)
        std::rethrow_exception(mistake);
}

Clip::Line Clip::Read(const Track& track) {
    Line line;
    line.between = track.between;
    for (const Value::List& key : track.keys) {
        std::vector<float> numbers;
        for (const Value& value : key) {
            Append(value, numbers);
            // A single switch in any key makes the whole track jump, whatever the author chose.
            if (value.Is<bool>())
                line.between = Between::Step;
        }
        // The first number is the time, so [0.4, 1, 1, 1] has a count of 3. An empty key gives -1
        // and is refused. Two keys may share a time, but none may be earlier than the one before
        // it.
        const int count = static_cast<int>(numbers.size()) - 1;
        if (count < 1 || count > 4 || (line.count != 0 && count != line.count) ||
            (!line.times.empty() && numbers.front() < line.times.back())) {
            throw ContentError(
                fmt::format("The keys of \"{}.{}\" are no times in their order with one to four numbers each",
                            track.object, track.field));
        }
        line.count = count;
        line.times.push_back(numbers.front());
        line.numbers.insert(line.numbers.end(), numbers.begin() + 1, numbers.end());
    }
    return line;
}

void Clip::Measure() {
    m_end = m_length;
    // A positive authored length wins even when keys or events lie beyond it.
    if (m_end > 0.0f)
        return;
    for (const Line& line : m_lines)
        m_end = std::max(m_end, line.times.empty() ? 0.0f : line.times.back());
    if (!m_events.empty())
        m_end = std::max(m_end, m_events.back().time);
}

void Clip::Add(Track track) {
    m_tracks.push_back(std::move(track));
    AfterLoading();
}

void Clip::Add(Call event) {
    m_events.push_back(std::move(event));
    AfterLoading();
}

void Clip::SetLength(float seconds) {
    m_length = seconds;
    Measure();
}

Clip::Numbers Clip::Sample(std::size_t track, float time) const {
    const Line& line = m_lines[track];
    Numbers result{{}, line.count};
    if (line.times.size() <= 1) {  // it stands still
        std::copy(line.numbers.begin(), line.numbers.end(), result.values);
        return result;
    }
    // Finds the first key later than the time. With keys at 0.4, 1.5 and 2.4, the time 1.5 gives
    // the second and third keys with a share of 0. Before the first key or after the last, both
    // indices meet and that key's value holds. Otherwise the two times differ, even among keys
    // that share a time, so the division below is never by zero.
    const auto next = std::upper_bound(line.times.begin(), line.times.end(), time);
    const auto to = static_cast<std::size_t>(next == line.times.end() ? next - line.times.begin() - 1
                                                                      : next - line.times.begin());
    const std::size_t from =
        next == line.times.begin() ? 0 : static_cast<std::size_t>(next - line.times.begin()) - 1;
    float share = 0.0f;
    if (from != to && line.between != Between::Step) {
        share = (time - line.times[from]) / (line.times[to] - line.times[from]);
        if (line.between == Between::Smooth)
            share = share * share * (3.0f - 2.0f * share);
    }
    const auto count = static_cast<std::size_t>(line.count);
    for (std::size_t index = 0; index < count; ++index) {
        const float first = line.numbers[from * count + index];
        result.values[index] = first + (line.numbers[to * count + index] - first) * share;
    }
    return result;
}

float Clip::Wrap(double time) const {
    const double length = m_end;
    if (!m_loops || length <= 0.0)
        return static_cast<float>(std::clamp(time, 0.0, length));
    // Rounding down also brings negative times back: with a length of 4, 9 becomes 1 and -1
    // becomes 3.
    return static_cast<float>(time - std::floor(time / length) * length);
}

double Clip::Passed::After() const {
    // Ranges include their low end and exclude their high end. Going forwards, the next range must
    // therefore start just past the event; going backwards, the event's own time is already
    // excluded as the high end.
    return isBackwards ? time : std::nextafter(time, std::numeric_limits<double>::max());
}

std::vector<Clip::Passed> Clip::EventsBetween(double from, double to) const {
    std::vector<Passed> passed;
    if (m_events.empty() || from == to)
        return passed;
    const double low = std::min(from, to), high = std::max(from, to);
    const double length = m_end;
    const bool loops = m_loops && length > 0.0;
    const double lastPass = loops ? std::floor(high / length) : 0.0;
    // Looks at each pass of the loop that the range touches, but at none before time 0. With a
    // length of 4 and an event at 1.6, the range from 3 to 6 covers passes 0 and 1 and finds the
    // event at 5.6.
    for (double pass = loops ? std::max(0.0, std::floor(low / length)) : 0.0; pass <= lastPass; ++pass) {
        for (std::size_t event = 0; event < m_events.size(); ++event) {
            // An event at the very end is called just before it, so that it belongs to the same pass.
            const float moment = std::min(m_events[event].time, std::nextafter(m_end, 0.0f));
            const double time = pass * length + static_cast<double>(moment);
            if (time >= low && time < high)
                passed.push_back({time, event, to < from});
        }
    }
    if (to < from)
        std::reverse(passed.begin(), passed.end());
    return passed;
}

}  // namespace Engine
