/*
 * Builds the world's shader programs from source text: each factory method passes a vertex and a
 * pixel shader to Compile and returns a new program, which the caller has to keep, as nothing is
 * cached here. Shadow and Effect transform points by viewProjection, while Sky, Finish and Overlay
 * take positions that are already in clip space. Finish depends on the alpha that earlier programs
 * wrote: it finds edges by differences in it, and with cutOut it counts a texel below .004 as
 * background. SolidShader, which shares Version and ToneMap, therefore never lets an opaque
 * pixel's alpha fall below .008.
 */
namespace Engine;

/// <summary>
/// The GLSL programs of the world renderer, but for <see cref="SolidShader"/>. Colours are squared before lighting and
/// tone mapped after it. The target's alpha holds luminance for anti-aliasing.
/// </summary>
internal static class Shaders
{
    /// <summary>
    /// GLSL wants the version directive ahead of any code or #define, so this has to head each
    /// source string. The line break at its end lets a #define follow directly, as in SolidShader
    /// and in the pixel shader of Finish.
    /// </summary>
    public const string Version = "#version 330\n";

    /// <summary>
    /// The parabola approximates exp(-.525 c), two squarings raise it to the fourth power, and the
    /// last c * c doubles the exponent. For c = 1 it goes .8767, .591, then sqrt(1 - .349) = .807,
    /// where the exact curve gives .806. The parabola turns upward again past about 9, so without
    /// the limit of 8 very bright light would come out darker. The max keeps a negative input from
    /// reaching the square root. The weights of Luminance add up to 1, so white gives 1.
    /// </summary>
    public const string ToneMap = """
        // sqrt(1 - exp(-1.05 c)), without the dear exp
        vec3 ToneMap(vec3 c) {
          c = min(c, 8);
          c = 1 - c * (.1305 - .0072 * c);
          c *= c;
          c *= c;
          return sqrt(max(1 - c * c, 0));
        }
        float Luminance(vec3 c) { return dot(c, vec3(.3, .59, .11)); }

        """;

    /// <summary>The depth-only shader for the shadow map. Scenery counts as one bone that doesn't move.</summary>
    public static GraphicsDevice.Program Shadow() =>
        Compile(
            """
            layout(location=0) in vec3 position;
            layout(location=3) in vec4 surface;
            uniform mat4 viewProjection;
            uniform vec4 bones[96];
            void main() {
              int bone = int(surface.z) * 3;
              vec3 at = vec4(position, 1) * mat3x4(bones[bone], bones[bone + 1], bones[bone + 2]);
              gl_Position = viewProjection * vec4(at, 1);
            }
            """,
            "void main() {}"
        );

    /// <summary>
    /// The depth of .99999 puts the sky just short of the far plane, where it isn't clipped. Both
    /// way and toSun are linear in the position, so they interpolate exactly, and one inversesqrt
    /// per pixel normalises the two together. The first part of along is the height above the
    /// horizon: 0 or below gives the pure horizon colour, and straight up leaves exp(-3.4), about
    /// 3% of it. The halo falls with the sixth power of the cosine to the sun, so at 60 degrees .5
    /// leaves under .02; that needs sun to be a unit vector.
    /// </summary>
    public static GraphicsDevice.Program Sky() =>
        Compile(
            """
            layout(location=0) in vec2 position;
            uniform vec3 ahead, right, up, sun, zenith, horizon, halo;
            out vec3 way;
            out float toSun;
            flat out vec3 high, low, glare;
            void main() {
              way = ahead + right * position.x + up * position.y;
              toSun = dot(way, sun);
              high = zenith;
              low = horizon;
              glare = halo;
              gl_Position = vec4(position, .99999, 1);
            }
            """,
            ToneMap
                + """
                in vec3 way;
                in float toSun;
                flat in vec3 high, low, glare;
                out vec4 result;
                void main() {
                  vec2 along = max(vec2(way.y, toSun), 0) * inversesqrt(dot(way, way));
                  float glow = along.y * along.y;
                  vec3 c = ToneMap(mix(high, low, exp(-along.x * 3.4)) + glare * (glow * glow * glow));
                  result = vec4(c, Luminance(c));
                }
                """
        );

    /// <summary>
    /// The post-processing shader: anti-aliasing from five texels, then saturation, contrast and a vignette. With
    /// <c>cutOut</c> the background stays transparent.
    /// </summary>
    public static GraphicsDevice.Program Finish(bool smooths, bool cutOut) =>
        Compile(
            """
            layout(location=0) in vec2 position;
            uniform vec2 size;
            uniform float vignette;
            out vec2 pixel, offCentre;
            flat out ivec2 last;
            void main() {
              pixel = (position * .5 + .5) * size;
              last = ivec2(size) - 1;
              offCentre = position * vec2(.8, .75) * sqrt(sqrt(vignette));
              gl_Position = vec4(position, 0, 1);
            }
            """,
            (smooths || cutOut ? "#define SMOOTH\n" : "")
                + (cutOut ? "#define CUT\n" : "")
                + ToneMap
                + """
                in vec2 pixel, offCentre;
                flat in ivec2 last;
                uniform sampler2D picture;
                out vec4 result;
                void main() {
                  ivec2 p = ivec2(pixel);
                  vec4 middle = texelFetch(picture, p, 0);
                  vec3 c = middle.rgb;
                #ifdef SMOOTH
                  // an edge is blurred along its own direction, which rounds its steps and keeps it sharp
                  // at the border a texel is its own neighbour
                  ivec2 low = max(p - 1, 0), high = min(p + 1, last);
                  vec4 left = texelFetch(picture, ivec2(low.x, p.y), 0), right = texelFetch(picture, ivec2(high.x, p.y), 0);
                  vec4 below = texelFetch(picture, ivec2(p.x, low.y), 0), above = texelFetch(picture, ivec2(p.x, high.y), 0);
                  vec2 slope = abs(vec2(left.a - middle.a, below.a - middle.a));
                  slope += abs(vec2(right.a - middle.a, above.a - middle.a));
                  float contrast = slope.x + slope.y;
                  vec3 along = mix(below.rgb + above.rgb, left.rgb + right.rgb, slope.y / (contrast + .001)) * .5;
                  c = mix(c, along, clamp(contrast * 12 - .4, 0, .66));
                #endif
                  c = mix(vec3(Luminance(c)), c, 1.2);
                  c += (c - .5) * .12 * (1 - abs(c * 2 - 1));
                  float corner = dot(offCentre, offCentre);
                  result = vec4(c * (1 - corner * corner), 1);
                #ifdef CUT
                  vec4 around = step(.004, vec4(left.a, right.a, below.a, above.a));
                  result.a = .2 * (dot(around, vec4(1)) + step(.004, middle.a));
                #endif
                }
                """
        );

    /// <summary>
    /// Vertices come in world space, with texture coordinates at location 1 and a colour at 2,
    /// unlike the layout of solids. Nothing is lit or tone mapped: a grey of .5 leaves as .5, where
    /// ToneMap would make it .64. The alpha is opacity, not luminance, so if it replaced the
    /// target's alpha, Finish would misjudge the edges there.
    /// </summary>
    public static GraphicsDevice.Program Effect() =>
        Compile(
            """
            layout(location=0) in vec3 position;
            layout(location=1) in vec2 picture;
            layout(location=2) in vec4 paint;
            uniform mat4 viewProjection;
            out vec2 at;
            out vec4 color;
            void main() {
              at = picture;
              color = paint;
              gl_Position = viewProjection * vec4(position, 1);
            }
            """,
            """
            in vec2 at;
            in vec4 color;
            uniform sampler2D sheet;
            out vec4 result;
            void main() { result = texture(sheet, at) * color; }
            """
        );

    /// <summary>
    /// The shader of screen effects: a material's texture, cut by its mask, over the finished picture.
    /// </summary>
    public static GraphicsDevice.Program Overlay() =>
        Compile(
            """
            layout(location=0) in vec2 position;
            uniform vec4 _MainTexPart, _MaskTexPart, _Color;
            uniform float _FXAlpha;
            out vec2 inMain, inMask;
            flat out vec4 color;
            void main() {
              vec2 at = position * .5 + .5;
              inMain = at * _MainTexPart.xy + _MainTexPart.zw;
              inMask = at * _MaskTexPart.xy + _MaskTexPart.zw;
              color = _Color * vec4(1, 1, 1, _FXAlpha);
              gl_Position = vec4(position, 0, 1);
            }
            """,
            """
            in vec2 inMain, inMask;
            flat in vec4 color;
            uniform sampler2D _MainTex, _MaskTex;
            out vec4 result;
            void main() {
              result = texture(_MainTex, inMain) * color;
              result.a *= texture(_MaskTex, inMask).a;
            }
            """
        );

    /// <summary>
    /// Puts the version line ahead of everything the caller has joined together, so neither string
    /// may bring its own. What the vertex shader declares as out, the pixel shader must declare as
    /// in with the same name and type, or the program won't link.
    /// </summary>
    private static GraphicsDevice.Program Compile(string vertex, string pixel) =>
        new(Version + vertex, Version + pixel);
}
