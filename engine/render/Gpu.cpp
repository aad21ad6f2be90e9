/*
 * Draws a DrawList with OpenGL ES 3. UploadVertices puts the vertices of all batches, those of the
 * masks included, into one buffer and notes where each batch begins; DrawBatch then draws one by
 * its place in it. A batch that needs a mask has PrepareMask draw it into a texture, again with
 * DrawBatch, so the two call each other. The buffers stay bound from the constructor on, and
 * blending expects colours already multiplied by their alpha.
 */
#include "engine/render/Gpu.h"

#include "engine/base/Service.h"
#include "engine/render/Display.h"

#include <GLES3/gl3.h>

#include <bit>

namespace engine {
namespace {

constexpr GLuint WINDOW_FRAMEBUFFER = 0;
constexpr std::array<uint32_t, 6> TWO_TRIANGLES = {0, 1, 2, 2, 3, 0};

// Whole-number types are scaled, so a byte of 255 reaches the shader as 1. The attribute keeps the
// buffer that is bound at the time of the call.
void SetAttribute(Shaders::Attribute attribute, int count, GLenum type, size_t offset)
{
    glEnableVertexAttribArray(attribute);
    glVertexAttribPointer(
        attribute, count, type, type != GL_FLOAT, sizeof(DrawVertex), reinterpret_cast<void*>(offset));
}

// OpenGL refuses a negative size and would keep the old box, so an inverted box becomes empty:
// left 10 and right 4 give width 0.
void Scissor(const PixelBox& box)
{
    glScissor(box.left, box.bottom, std::max(box.right - box.left, 0), std::max(box.top - box.bottom, 0));
}

void Clear(GLuint framebuffer, const PixelBox& box, Color color)
{
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    Scissor(box);
    glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
    glClear(GL_COLOR_BUFFER_BIT);
}

// 1 for a mask without a parent, 2 for its child, and so on.
int DepthOf(int mask, const DrawList& list)
{
    return mask == DrawList::NO_MASK ? 0 : 1 + DepthOf(list.masks[mask].parent, list);
}

} // namespace

void Gpu::Target::Resize(int newWidth, int newHeight)
{
    if (width == newWidth && height == newHeight)
        return;
    if (!framebuffer) {
        glGenFramebuffers(1, &framebuffer);
        glGenTextures(1, &texture);
    }
    width = newWidth;
    height = newHeight;
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
    // The default filter wants smaller copies of the texture; without them it could not be
    // sampled.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
}

Gpu::Gpu()
{
    Service<Display>().MakeCurrent();
    GLuint buffers[2];
    glGenBuffers(2, buffers);
    glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
    SetAttribute(Shaders::Position, 3, GL_FLOAT, offsetof(DrawVertex, x));
    SetAttribute(Shaders::Uv, 2, GL_FLOAT, offsetof(DrawVertex, u));
    SetAttribute(Shaders::Tint, 4, GL_UNSIGNED_BYTE, offsetof(DrawVertex, color));
    // Rows without padding: three one-byte pixels take 3 bytes, not 4.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glEnable(GL_BLEND);
    glEnable(GL_SCISSOR_TEST);
    glDisable(GL_DITHER);
}

void Gpu::Draw(const DrawList& list)
{
    const Display& display = Service<Display>();
    const glm::ivec2 window = display.SizeInPixels();
    if (display.IsSeen() && window == glm::ivec2(list.width, list.height))
        return DrawInto(WINDOW_FRAMEBUFFER, list);

    unseen.Resize(list.width, list.height);
    DrawInto(unseen.framebuffer, list);
    if (display.IsSeen()) {
        // The scissor box would cut the copy too.
        glDisable(GL_SCISSOR_TEST);
        glBindFramebuffer(GL_DRAW_FRAMEBUFFER, WINDOW_FRAMEBUFFER);
        glBlitFramebuffer(0, 0, list.width, list.height, 0, 0, window.x, window.y, GL_COLOR_BUFFER_BIT, GL_LINEAR);
        glEnable(GL_SCISSOR_TEST);
    }
}

Bitmap Gpu::DrawToBitmap(const DrawList& list)
{
    unseen.Resize(list.width, list.height);
    DrawInto(unseen.framebuffer, list);

    const size_t rowSize = size_t(list.width) * 4;
    Bytes upsideDown(rowSize * list.height);
    // DrawInto leaves its framebuffer bound, and this reads from it.
    glReadPixels(0, 0, list.width, list.height, GL_RGBA, GL_UNSIGNED_BYTE, upsideDown.data());
    Bitmap bitmap = {list.width, list.height, Bytes(upsideDown.size())};
    // OpenGL's first row is the lowest: with 3 rows, row 0 of the bitmap is row 2 of what was
    // read.
    for (int row = 0; row < list.height; ++row)
        std::copy_n(&upsideDown[(list.height - 1 - row) * rowSize], rowSize, &bitmap.pixels[row * rowSize]);
    return bitmap;
}

void Gpu::Upload(Surface& surface)
{
    surfaces.Sweep();
    surfaces.Bind(surface);
}

void Gpu::Finish()
{
    glFinish();
}

void Gpu::DrawInto(unsigned framebuffer, const DrawList& list)
{
    drawCalls = 0;
    surfaces.Sweep();
    // Mask numbers count within one list, so a number left from the last would pass for a mask
    // already drawn.
    for (auto& [depth, target] : maskTargets)
        target.mask = DrawList::NO_MASK;
    UploadVertices(list);
    glViewport(0, 0, list.width, list.height);
    Clear(framebuffer, list.Whole(), list.background);
    for (const DrawList::Batch& batch : list.batches)
        DrawBatch(batch, list, framebuffer);
}

// Batches are known by their address, so the list must not change until it is drawn. Four vertices
// make a quadrangle: after a first batch of 8 the next begins at 2.
void Gpu::UploadVertices(const DrawList& list)
{
    vertices.clear();
    firstQuadrangles.clear();
    const auto append = [&](const std::vector<DrawList::Batch>& batches) {
        for (const DrawList::Batch& batch : batches) {
            firstQuadrangles[&batch] = vertices.size() / 4;
            vertices.insert(vertices.end(), batch.vertices.begin(), batch.vertices.end());
        }
    };
    append(list.batches);
    for (const DrawList::Mask& mask : list.masks)
        append(mask.batches);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(vertices.size() * sizeof(DrawVertex)), vertices.data(), GL_STREAM_DRAW);
    ReserveIndices(vertices.size() / 4);
}

void Gpu::ReserveIndices(size_t quadrangles)
{
    if (quadrangles <= indexedQuadrangles)
        return;
    // Grows in powers of two, so 5 quadrangles make room for 8. The pattern does not depend on the
    // list: quadrangle 1 is 4, 5, 6, 6, 7, 4.
    indexedQuadrangles = std::bit_ceil(quadrangles);
    std::vector<uint32_t> indices;
    for (uint32_t quadrangle = 0; quadrangle < indexedQuadrangles; ++quadrangle) {
        for (const uint32_t corner : TWO_TRIANGLES)
            indices.push_back(quadrangle * 4 + corner);
    }
    glBufferData(
        GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices.size() * sizeof indices[0]), indices.data(), GL_STATIC_DRAW);
}

void Gpu::DrawBatch(const DrawList::Batch& batch, const DrawList& list, unsigned framebuffer)
{
    const DrawList::Look& look = batch.look;
    // Comes before all other state, since drawing a mask changes the framebuffer, blending, shader
    // and scissor box.
    if (look.mask != DrawList::NO_MASK) {
        const GLuint mask = PrepareMask(look.mask, list).texture;
        glActiveTexture(GL_TEXTURE0 + Shaders::MaskUnit);
        glBindTexture(GL_TEXTURE_2D, mask);
        glActiveTexture(GL_TEXTURE0 + Shaders::PictureUnit);
    }
    if (look.surface)
        surfaces.Bind(*look.surface);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    // Erasing adds nothing and only lessens what is there: alpha 1 leaves 0.
    glBlendFunc(look.erases ? GL_ZERO : GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    shaders.Use(look, Vec2(list.width, list.height));
    Scissor(look.clip);
    // In bytes: six indices of 4 bytes are 24 a quadrangle, so quadrangle 2 begins at 48.
    const size_t offset = firstQuadrangles.at(&batch) * sizeof TWO_TRIANGLES;
    glDrawElements(GL_TRIANGLES, GLsizei(batch.vertices.size() / 4 * TWO_TRIANGLES.size()), GL_UNSIGNED_INT,
        reinterpret_cast<void*>(offset));
    ++drawCalls;
}

// One target serves each depth. The same mask twice in a row is drawn once; another of that depth
// takes its place, while a parent, one level up, keeps its own.
const Gpu::Target& Gpu::PrepareMask(int number, const DrawList& list)
{
    Target& target = maskTargets[DepthOf(number, list)];
    if (std::exchange(target.mask, number) == number)
        return target;
    const DrawList::Mask& mask = list.masks[number];
    target.Resize(list.width, list.height);
    Clear(target.framebuffer, mask.bounds, {0, 0, 0, 0});
    for (const DrawList::Batch& batch : mask.batches)
        DrawBatch(batch, list, target.framebuffer);
    return target;
}

} // namespace engine
