#include "tools/opponent/Learner.hpp"
#include "engine/base/Text.hpp"
#include <cmath>
#include <cstdio>

using Eigen::RowVectorXf;
using Proj_vekt::ActionNetwork;

namespace {

constexpr int Passes = 6, Parts = 8;               // over all decisions, in this many steps
constexpr float Discount = 0.995f, Memory = 0.98f; // for each decision
constexpr float Clip = 0.2f;                       // no decision gets much more likely at once
// Initial values, which fall to 0. Big steps would spoil a trained network.
constexpr float NewRate = 0.01f, TrainedRate = 0.003f, Curiosity = 0.002f;

}

Learner::Learner(const std::string& text)
    : choices_(ActionNetwork::InputCount, ActionNetwork::HiddenCount), values_(Experience::StandingCount, 16),
      rate_(NewRate) {
    if (!ActionNetwork::Parse(text)) return;
    rate_ = TrainedRate;
    int place = 0;
    for (const std::string& line : engine::Split(text, "\n"))
        if (!line.empty()) choices_.numbers[place++] = *engine::ParseFloat(line);
}

std::string Learner::Text() const {
    std::string text;
    for (const float number : choices_.numbers) {
        char line[32];
        std::snprintf(line, sizeof line, "%.6g\n", static_cast<double>(number));
        text += line;
    }
    return text;
}

void Learner::Learn(const std::vector<Numbers>& battles, float progress) {
    Decisions all(battles);
    const int count = static_cast<int>(all.list.size());
    const RowVectorXf guesses = values_.Rate(all.standings);
    RowVectorXf values = guesses;
    float gain = 0, sum = 0, squares = 0;
    for (int i = count - 1; i >= 0; --i) {
        Decisions::Decision& each = all.list[i];
        if (each.IsEnd()) {
            gain = 0;
            continue;
        }
        const Decisions::Decision& next = all.list[i + 1];
        const float future = next.IsEnd() ? 0 : Discount * guesses[i + 1];
        gain = next.reward + future - guesses[i] + Discount * Memory * gain;
        values[i] += each.gain = gain;
        sum += gain;
        squares += gain * gain;
    }
    const float mean = sum / static_cast<float>(count);
    const float deviation = std::sqrt(squares / static_cast<float>(count) - mean * mean) + 1e-6f;
    for (Decisions::Decision& each : all.list) each.gain = (each.gain - mean) / deviation;

    const float rest = 1 - progress;
    for (int pass = 0; pass < Passes; ++pass) {
        LearnValues(all, values, NewRate * rest);
        for (int part = 0; part < Parts; ++part)
            LearnChoices(all, count * part / Parts, count * (part + 1) / Parts, rate_ * rest, Curiosity * rest);
    }
}

void Learner::LearnValues(const Decisions& all, const RowVectorXf& values, float rate) {
    RowVectorXf slopes = (values_.Rate(all.standings) - values) / static_cast<float>(all.list.size());
    for (std::size_t i = 0; i < all.list.size(); ++i)
        if (all.list[i].IsEnd()) slopes[static_cast<int>(i)] = 0;
    values_.Learn(all.standings, slopes, rate);
}

void Learner::LearnChoices(const Decisions& all, int first, int end, float rate, float curiosity) {
    const Decisions::Decision& last = all.list[end - 1];
    const int start = all.list[first].first;
    const auto inputs = all.choices.middleCols(start, last.first + last.count - start);
    const RowVectorXf ratings = choices_.Rate(inputs);
    RowVectorXf slopes(ratings.size());
    for (int i = first; i < end; ++i) {
        const Decisions::Decision& each = all.list[i];
        if (each.IsEnd()) continue;
        Eigen::ArrayXf chances = ratings.segment(each.first - start, each.count).transpose();
        chances = (chances - chances.maxCoeff()).exp();
        chances /= chances.sum();
        const float change = chances[each.taken] / each.chance;
        const bool isEnough = each.gain > 0 ? change > 1 + Clip : change < 1 - Clip;
        const float push = isEnough ? 0 : each.gain * change;
        // Curiosity keeps all choices possible.
        const Eigen::ArrayXf logs = (chances + 1e-9f).log();
        Eigen::ArrayXf own = chances * (push + curiosity * (logs - (chances * logs).sum()));
        own[each.taken] -= push;
        slopes.segment(each.first - start, each.count) = own.transpose() / static_cast<float>(end - first);
    }
    choices_.Learn(inputs, slopes, rate);
}
