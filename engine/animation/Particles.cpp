/*
 * Emits, moves and draws small pictures in the object's local space. Play resets the state, and
 * OnAnimate drives Advance, which ages and moves the particles, drops the expired ones and then
 * emits what rate and burst owe. Stop only ends the emission, so the particles already there live
 * out their time. Draw builds one mesh from those left.
 */
#include "engine/animation/Particles.h"

#include "engine/base/Clock.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/Object.h"

namespace engine {

REGISTER(Particles)

namespace {

constexpr size_t MAX_PARTICLES = 1000;
constexpr float LONGEST_SIMULATION = 60; // seconds

Vec2 Turned(Vec2 vector, float degrees)
{
    const float cos = std::cos(glm::radians(degrees)), sin = std::sin(glm::radians(degrees));
    return {vector.x * cos - vector.y * sin, vector.x * sin + vector.y * cos};
}

} // namespace

void Particles::Play()
{
    Clear();
    playing = true;
    burstDone = false;
    time = -startDelay;
    owed = 0;
    lastWorldPosition = Host().WorldPosition();
    // An earlier FadeOut may still be running or have left the particles faint.
    fading.Stop();
    FadeTo(1, 0);
    if (warm)
        Simulate(life.y);
}

void Particles::Stop()
{
    playing = false;
}

void Particles::Clear()
{
    particles.clear();
}

bool Particles::IsAlive() const
{
    return playing || !particles.empty();
}

void Particles::Simulate(float seconds)
{
    for (int frame = 0; frame < RoundToInt(std::min(seconds, LONGEST_SIMULATION) * Clock::FRAME_RATE); ++frame)
        Advance(Clock::FRAME_SECONDS);
}

void Particles::FadeOut(float seconds)
{
    fading.Stop();
    fading = Tweens::Number(Host(), 1, 0, Guard(this, [this](float alpha) { FadeTo(alpha, 0); }),
        {.seconds = seconds, .onEnd = Guard(this, [this] { Hide(this); })});
}

void Particles::OnEnable()
{
    chance += static_cast<uint32_t>(std::hash<std::string>()(Host().name));
    Play();
}

void Particles::OnDisable()
{
    Stop();
    Clear();
}

void Particles::OnAnimate()
{
    if (worldSpace) {
        // Positions are local, so a move of the object has to be taken out of them: after one from
        // x = 10 to 13, unturned and unscaled, they shift by -3.
        const Vec2 leftBehind = Host().ToLocal(std::exchange(lastWorldPosition, Host().WorldPosition()));
        for (Particle& particle : particles)
            particle.position += leftBehind;
    }
    Advance(Clock::Delta());
}

void Particles::Advance(float seconds)
{
    // Drag is the share of the velocity lost in a second, whatever the frame rate: 0.75 over half
    // a second keeps 0.25 ^ 0.5 = 0.5.
    const float kept = std::pow(1 - Clamp01(drag), seconds);
    for (Particle& particle : particles) {
        particle.age += seconds;
        particle.velocity = particle.velocity * kept + gravity * seconds;
        particle.position += (drifts ? particle.velocity + drift : particle.velocity) * seconds;
        particle.angle += particle.spin * seconds;
    }
    std::erase_if(particles, [](const Particle& particle) { return particle.age >= particle.life; });

    time += seconds;
    if (!playing || time < 0)
        return;
    // Fractions carry over: a rate of 10 in steps of 0.05 s owes 0.5 each time and emits on every
    // second step. The burst is added once after each Play.
    owed += rate * seconds + static_cast<float>(std::exchange(burstDone, true) ? 0 : burst);
    for (owed = std::min<float>(owed, MAX_PARTICLES); owed >= 1; --owed)
        Emit();
    // Without a duration the emission goes on as long as there is a rate; a burst alone ends at
    // once.
    playing = duration > 0 ? time < duration : rate > 0;
}

void Particles::Emit()
{
    if (!emits || particles.size() >= MAX_PARTICLES)
        return;
    const Rect area = Host().LocalRect();
    const Vec2 position{Within({area.x, area.Max().x}), Within({area.y, area.Max().y})};
    const Vec2 velocity = Turned({Within(speed), 0}, Within(direction));
    const Color own = colors.empty() ? Color() : colors[(chance >> 16) % colors.size()];
    // A tilt is shown by foreshortening: 60 degrees in tilt.x halve the height, in tilt.y the
    // width.
    const Vec2 squeeze = glm::cos(glm::radians(Vec2(tilt.y, tilt.x)));
    particles.push_back({position, velocity, 0, Within(life), Within(size), Within(angle), Within(spin), own, squeeze});
}

float Particles::Within(Vec2 range)
{
    chance = chance * 1664525 + 1013904223;
    // The upper 24 bits fit a float exactly, and their share stays below 1.
    return Lerp(range.x, range.y, static_cast<float>(chance >> 8) / (1 << 24));
}

Rect Particles::PictureAt(float shareOfLife) const
{
    const Vec2 cells(std::max(sheetColumns, 1), std::max(sheetRows, 1));
    // A share of 1 would give the column after the last, which the clamp takes back.
    const Vec2 cell = glm::clamp(Vec2(std::floor(Clamp01(shareOfLife) * cells.x), sheetRow), Vec2(0), cells - 1.0f);
    const Vec2 low(cell.x, cells.y - 1 - cell.y);
    return ShareOf(sprite ? sprite->Uv() : Rect{0, 0, 1, 1}, Rect::Between(low / cells, (low + 1.0f) / cells));
}

void Particles::Draw(Painter& painter)
{
    Mesh& mesh = painter.BlankMesh();
    const Vec2 picture = sprite ? sprite->Size() / Vec2(std::max(sheetColumns, 1), std::max(sheetRows, 1)) : Vec2(1);
    // The width becomes 1, so `size` is a particle's width: a picture of 64 by 32 gives 1 by 0.5.
    const Vec2 shape = picture / picture.x;
    for (const Particle& particle : particles) {
        const float share = particle.age / particle.life;
        const float alpha =
            (fadeIn > 0 ? Clamp01(share / fadeIn) : 1) * (fadeOut > 0 ? Clamp01((1 - share) / fadeOut) : 1);
        const Vec2 half = shape * particle.squeeze * particle.size * Lerp(1, endScale, share) / 2.0f;
        const size_t first = mesh.vertices.size();
        mesh.AddRectangle(
            Rect::Between(-half, half), PictureAt(share), particle.color.WithAlpha(particle.color.a * alpha));
        // The corners still lie around 0 here, so each picture turns about its own centre before
        // it moves to its place.
        for (Vertex& vertex : std::span(mesh.vertices).subspan(first))
            vertex.position = particle.position + Turned(vertex.position, particle.angle);
    }
    const Texture* own = sprite ? sprite->texture.get() : nullptr;
    const Texture* shown = material && material->texture ? material->texture.get() : own;
    painter.Draw(mesh, shown ? &shown->GetSurface() : nullptr, Tinted(color));
}

} // namespace engine
