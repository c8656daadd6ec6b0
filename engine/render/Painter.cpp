/*
 * Gathers a frame's drawing as textured quads and hands it to OpenGL in batches of neighbours that
 * share a texture. Begin sets the screen and forgets the last frame; then Quad, Draw and
 * DrawFilled turn areas into corners, and Add cuts these by the topmost mask and puts them in a
 * batch. Drawing waits until End, which uploads the corners and paints batch after batch, so
 * textures have to live that long. Positions are in screen units from the lower left, and each
 * PushMask needs its PopMask.
 */
#include "engine/render/Painter.h"

#include <epoxy/gl.h>
#include <fmt/format.h>

#include <cstddef>
#include <stdexcept>

#include "engine/text/GlyphAtlas.h"
#include "engine/time/Clock.h"

namespace engine {

// As the graphics card gets it. Every look is one sum: picture x color + silhouette x white, the picture greyed first.
struct PaintCorner {
    Vec2 at;
    Vec2 uv;
    std::array<uint8_t, 4> color;
    std::array<uint8_t, 4> effect;  // white, grey, and two to fill up
};

namespace {

// Its corners run counterclockwise.
using Polygon = std::vector<PaintCorner>;

// Most pictures are only tinted and about as large as they were drawn. Painting just that is much cheaper where no
// graphics card helps. A batch that can do everything takes them too, rather than be cut in pieces.
enum class Means { Plain, Full };

// A run of quads for one draw call; it ends where the next batch begins.
struct Batch {
    GLuint texture;
    Means means;
    size_t firstQuad;
};

struct Program {
    GLuint handle = 0;
    GLint unitsToClip = 0;
};

}  // namespace

struct Painter::Gpu {
    Program plain, full;
    GLuint plainSampler = 0;
    GLuint vertexArray = 0, vertexBuffer = 0, indexBuffer = 0;
    size_t indexedQuads = 0;

    // The first usedQuads * 4 count; the rest is room that was needed before.
    std::vector<PaintCorner> corners;
    size_t usedQuads = 0;
    std::vector<Batch> batches;
    // Each is what it and all below it leave together; only places count.
    std::vector<Polygon> masks;
    Polygon cut, scratch;

    Vec2 screen;
    Color background;
    int pixelX = 0, pixelY = 0, pixelWidth = 0, pixelHeight = 0;

    // Returns room for four corners, to be filled at once, as the next call may move the list.
    // Only the last batch is looked at, since joining an earlier one would change what covers
    // what. A Full batch goes on taking plain quads, while a Plain one ends at the first quad that
    // needs more.
    PaintCorner* AddQuad(const Texture& texture, Means means) {
        if (batches.empty() || batches.back().texture != texture.Handle() || batches.back().means < means) {
            batches.push_back({texture.Handle(), means, usedQuads});
        }
        const size_t first = usedQuads++ * 4;
        if (first == corners.size()) corners.resize(std::max<size_t>(4096, first * 2));
        return &corners[first];
    }
};

namespace {

// Serves both programs. With a screen 20 units wide unitsToClip.x is 0.1, so x = 5 lands at 5 x
// 0.1 - 1 = -0.5, halfway between the left edge and the middle.
constexpr const char* kVertexShader = R"(
uniform vec2 unitsToClip;
layout(location = 0) in vec2 at;
layout(location = 1) in vec2 uvIn;
layout(location = 2) in vec4 colorIn;
layout(location = 3) in vec2 effectIn;
out highp vec2 uv;
SHADE out mediump vec4 color;
out mediump vec2 effect;
void main() {
    uv = uvIn;
    color = colorIn;
    effect = effectIn;
    gl_Position = vec4(at * unitsToClip - 1.0, 0.0, 1.0);
}
)";

// Leaves effect unread, so it is right only for quads whose effect is zero; Add sees to that.
constexpr const char* kPlainShader = R"(
precision mediump float;
uniform sampler2D picture;
in highp vec2 uv;
SHADE in vec4 color;
out vec4 result;
void main() {
    result = texture(picture, uv) * color;
}
)";

// effect.y leads from the picture's own colours at 0 to grey at 1. The white part is multiplied by
// the picture's alpha so that it fills the silhouette and not the whole quad.
constexpr const char* kFullShader = R"(
precision mediump float;
uniform sampler2D picture;
in highp vec2 uv;
SHADE in vec4 color;
in vec2 effect;
out vec4 result;
void main() {
    vec4 texel = texture(picture, uv);
    vec3 rgb = mix(texel.rgb, vec3(dot(texel.rgb, vec3(0.299, 0.587, 0.114))), effect.y);
    result = vec4(rgb * color.rgb + texel.a * effect.x, texel.a * color.a);
}
)";

GLuint Compile(GLenum kind, Means means, const char* source) {
    const GLuint shader = glCreateShader(kind);
    // One colour all over is cheaper than one that may change from corner to corner.
    const std::array parts{"#version 300 es\n", means == Means::Plain ? "#define SHADE flat\n" : "#define SHADE\n",
                           source};
    // GLSL wants #version before all else, so it leads the parts. SHADE must be the same in both
    // shaders of a program.
    glShaderSource(shader, static_cast<GLsizei>(parts.size()), parts.data(), nullptr);
    glCompileShader(shader);
    GLint good = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &good);
    if (!good) {
        char text[1024] = "";
        glGetShaderInfoLog(shader, sizeof text, nullptr, text);
        throw std::runtime_error(fmt::format("The graphics driver refuses a shader: {}", text));
    }
    return shader;
}

Program Link(Means means, const char* fragmentShader) {
    Program program{glCreateProgram()};
    for (const GLuint shader :
         {Compile(GL_VERTEX_SHADER, means, kVertexShader), Compile(GL_FRAGMENT_SHADER, means, fragmentShader)}) {
        glAttachShader(program.handle, shader);
        glDeleteShader(shader);
    }
    glLinkProgram(program.handle);
    GLint good = 0;
    glGetProgramiv(program.handle, GL_LINK_STATUS, &good);
    if (!good) {
        char text[1024] = "";
        glGetProgramInfoLog(program.handle, sizeof text, nullptr, text);
        throw std::runtime_error(fmt::format("The graphics driver can't link the shaders: {}", text));
    }
    program.unitsToClip = glGetUniformLocation(program.handle, "unitsToClip");
    return program;
}

// Rounds to the nearest step: 0.5 gives 127.5 + 0.5, which is 128.
uint8_t Byte(float share) {
    return static_cast<uint8_t>(std::clamp(share, 0.0f, 1.0f) * 255 + 0.5f);
}

struct PackedLook {
    std::array<uint8_t, 4> color, effect;
};

// Multiplies alpha into the colours, as End blends with GL_ONE. White takes its share from the
// tint: a red of 1 with alpha 0.5 and white 0.25 has strength 0.375, hence 96 for red, 32 for
// white and 128 for cover.
PackedLook Pack(const Look& look) {
    const Color& tint = look.tint;
    const float strength = tint.a * (1 - look.white);
    // What adds its light hides nothing behind it.
    const uint8_t cover = look.additive ? uint8_t{0} : Byte(tint.a);
    return {{Byte(tint.r * strength), Byte(tint.g * strength), Byte(tint.b * strength), cover},
            {Byte(tint.a * look.white), Byte(look.grey), 0, 0}};
}

// Positive on the left of the way from a to b.
float Side(Vec2 a, Vec2 b, Vec2 point) {
    return (b.x - a.x) * (point.y - a.y) - (b.y - a.y) * (point.x - a.x);
}

PaintCorner Between(const PaintCorner& a, const PaintCorner& b, float share) {
    const auto mix = [&](std::array<uint8_t, 4> from, std::array<uint8_t, 4> to) {
        for (size_t i = 0; i < 4; ++i) from[i] = static_cast<uint8_t>(Lerp(from[i], to[i], share) + 0.5f);
        return from;
    };
    return {Lerp(a.at, b.at, share), Lerp(a.uv, b.uv, share), mix(a.color, b.color), mix(a.effect, b.effect)};
}

// Leaves of the polygon what lies on the left of the way from a to b.
void CutAlong(Vec2 a, Vec2 b, Polygon& polygon, Polygon& scratch) {
    scratch.clear();
    for (size_t i = 0; i < polygon.size(); ++i) {
        const PaintCorner& from = polygon[i];
        const PaintCorner& to = polygon[(i + 1) % polygon.size()];
        const float fromSide = Side(a, b, from.at);
        const float toSide = Side(a, b, to.at);
        if (fromSide >= 0) scratch.push_back(from);
        if ((fromSide > 0 && toSide < 0) || (fromSide < 0 && toSide > 0)) {
            // The distances give the share: 3 on the left and 1 on the right make 3 / (3 + 1) =
            // 0.75 of the way.
            scratch.push_back(Between(from, to, fromSide / (fromSide - toSide)));
        }
    }
    polygon.swap(scratch);
}

// Cuts by each edge of the mask in turn, which needs a convex mask that runs counterclockwise. An
// empty mask leaves nothing.
void CutTo(const Polygon& mask, Polygon& polygon, Polygon& scratch) {
    if (mask.empty()) polygon.clear();
    for (size_t i = 0; i < mask.size() && !polygon.empty(); ++i) {
        CutAlong(mask[i].at, mask[(i + 1) % mask.size()].at, polygon, scratch);
    }
}

// Corners are enough to test because the mask is convex. An empty mask holds nothing.
bool Inside(const Polygon& mask, const std::array<PaintCorner, 4>& corners) {
    for (size_t i = 0; i < mask.size(); ++i) {
        const Vec2 a = mask[i].at;
        const Vec2 b = mask[(i + 1) % mask.size()].at;
        for (const PaintCorner& corner : corners) {
            if (Side(a, b, corner.at) < 0) return false;
        }
    }
    return !mask.empty();
}

// Begins at the lower left and goes counterclockwise unless place mirrors. The lower corners get
// uv.Top(), because v grows downwards in the picture.
std::array<PaintCorner, 4> QuadCorners(const Affine2& place, const Rect& area, const Rect& uv, const PackedLook& look) {
    const Vec2 low = place.Point({area.x, area.y});
    const Vec2 right = place.x * area.width;
    const Vec2 up = place.y * area.height;
    return {{{low, {uv.x, uv.Top()}, look.color, look.effect},
             {low + right, {uv.Right(), uv.Top()}, look.color, look.effect},
             {low + right + up, {uv.Right(), uv.y}, look.color, look.effect},
             {low + up, {uv.x, uv.y}, look.color, look.effect}}};
}

}  // namespace

Painter::Painter() : gpu_(std::make_unique<Gpu>()), glyphs_(std::make_unique<GlyphAtlas>()) {
    Gpu& gpu = *gpu_;
    gpu.plain = Link(Means::Plain, kPlainShader);
    gpu.full = Link(Means::Full, kFullShader);
    // A sampler object overrules the texture's own filters. GL_LINEAR reads just the full-size
    // picture, never its smaller copies.
    glGenSamplers(1, &gpu.plainSampler);
    for (const GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER}) {
        glSamplerParameteri(gpu.plainSampler, filter, GL_LINEAR);
    }
    for (const GLenum wrap : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T}) {
        glSamplerParameteri(gpu.plainSampler, wrap, GL_CLAMP_TO_EDGE);
    }

    glGenVertexArrays(1, &gpu.vertexArray);
    glGenBuffers(1, &gpu.vertexBuffer);
    glGenBuffers(1, &gpu.indexBuffer);
    glBindVertexArray(gpu.vertexArray);
    // glVertexAttribPointer remembers the buffer bound at that moment, so this must come before
    // the attributes.
    glBindBuffer(GL_ARRAY_BUFFER, gpu.vertexBuffer);
    const auto attribute = [](GLuint location, GLint count, GLenum type, size_t offset) {
        glEnableVertexAttribArray(location);
        glVertexAttribPointer(location, count, type, type == GL_UNSIGNED_BYTE, sizeof(PaintCorner),
                              reinterpret_cast<const void*>(offset));
    };
    attribute(0, 2, GL_FLOAT, offsetof(PaintCorner, at));
    attribute(1, 2, GL_FLOAT, offsetof(PaintCorner, uv));
    attribute(2, 4, GL_UNSIGNED_BYTE, offsetof(PaintCorner, color));
    attribute(3, 2, GL_UNSIGNED_BYTE, offsetof(PaintCorner, effect));

    const uint8_t white[4] = {255, 255, 255, 255};
    white_ = std::make_unique<Texture>(1, 1, white);
}

Painter::~Painter() {
    glDeleteProgram(gpu_->plain.handle);
    glDeleteProgram(gpu_->full.handle);
    glDeleteSamplers(1, &gpu_->plainSampler);
    glDeleteVertexArrays(1, &gpu_->vertexArray);
    glDeleteBuffers(1, &gpu_->vertexBuffer);
    glDeleteBuffers(1, &gpu_->indexBuffer);
}

// The crowd page may let go of its old texture here, so the batches that could name it are dropped
// in the same call, by Clear. The scale comes from the height alone; screen.y must not be zero.
void Painter::Begin(Vec2 screen, int pixelWidth, int pixelHeight, Color background, int pixelX, int pixelY) {
    Gpu& gpu = *gpu_;
    gpu.screen = screen;
    gpu.pixelX = pixelX;
    gpu.pixelY = pixelY;
    gpu.pixelWidth = pixelWidth;
    gpu.pixelHeight = pixelHeight;
    gpu.masks.clear();
    Texture::BeginFrame();
    crowdPage_.BeginFrame();
    pixelsPerUnit_ = static_cast<float>(pixelHeight) / screen.y;
    Clear(background);
}

void Painter::Clear(Color background) {
    gpu_->background = background;
    gpu_->batches.clear();
    gpu_->usedQuads = 0;
}

void Painter::End() {
    Gpu& gpu = *gpu_;
    // glClear heeds the scissor, not the viewport. With the test off the black reaches the margins
    // too; with it on again the background stays within the screen's own part.
    glDisable(GL_SCISSOR_TEST);
    if (gpu.pixelX > 0 || gpu.pixelY > 0) {
        glClearColor(0, 0, 0, 1);
        glClear(GL_COLOR_BUFFER_BIT);
    }
    glViewport(gpu.pixelX, gpu.pixelY, gpu.pixelWidth, gpu.pixelHeight);
    glScissor(gpu.pixelX, gpu.pixelY, gpu.pixelWidth, gpu.pixelHeight);
    glEnable(GL_SCISSOR_TEST);
    glClearColor(gpu.background.r, gpu.background.g, gpu.background.b, 1);
    glClear(GL_COLOR_BUFFER_BIT);

    glEnable(GL_BLEND);
    // Colours already hold their alpha. With a cover of 0 the background stays whole and the light
    // is added to it.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    for (const Program& program : {gpu.plain, gpu.full}) {
        glUseProgram(program.handle);
        glUniform2f(program.unitsToClip, 2 / gpu.screen.x, 2 / gpu.screen.y);
    }
    glActiveTexture(GL_TEXTURE0);
    glBindVertexArray(gpu.vertexArray);
    glBindBuffer(GL_ARRAY_BUFFER, gpu.vertexBuffer);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(gpu.usedQuads * 4 * sizeof(PaintCorner)), gpu.corners.data(),
                 GL_STREAM_DRAW);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, gpu.indexBuffer);
    // Indices don't change from frame to frame. They are made for all the room in corners, so they
    // are built again only after that has grown. The second quad gets 4, 5, 6 and 4, 6, 7.
    if (gpu.indexedQuads < gpu.usedQuads) {
        gpu.indexedQuads = gpu.corners.size() / 4;
        std::vector<uint32_t> indices;
        indices.reserve(gpu.indexedQuads * 6);
        for (uint32_t corner = 0; corner < gpu.indexedQuads * 4; corner += 4) {
            for (const uint32_t step : {0, 1, 2, 0, 2, 3}) indices.push_back(corner + step);
        }
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof(uint32_t)),
                     indices.data(), GL_STATIC_DRAW);
    }
    for (size_t i = 0; i < gpu.batches.size(); ++i) {
        const size_t first = gpu.batches[i].firstQuad;
        const size_t end = i + 1 < gpu.batches.size() ? gpu.batches[i + 1].firstQuad : gpu.usedQuads;
        const bool plain = gpu.batches[i].means == Means::Plain;
        glUseProgram(plain ? gpu.plain.handle : gpu.full.handle);
        // Textures have smaller copies of themselves, which only the full means look for.
        glBindSampler(0, plain ? gpu.plainSampler : 0);
        glBindTexture(GL_TEXTURE_2D, gpu.batches[i].texture);
        glDrawElements(GL_TRIANGLES, static_cast<GLsizei>((end - first) * 6), GL_UNSIGNED_INT,
                       reinterpret_cast<const void*>(first * 6 * sizeof(uint32_t)));
    }
    glBindSampler(0, 0);
}

// Turns what was gathered so far into one picture for PaintKept. End comes first, for the picture
// is copied from the framebuffer it paints.
void Painter::Keep() {
    End();
    const Gpu& gpu = *gpu_;
    kept_ = std::make_unique<Texture>(std::vector<Bitmap>{{gpu.pixelWidth, gpu.pixelHeight, {}}});
    GLint before = 0;
    glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &before);
    GLuint target = 0;
    glGenFramebuffers(1, &target);
    // Only the draw side changes, so the blit still reads from the read framebuffer bound before.
    // The old draw binding is put back below, as it need not be 0.
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, target);
    glFramebufferTexture2D(GL_DRAW_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, kept_->Handle(), 0);
    // End leaves the scissor on, and it would cut the blit too.
    glDisable(GL_SCISSOR_TEST);
    glBlitFramebuffer(gpu.pixelX, gpu.pixelY, gpu.pixelX + gpu.pixelWidth, gpu.pixelY + gpu.pixelHeight, 0, 0,
                      gpu.pixelWidth, gpu.pixelHeight, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, static_cast<GLuint>(before));
    glDeleteFramebuffers(1, &target);
    keptSince_ = SecondsSinceStart();
    // The batches are in the picture now. It is painted in their place, so that what follows lies
    // on top.
    Clear(gpu.background);
    PaintKept();
}

// Returns false when nothing could be painted and the caller has to draw afresh: no picture, one
// older than 30 seconds, or one of another pixel size.
bool Painter::PaintKept() {
    constexpr double kLongest = 30;
    const Gpu& gpu = *gpu_;
    if (SecondsSinceStart() - keptSince_ > kLongest) kept_.reset();
    if (!kept_ || kept_->Width() != gpu.pixelWidth || kept_->Height() != gpu.pixelHeight) return false;
    // The graphics card's rows begin at the bottom.
    Quad({}, {0, 0, gpu.screen.x, gpu.screen.y}, *kept_, {0, 1, 1, -1}, {});
    return true;
}

void Painter::Add(const Texture& texture, const std::array<PaintCorner, 4>& corners) {
    if (!texture.Ready()) return;
    Gpu& gpu = *gpu_;
    const Vec2 edge = (corners[1].at - corners[0].at) * pixelsPerUnit_;
    const Vec2 texels = (corners[1].uv - corners[0].uv) *
                        Vec2{static_cast<float>(texture.Width()), static_cast<float>(texture.Height())};
    // More than about 1.4 texels to a pixel along the first edge call for the smaller copies. 64
    // texels over 40 pixels do, as 4096 > 3200; over 50 pixels they don't, as 4096 < 5000.
    const bool small = texels.x * texels.x + texels.y * texels.y > 2 * (edge.x * edge.x + edge.y * edge.y);
    const bool shaded = corners[0].color != corners[1].color || corners[0].color != corners[2].color;
    const bool changed = shaded || corners[0].effect != decltype(corners[0].effect){};
    const Means means = small || changed ? Means::Full : Means::Plain;
    if (gpu.masks.empty() || Inside(gpu.masks.back(), corners)) {
        std::copy(corners.begin(), corners.end(), gpu.AddQuad(texture, means));
        return;
    }
    gpu.cut.assign(corners.begin(), corners.end());
    CutTo(gpu.masks.back(), gpu.cut, gpu.scratch);
    // A fan of quads, the last of which may be a triangle.
    for (size_t i = 1; i + 1 < gpu.cut.size(); i += 2) {
        // Five corners give 0, 1, 2, 3 and then 0, 3, 4, 4, whose last corner counts twice. Fewer
        // than three give nothing.
        PaintCorner* quad = gpu.AddQuad(texture, means);
        quad[0] = gpu.cut[0];
        quad[1] = gpu.cut[i];
        quad[2] = gpu.cut[i + 1];
        quad[3] = gpu.cut[std::min(i + 2, gpu.cut.size() - 1)];
    }
}

size_t Painter::Calls() const {
    return gpu_->batches.size();
}

// Tests the upright box around the turned area, so it may let through what only comes near a
// corner of the screen. A square of side 2 turned by 45 degrees reaches about 1.41 each way from
// its center.
bool Painter::Visible(const Affine2& place, const Rect& area) const {
    const Vec2 center = place.Point(area.Center());
    const Vec2 x = place.x * (area.width / 2), y = place.y * (area.height / 2);
    const Vec2 reach{std::abs(x.x) + std::abs(y.x), std::abs(x.y) + std::abs(y.y)};
    const Vec2 screen = gpu_->screen;
    return center.x + reach.x > 0 && center.x - reach.x < screen.x && center.y + reach.y > 0 &&
           center.y - reach.y < screen.y;
}

// The sprite must have a texture; Draw and DrawFilled check that before they call.
CrowdPage::Picture Painter::PictureOf(const Sprite& sprite) {
    return crowd_ ? crowdPage_.Find(*sprite.texture, sprite.uv) : CrowdPage::Picture{sprite.texture.get(), sprite.uv};
}

void Painter::Quad(const Affine2& place, const Rect& area, const Texture& texture, const Rect& uv, const Look& look) {
    if (!Visible(place, area)) return;
    Add(texture, QuadCorners(place, area, uv, Pack(look)));
}

// A sprite without borders is one quad. Otherwise it is cut into nine parts: the corners keep
// their size, the edges stretch one way and the middle both ways.
void Painter::Draw(const Affine2& place, const Rect& area, const Sprite& sprite, const Look& look) {
    if (!sprite.texture || !Visible(place, area)) return;
    const auto [texture, uv] = PictureOf(sprite);
    const PackedLook packed = Pack(look);
    if (sprite.border == Sprite::Border{}) {
        Add(*texture, QuadCorners(place, area, uv, packed));
        return;
    }
    const Sprite::Border& border = sprite.border;
    // An area smaller than both borders squeezes them.
    const float shrinkX = std::min(1.0f, area.width / std::max(border.left + border.right, 1e-6f));
    const float shrinkY = std::min(1.0f, area.height / std::max(border.bottom + border.top, 1e-6f));
    // With an area 1 wide and borders of 1 on both sides shrinkX is 0.5: each border gets half the
    // width, the middle column none, and that is skipped below.
    const std::array x{area.x, area.x + border.left * shrinkX, area.Right() - border.right * shrinkX, area.Right()};
    const std::array y{area.y, area.y + border.bottom * shrinkY, area.Top() - border.top * shrinkY, area.Top()};
    const Vec2 scale{uv.width / sprite.size.x, uv.height / sprite.size.y};
    const std::array u{uv.x, uv.x + border.left * scale.x, uv.Right() - border.right * scale.x, uv.Right()};
    // Runs from high to low, as v grows downwards; that is why partUv starts at v[row + 1].
    const std::array v{uv.Top(), uv.Top() - border.bottom * scale.y, uv.y + border.top * scale.y, uv.y};
    for (size_t row = 0; row < 3; ++row) {
        for (size_t column = 0; column < 3; ++column) {
            const Rect part{x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]};
            if (part.width <= 0 || part.height <= 0) continue;
            const Rect partUv{u[column], v[row + 1], u[column + 1] - u[column], v[row] - v[row + 1]};
            Add(*texture, QuadCorners(place, part, partUv, packed));
        }
    }
}

// The straight ways cut with a mask rather than shrink the area, so the picture and its borders
// stay where they are in the whole one.
void Painter::DrawFilled(const Affine2& place, const Rect& area, const Sprite& sprite, const Look& look, FillFrom from,
                         float share) {
    if (share >= 1) return Draw(place, area, sprite, look);
    if (share <= 0 || !sprite.texture || !Visible(place, area)) return;
    if (from != FillFrom::Clockwise && from != FillFrom::Counterclockwise) {
        Rect shown = area;
        if (from == FillFrom::Left || from == FillFrom::Right) shown.width *= share;
        if (from == FillFrom::Bottom || from == FillFrom::Top) shown.height *= share;
        if (from == FillFrom::Right) shown.x = area.Right() - shown.width;
        if (from == FillFrom::Top) shown.y = area.Top() - shown.height;
        PushMask(place, shown);
        Draw(place, area, sprite, look);
        PopMask();
        return;
    }
    // Triangles about the middle: from the top past each corner to where the share ends.
    const auto onEdge = [&](float turn) {
        // A turn of 0 is the middle of the top, 0.125 the upper right corner at (0.5, 0.5) when
        // going clockwise. Dividing by the longer side moves the point from the circle onto the
        // square.
        const float angle = turn * 2 * kPi;
        const Vec2 way{std::sin(angle), std::cos(angle)};
        const Vec2 edge = way * (0.5f / std::max(std::abs(way.x), std::abs(way.y)));
        return Vec2{from == FillFrom::Clockwise ? edge.x : -edge.x, edge.y};
    };
    const auto [texture, uv] = PictureOf(sprite);
    const PackedLook packed = Pack(look);
    const auto corner = [&, uv = uv](Vec2 at) {
        return PaintCorner{place.Point(area.Center() + at * Vec2{area.width, area.height}),
                           {uv.x + uv.width * (0.5f + at.x), uv.y + uv.height * (0.5f - at.y)},
                           packed.color,
                           packed.effect};
    };
    float begin = 0;
    // The corners lie at the odd eighths. A share of 0.5 makes three triangles, ending at 0.125,
    // 0.375 and 0.5.
    for (const float stop : {0.125f, 0.375f, 0.625f, 0.875f, 1.0f}) {
        const float end = std::min(stop, share);
        const PaintCorner last = corner(onEdge(end));
        Add(*texture, {corner({0, 0}), corner(onEdge(begin)), last, last});
        if (end == share) return;
        begin = end;
    }
}

// Each mask is cut to the one below, so Add looks only at the last. An area without extent gives
// an empty mask, which hides all but is still pushed, so that PopMask finds its partner.
void Painter::PushMask(const Affine2& place, const Rect& area) {
    const auto corners = QuadCorners(place, area, {}, {});
    Polygon mask(corners.begin(), corners.end());
    // A mirrored one runs the wrong way round.
    const float turn = Side(corners[0].at, corners[1].at, corners[2].at);
    if (turn < 0) std::reverse(mask.begin(), mask.end());
    if (turn == 0) mask.clear();
    if (!gpu_->masks.empty()) CutTo(gpu_->masks.back(), mask, gpu_->scratch);
    gpu_->masks.push_back(std::move(mask));
}

// Needs a PushMask since the last Begin, which empties the stack.
void Painter::PopMask() {
    gpu_->masks.pop_back();
}

}  // namespace engine
