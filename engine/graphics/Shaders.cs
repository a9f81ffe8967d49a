namespace Engine;

/// <summary>
/// The GLSL programs of the world renderer. Colours are squared before lighting and tone mapped after it. The target's
/// alpha holds luminance for anti-aliasing.
/// </summary>
internal static class Shaders
{
    private const string Version = "#version 330\n";

    private const string SolidCorner = """
        layout(location=0) in vec3 position; layout(location=1) in vec4 normal; layout(location=2) in vec4 paint; layout(location=3) in vec4 surface; layout(location=4) in vec4 move;
        uniform mat4 viewProjection, sunlight; uniform vec3 eye, skyLight, groundLight, bounceLight; uniform float fog;
        out vec3 facing, place, inSun, ambient, look; out vec4 color;
        #ifdef MOVING
        uniform vec4 bones[96], tints[8]; uniform float shapes[8]; uniform vec3 lamplight; out float afar;
        #else
        layout(location=5) in vec3 baked;
        #endif
        void main() {
          vec3 rgb = paint.rgb; float shade = paint.a;
        #ifdef MOVING
          int bone = (int(surface.z) + gl_InstanceID) * 3; vec4 p = vec4(position, 1);
          if (move.w > 0) p.xyz += move.xyz * shapes[int(move.w) - 1];
          place = vec3(dot(bones[bone], p), dot(bones[bone + 1], p), dot(bones[bone + 2], p));
          facing = normalize(vec3(dot(bones[bone].xyz, normal.xyz), dot(bones[bone + 1].xyz, normal.xyz), dot(bones[bone + 2].xyz, normal.xyz)));
          rgb *= tints[int(surface.w)].rgb;
          vec3 lamps = lamplight * (.55 + .3 * facing.y);
          afar = clamp(distance(place, eye) / 19 - .25, 0, 1);
        #else
          place = position; facing = normal.xyz;
          vec3 lamps = baked * baked * 6;
          shade = .3 + .7 * shade;       // the deepest shade still shows its paint
        #endif
          inSun = (sunlight * vec4(place + facing * .07, 1)).xyz * .5 + .5;
          color = vec4(rgb * rgb * mix(vec3(.80, .62, .66), vec3(1), shade), shade);
          ambient = (mix(groundLight, skyLight, facing.y * .5 + .5) + bounceLight * (1 - abs(facing.y)) + lamps) * shade;
          look = vec3(surface.x / 255., surface.y / 255., (1 - exp(-distance(place, eye) * fog)) * exp(-max(place.y - 4, 0) * .012));
          gl_Position = viewProjection * vec4(place, 1);
        }
        """;

    private const string SolidPixel = """
        in vec3 facing, place, inSun, ambient, look; in vec4 color; out vec4 result;
        uniform sampler2DShadow stillShadow, movingShadow; uniform vec4 movingPart; uniform vec2 bias; uniform float texel, opacity;
        uniform vec3 eye, sun, sunColor, skyLight, horizon; uniform vec4 rim, lampA, lampB; uniform vec3 lampAColor, lampBColor;
        #ifndef MOVING
        uniform sampler2D brush;
        #else
        in float afar;
        #endif
        vec3 Lamp(vec4 lamp, vec3 light, vec3 n) { vec3 way = lamp.xyz - place; float far = dot(way, way); return light * (max(dot(n, way) * inversesqrt(far), 0) / (1 + far * lamp.w)); }
        void main() {
          vec3 n = normalize(facing), v = normalize(eye - place); float up = dot(n, sun), lit = 1;
          vec3 q = vec3(inSun.xy, inSun.z - bias.x - bias.y * (1 - up));
          lit = .5 * (texture(stillShadow, q + vec3(-texel, -texel * .4, 0)) + texture(stillShadow, q + vec3(texel, texel * .4, 0)));
        #ifdef SHADOWS
          vec2 m = q.xy * movingPart.xy + movingPart.zw;
          if (m.x > 0 && m.x < 1 && m.y > 0 && m.y < 1) lit = min(lit, texture(movingShadow, vec3(m, q.z)));
        #endif
          float direct = max(up, 0) * lit;
          vec3 light = sunColor * direct + ambient;
        #ifdef LAMPS
          light += Lamp(lampA, lampAColor, n) + Lamp(lampB, lampBColor, n);
        #endif
          vec3 c = color.rgb * light;
        #ifndef MOVING
          vec3 side = abs(facing), coat = texture(brush, side.y > .7 ? place.xz * .21 : (side.x > side.z ? place.zy : place.xy) * .31).rgb * 2;
          c *= side.y > .7 ? coat * .7 + .3 : coat * (coat * .7 + .3) * mix(vec3(.72, .60, .50), vec3(1), clamp(place.y * 1.5 + coat.g * 1.8 - 1.6, 0, 1));     // rain throws earth at the foot of a wall
        #endif
          float edge = 1 - max(dot(n, v), 0); edge *= edge; edge *= edge;
          float shine = max(dot(n, normalize(v + sun)), 0); shine *= shine; shine *= shine; shine *= shine; shine *= shine;
          c += sunColor * (shine * shine * direct * look.x * .30) + skyLight * (edge * look.x * .42 * color.a);
          c = mix(c, horizon, look.z); c = sqrt(1 - exp(-c * 1.05)); c = mix(c, sqrt(color.rgb), look.y);
        #ifdef MOVING
          float side = 1 - max(dot(n, v), 0);       // from afar the rim is all that tells whose figure it is, so neither fog nor shade dims it
          c = mix(c, rim.rgb * mix(vec3(1), rim.rgb, min(.3 + afar, .9)), rim.a * min(side * side * (.3 + side + afar) * (.7 + .3 * afar + .3 * max(n.y, 0)) + .5 * afar, .92));
        #endif
          result = vec4(c, opacity < 1 ? opacity : max(dot(c, vec3(.3, .59, .11)), .008));
        }
        """;

    /// <summary>
    /// The shader of solids. <c>shadows</c> adds those of moving objects; it is cheaper without them and without
    /// <c>lamps</c>.
    /// </summary>
    public static GraphicsDevice.Program Solid(bool moving, bool lamps, bool shadows)
    {
        string head =
            Version
            + (moving ? "#define MOVING\n" : "")
            + (lamps ? "#define LAMPS\n" : "")
            + (shadows ? "#define SHADOWS\n" : "");
        return new(head + SolidCorner, head + SolidPixel);
    }

    /// <summary>The depth-only shader for the shadow maps.</summary>
    public static GraphicsDevice.Program Shadow(bool moving) =>
        new(
            Version
                + (
                    moving
                        ? """
                        layout(location=0) in vec3 position; layout(location=3) in vec4 surface; uniform mat4 viewProjection; uniform vec4 bones[96];
                        void main() { int bone = int(surface.z) * 3; vec4 p = vec4(position, 1); gl_Position = viewProjection * vec4(dot(bones[bone], p), dot(bones[bone + 1], p), dot(bones[bone + 2], p), 1); }
                        """
                        : """
                        layout(location=0) in vec3 position; uniform mat4 viewProjection;
                        void main() { gl_Position = viewProjection * vec4(position, 1); }
                        """
                ),
            Version + "void main() {}"
        );

    private const string Everywhere =
        Version
        + """
            layout(location=0) in vec2 position; out vec2 at;
            void main() { at = position; gl_Position = vec4(position, .99999, 1); }
            """;

    public static GraphicsDevice.Program Sky() =>
        new(
            Everywhere,
            Version
                + """
                in vec2 at; out vec4 result; uniform vec3 ahead, right, up, sun, zenith, horizon, halo;
                void main() {
                  vec3 way = normalize(ahead + right * at.x + up * at.y), c = mix(horizon, zenith, 1 - exp(-max(way.y, 0) * 3.4));
                  float glow = max(dot(way, sun), 0); glow *= glow; c += halo * (glow * glow * glow);
                  c = sqrt(1 - exp(-c * 1.05)); result = vec4(c, dot(c, vec3(.3, .59, .11)));
                }
                """
        );

    /// <summary>The post-processing shader: anti-aliasing, then saturation, contrast and a vignette.</summary>
    public static GraphicsDevice.Program Finish(bool cutOut) =>
        new(
            Everywhere,
            Version
                + (cutOut ? "#define CUT\n" : "")
                + """
                in vec2 at; out vec4 result; uniform sampler2D picture; uniform vec2 size; uniform float vignette;
                void main() {
                  vec2 u = at * .5 + .5, one = 1 / size; ivec2 p = ivec2(u * size); vec4 m = texelFetch(picture, p, 0);
                  float a = texelFetch(picture, p + ivec2(-1, 1), 0).a, b = texelFetch(picture, p + ivec2(1, 1), 0).a, c = texelFetch(picture, p + ivec2(-1, -1), 0).a, d = texelFetch(picture, p + ivec2(1, -1), 0).a;
                  vec3 e = m.rgb;
                  if (max(max(a, b), max(c, d)) - min(min(a, b), min(c, d)) >= .05) {
                    vec2 g = vec2(c + d - a - b, a + c - b - d); float r = max((a + b + c + d) * .03, .008);
                    g = clamp(g / (min(abs(g.x), abs(g.y)) + r), -3., 3.) * one;
                    e = .5 * (texture(picture, u - g * .36).rgb + texture(picture, u + g * .36).rgb);
                  }
                  float y = dot(e, vec3(.3, .59, .11)); e = mix(vec3(y), e, 1.2); e += (e - .5) * .12 * (1 - abs(e * 2 - 1));
                  vec2 v = at * vec2(.8, .75); float w = dot(v, v); e *= 1 - vignette * w * w;
                #ifdef CUT
                  float there = .2 * (step(.004, a) + step(.004, b) + step(.004, c) + step(.004, d) + step(.004, m.a)); result = vec4(e, there);
                #else
                  result = vec4(e, 1);
                #endif
                }
                """
        );

    public static GraphicsDevice.Program Effect() =>
        new(
            Version
                + """
                layout(location=0) in vec3 position; layout(location=1) in vec2 picture; layout(location=2) in vec4 paint; uniform mat4 viewProjection; out vec2 at; out vec4 color;
                void main() { at = picture; color = paint; gl_Position = viewProjection * vec4(position, 1); }
                """,
            Version
                + """
                in vec2 at; in vec4 color; out vec4 result; uniform sampler2D picture;
                void main() { result = texture(picture, at) * color; }
                """
        );

    /// <summary>
    /// The shader of screen effects: a material's texture, cut by its mask, over the finished picture.
    /// </summary>
    public static GraphicsDevice.Program Overlay() =>
        new(
            Everywhere,
            Version
                + """
                in vec2 at; out vec4 result; uniform sampler2D _MainTex, _MaskTex; uniform vec4 _MainTexPart, _MaskTexPart, _Color; uniform float _FXAlpha;
                void main() { vec2 u = at * .5 + .5; result = texture(_MainTex, u * _MainTexPart.xy + _MainTexPart.zw) * _Color; result.a *= texture(_MaskTex, u * _MaskTexPart.xy + _MaskTexPart.zw).a * _FXAlpha; }
                """
        );
}
