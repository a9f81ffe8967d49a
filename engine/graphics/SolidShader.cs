namespace Engine;

/// <summary>What a program for solids can do. Each feature costs time, so each combination is compiled apart.</summary>
[Flags]
internal enum SolidFeatures
{
    None = 0,

    /// <summary>Bones, tints, the team's rim and highlights by the pixel. Without it, the program draws scenery.</summary>
    Moving = 1,

    /// <summary>The two moving point lights on scenery, by the pixel. What moves always takes them, by the vertex.</summary>
    Lamps = 2,

    /// <summary>The brush strokes on scenery.</summary>
    Brush = 4,

    /// <summary>A second look-up in the shadow map, for where its texels are larger than pixels.</summary>
    Near = 8,
}

/// <summary>
/// The GLSL program of solids. Whatever can be is computed by the vertex, and the pixel shader reads no uniform: a
/// software renderer pays some twenty instructions for each.
/// </summary>
internal static class SolidShader
{
    public static GraphicsDevice.Program Compile(SolidFeatures features)
    {
        string head = Shaders.Version + (GraphicsDevice.IsSoftware ? "#define SOFTWARE\n" : "");
        foreach (SolidFeatures feature in Enum.GetValues<SolidFeatures>())
            if ((features & feature) != 0)
                head += $"#define {feature.ToString().ToUpperInvariant()}\n";
        return new(
            head + Varyings.Replace("varying", "out") + VertexCode,
            head + Varyings.Replace("varying", "in") + Shaders.ToneMap + PixelCode
        );
    }

    private const string Varyings = """
        varying vec4 inSun;     // the place in the shadow map, and how far to either side of it the two look-ups lie
        varying vec3 shaded;    // the paint's colour in shade
        varying vec3 sunlit;    // what the sun adds to it
        varying vec3 haze;      // fog and the sky's sheen, which lie over the paint
        varying vec4 glow;      // the paint's own light, and how much of the lit colour stays
        #ifdef MOVING
        varying vec3 facing;
        varying vec3 halfway;   // between the directions to the sun and to the eye
        varying vec3 highlight;
        varying vec3 rim;
        varying vec4 rimShape;  // how far the surface is turned away, then offset, scale and floor of the rim's curve
        flat varying vec2 strength;     // of the rim, and the opacity
        #endif
        #ifdef BRUSH
        varying vec3 place;
        flat varying float axis;        // the one that the brush is projected along
        #endif
        #ifdef LAMPS
        varying vec4 toLampA, toLampB;  // the way there in the lamp's ranges, and its part along the normal
        varying vec3 litByA, litByB;
        #endif

        """;

    private const string VertexCode =
        """
            layout(location=0) in vec3 position;
            layout(location=1) in vec4 normal;
            layout(location=2) in vec4 paint;       // the last is the baked shade
            layout(location=3) in vec4 surface;     // gloss, glow, bone, material slot
            layout(location=4) in vec4 move;
            layout(location=5) in vec3 baked;
            uniform mat4 viewProjection, sunlight;
            uniform vec3 eye, sun, sunColor, skyLight, groundLight, bounceLight, horizon;
            uniform float fog, shadowBias, shadowLift, shadowTexel;
            #ifdef MOVING
            uniform vec4 bones[96], tints[8], rimColor;
            uniform float shapes[8], opacity;
            uniform vec3 lamplight;
            #endif
            #if defined(LAMPS) || defined(MOVING)
            uniform vec4 lampA, lampB;
            uniform vec3 lampAColor, lampBColor;
            vec4 ToLamp(vec4 lamp, vec3 at, vec3 n) {
              vec3 way = (lamp.xyz - at) * lamp.w;
              return vec4(way, dot(n, way));
            }
            """
        + "\n"
        + LampFalloff
        + """
            #endif

            void main() {
              vec3 rgb = paint.rgb;
            #ifdef MOVING
              int bone = int(surface.z) * 3;
              mat3x4 rows = mat3x4(bones[bone], bones[bone + 1], bones[bone + 2]);
              vec3 shaped = move.w > 0 ? position + move.xyz * shapes[int(move.w) - 1] : position;
              vec3 at = vec4(shaped, 1) * rows;
              vec3 n = normalize(vec4(normal.xyz, 0) * rows);
              rgb *= tints[int(surface.w)].rgb;
              vec3 lamps = lamplight * (.55 + .3 * n.y);
              float shade = paint.a;
            #else
              vec3 at = position;
              vec3 n = normal.xyz;
              vec3 lamps = baked * baked * 6;
              float shade = .3 + .7 * paint.a;      // the deepest shade still shows its paint
            #endif
              gl_Position = viewProjection * vec4(at, 1);

              float far = distance(at, eye);
              vec3 toEye = (eye - at) / far;
              float gloss = surface.x / 255;
              float toSun = dot(n, sun);
              float turnedAway = 1 - max(dot(n, toEye), 0);
              float fogged = (1 - exp(-far * fog)) * exp(-max(at.y - 4, 0) * .012);
              vec3 albedo = rgb * rgb * mix(vec3(.80, .62, .66), vec3(1), shade);
              vec3 seenPaint = albedo * (1 - fogged);
              vec3 ambient = mix(groundLight, skyLight, n.y * .5 + .5) + bounceLight * (1 - abs(n.y)) + lamps;
              vec3 direct = sunColor * max(toSun, 0);
              vec3 shine = direct * (gloss * .3 * (1 - fogged));
              float sheen = turnedAway * turnedAway * turnedAway * turnedAway * gloss * .42 * shade;

              inSun = vec4((sunlight * vec4(at + n * shadowLift, 1)).xyz * .5 + .5, shadowTexel * .9);
              inSun.z -= shadowBias * (2 - toSun);
              shaded = seenPaint * ambient * shade;
              sunlit = seenPaint * direct;
              haze = mix(skyLight * sheen, horizon, fogged);
              glow = vec4(sqrt(albedo) * surface.y / 255, 1 - surface.y / 255);

            #ifdef MOVING
              facing = n;
              halfway = normalize(toEye + sun);
              highlight = shine;
              // from afar the rim is all that tells whose figure it is, so neither fog nor shade dims it
              float afar = clamp(far / 19 - .25, 0, 1);
              rim = rimColor.rgb * mix(vec3(1), rimColor.rgb, min(.3 + afar, .9));
              rimShape = vec4(turnedAway, .3 + afar, .7 + .3 * afar + .3 * max(n.y, 0), .5 * afar);
              strength = vec2(rimColor.a, opacity);
            #else
              sunlit += shine * pow(max(dot(n, normalize(toEye + sun)), 0), 32);
            #endif
            #ifdef BRUSH
              place = at;
              vec3 side = abs(n);
              axis = side.y > .7 ? 1 : side.x > side.z ? 0 : 2;
            #endif
            #ifdef MOVING
              shaded += seenPaint * lampAColor * Falloff(ToLamp(lampA, at, n));
              shaded += seenPaint * lampBColor * Falloff(ToLamp(lampB, at, n));
            #elif defined(LAMPS)
              toLampA = ToLamp(lampA, at, n);
              toLampB = ToLamp(lampB, at, n);
              litByA = seenPaint * lampAColor;
              litByB = seenPaint * lampBColor;
            #endif
            }
            """;

    private const string LampFalloff = """
        float Falloff(vec4 toLamp) {
          float squared = dot(toLamp.xyz, toLamp.xyz);
          return max(toLamp.w, 0) * inversesqrt(squared) / (1 + squared);
        }

        """;

    private const string PixelCode =
        LampFalloff
        + """
            uniform sampler2DShadow shadow;
            uniform sampler2D brush;
            out vec4 result;

            #ifdef SOFTWARE
            // the nearest texel of the nearest level, from a sheet with the levels side by side: cheaper than the driver's mipmaps
            vec3 Coat(vec2 at) {
              at *= 512;
              vec2 step = max(abs(dFdx(at)), abs(dFdy(at)));
              int level = clamp((floatBitsToInt(max(step.x, step.y) * 1.2) >> 23) - 127, 0, 9);
              ivec2 texel = (ivec2(at + 65536) & 511) >> level;
              return texelFetch(brush, texel + ivec2(1024 - (1024 >> level), 0), 0).rgb;
            }
            #else
            vec3 Coat(vec2 at) { return texture(brush, at).rgb; }
            #endif

            void main() {
            #ifdef NEAR
              vec3 aside = vec3(1, .4, 0) * inSun.w;
              float lit = .5 * (texture(shadow, inSun.xyz - aside) + texture(shadow, inSun.xyz + aside));
            #else
              float lit = texture(shadow, inSun.xyz);
            #endif
              vec3 c = shaded + sunlit * lit;
            #ifdef LAMPS
              c += litByA * Falloff(toLampA) + litByB * Falloff(toLampB);
            #endif
            #ifdef BRUSH
              bool isFloor = axis == 1;
              vec3 coat = Coat(isFloor ? place.xz * .21 : (axis == 0 ? place.zy : place.xy) * .31) * 2;
              // rain throws earth at the foot of a wall
              vec3 earth = mix(vec3(.72, .60, .50), vec3(1), clamp(place.y * 1.5 + coat.g * 1.8 - 1.6, 0, 1));
              c *= (coat * .7 + .3) * (isFloor ? vec3(1) : coat * earth);
            #endif
            #ifdef MOVING
              float shine = max(dot(facing, halfway), 0) * inversesqrt(dot(facing, facing) * dot(halfway, halfway));
              for (int i = 0; i < 5; i++)
                shine *= shine;
              c += highlight * (shine * lit);
            #endif
              c = ToneMap(c + haze) * glow.a + glow.rgb;
              float alpha = max(Luminance(c), .008);
            #ifdef MOVING
              float side = rimShape.x;
              c = mix(c, rim, strength.x * min(side * side * (side + rimShape.y) * rimShape.z + rimShape.w, .92));
              alpha = strength.y < 1 ? strength.y : max(Luminance(c), .008);
            #endif
              result = vec4(c, alpha);
            }
            """;
}
