#include "engine/animation/Particles.h"

#include "engine/animation/Tween.h"
#include "engine/base/Clock.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/Object.h"

namespace engine {

REGISTER(Particles)

namespace {

constexpr size_t MAX_PARTICLES = 1000;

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
    for (int frame = 0; frame < RoundToInt(seconds * Clock::FRAME_RATE); ++frame)
        Advance(Clock::FRAME_SECONDS);
}

void Particles::FadeOut(float seconds)
{
    Tweens::Number(Host(), 1, 0, Guard(this, [this](float alpha) { FadeTo(alpha, 0); }),
        {.seconds = seconds, .onEnd = Guard(this, [this] { Hide(this); })});
}

void Particles::OnEnable()
{
    chance += static_cast<uint32_t>(std::hash<std::string>()(Host().name));
    Play();
}

void Particles::OnAnimate()
{
    if (worldSpace) {
        const Vec2 leftBehind = Host().ToLocal(std::exchange(lastWorldPosition, Host().WorldPosition()));
        for (Particle& particle : particles)
            particle.position += leftBehind;
    }
    Advance(Clock::Delta());
}

void Particles::Advance(float seconds)
{
    const float kept = std::pow(1 - Clamp01(drag), seconds);
    for (Particle& particle : particles) {
        particle.age += seconds;
        particle.velocity = particle.velocity * kept + gravity * seconds;
        particle.position += particle.velocity * seconds;
        particle.angle += particle.spin * seconds;
    }
    std::erase_if(particles, [](const Particle& particle) { return particle.age >= particle.life; });

    time += seconds;
    if (!playing || time < 0)
        return;
    owed += rate * seconds + static_cast<float>(std::exchange(burstDone, true) ? 0 : burst);
    for (owed = std::min<float>(owed, MAX_PARTICLES); owed >= 1; --owed)
        Emit();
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
    particles.push_back({position, velocity, 0, Within(life), Within(size), Within(angle), Within(spin), own});
}

float Particles::Within(Vec2 range)
{
    chance = chance * 1664525 + 1013904223;
    return Lerp(range.x, range.y, static_cast<float>(chance >> 8) / (1 << 24));
}

void Particles::Draw(Painter& painter)
{
    Mesh& mesh = painter.BlankMesh();
    const Vec2 shape = sprite ? sprite->Size() / sprite->Size().x : Vec2(1);
    for (const Particle& particle : particles) {
        const float share = particle.age / particle.life;
        const float alpha =
            (fadeIn > 0 ? Clamp01(share / fadeIn) : 1) * (fadeOut > 0 ? Clamp01((1 - share) / fadeOut) : 1);
        const Vec2 half = shape * particle.size * Lerp(1, endScale, share) / 2.0f;
        const size_t first = mesh.vertices.size();
        mesh.AddRectangle(Rect::Between(-half, half), sprite ? sprite->Uv() : Rect{0, 0, 1, 1},
            particle.color.WithAlpha(particle.color.a * alpha));
        for (Vertex& vertex : std::span(mesh.vertices).subspan(first))
            vertex.position = particle.position + Turned(vertex.position, particle.angle);
    }
    painter.Draw(mesh, sprite ? &sprite->texture->GetSurface() : nullptr, Tinted(color));
}

} // namespace engine
