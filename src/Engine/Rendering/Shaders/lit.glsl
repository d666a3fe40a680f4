// Solid things: buildings, vehicles, soldiers, trees.
#include "frame"
#include "vertex"
#include "instance"
between vec3 at;
between vec3 normal;
between vec2 uv;
between vec4 color;
flat between vec2 more;
#ifdef BUMPED
between vec3 right, up;         // where the picture's own point on the surface; zero if the mesh does not tell
#endif
#ifdef DETAILED
between vec2 detailUv;
#endif
#ifdef SKINNED
#undef LAMPLIT
#endif
#ifdef LAMPLIT
between vec4 kept;              // what lamps that never move add at night, and daylight in rooms; w: share of the open sky
#endif
#if defined(SOFT) && !defined(SKINNED) && !defined(WIND) && !defined(CLOTH) && !defined(HANGING)
#define WORN
#endif
#ifdef WORN
between vec3 worn;              // place on the face, as one would measure it on the thing itself; z: 1 on walls, 0 on floors
#endif

uniform vec4 _Color = vec4(1, 1, 1, 1);
uniform vec4 _MainTex_ST = vec4(1, 1, 0, 0);
uniform vec4 _EmissionColor = vec4(0, 0, 0, 0);
// Slides the picture over the surface: eyes that look about.
uniform vec4 _Offset = vec4(0, 0, 0, 0);
// With the keyword LOADED: the share of the picture's width that is there, such as the rockets left in a pod.
uniform vec4 _CutoffUV = vec4(1, 1, 1, 1);
uniform vec4 _Cutoff = vec4(0.5, 0, 0, 0);
uniform vec4 _Shine = vec4(0, 0, 0, 0);
uniform sampler2D _MainTex;
uniform sampler2D _EmissionMap;
uniform sampler2D _BumpMap;
// Lies over the first picture as far as it is opaque: numbers, badges, dirt.
uniform sampler2D _DetailTex;
uniform vec4 _DetailTex_ST = vec4(1, 1, 0, 0);
// By which places of the mesh it lies: 0 those of the first picture, 1 to 3 the others.
uniform vec4 _DetailUv = vec4(1, 0, 0, 0);

#ifdef VERTEX
void main()
{
    Instance placed = instance();
#ifdef SKINNED
    // A body may carry the clothes of several men; each shows his own, see SkinnedRenderer.Dress.
    int dress = 255 - int(vertexTraits.a * 255.0 + 0.5);
    if (dress > 0 && dress != max(int(placed.more.w), 1))
    {
        gl_Position = vec4(0.0, 0.0, 2.0, 1.0);
        return;
    }
    placed.x = placed.y = placed.z = vec4(0.0);
    addBone(placed, int(vertexBones.x), vertexWeights.x);
    addBone(placed, int(vertexBones.y), vertexWeights.y);
    if (vertexWeights.z > 0.0)
    {
        addBone(placed, int(vertexBones.z), vertexWeights.z);
        addBone(placed, int(vertexBones.w), vertexWeights.w);
    }
#endif
    vec3 local = vertexPosition;
#ifdef CLOTH
    // Waves run from where it hangs to its free end.
    float loose = length(local.xz);
    vec2 across = vec2(-local.z, local.x) / max(loose, 0.001);
    local.xz += across * sin(loose * 4.0 - eye.w * (4.0 + length(wind.xz)) + local.y * 1.3 + placed.x.w) * 0.11 * min(loose, 1.5);
    local.y -= loose * loose * 0.05 / (1.0 + length(wind.xz));
#endif
#ifdef HANGING
    // Held at its upper edge; each piece has its own time.
    float low = max(-local.y, 0.0);
    local.z += low * (0.16 * sin(eye.w * 2.3 + local.x * 1.9 + placed.x.w) + 0.07 * sin(eye.w * 5.1 + local.x * 5.0 - low * 3.0)) * (0.4 + 0.4 * length(wind.xz));
#endif
    at = place(placed, local);
#ifdef WIND
    // The whole tree leans with the gusts, its leaves tremble each for itself.
    float height = max(at.y - placed.y.w, 0.0);
    float gust = noise(vec2(placed.x.w, placed.z.w) * 0.02 - wind.xz * eye.w * 0.15);
    float lean = height * height * 0.0016 * (0.4 + gust * (1.0 + wind.w));
    vec3 tremble = sin(eye.w * vec3(2.9, 3.7, 3.3) + at * 2.1) * 0.012 * min(height, 4.0) * (0.5 + gust);
    at += vec3(wind.x, 0.0, wind.z) * lean + tremble * length(wind.xz);
#endif
#ifdef WORN
    worn = abs(vertexNormal.y) > 0.6 ? vec3(vertexPosition.xz, 0.0)
        : vec3(dot(vertexPosition.xz, normalize(vec2(vertexNormal.z, -vertexNormal.x) + 1e-6)), vertexPosition.y, 1.0);
#endif
    normal = turn(placed, vertexNormal);
#ifdef MEASURED
    // The picture is 10 m wide, however the thing is stretched, and stands upright on walls.
    vec3 metres = vertexPosition * vec3(length(vec3(placed.x.x, placed.y.x, placed.z.x)), length(vec3(placed.x.y, placed.y.y, placed.z.y)), length(vec3(placed.x.z, placed.y.z, placed.z.z)));
    uv = 0.1 * (abs(vertexNormal.y) > 0.6 ? metres.xz : vec2(dot(metres.xz, normalize(vec2(-vertexNormal.z, vertexNormal.x) + 1e-6)), metres.y));
#else
    uv = vertexUv;
#endif
    uv = uv * _MainTex_ST.xy + _MainTex_ST.zw + _Offset.xy;
#ifdef BUMPED
    vec3 across = cross(vertexNormal, vertexTangent.xyz) * vertexTangent.w;
    right = vec3(dot(placed.x.xyz, vertexTangent.xyz), dot(placed.y.xyz, vertexTangent.xyz), dot(placed.z.xyz, vertexTangent.xyz));
    up = vec3(dot(placed.x.xyz, across), dot(placed.y.xyz, across), dot(placed.z.xyz, across));
#endif
#ifdef DETAILED
    detailUv = (_DetailUv.x < 0.5 ? vertexUv : _DetailUv.x < 1.5 ? vertexUv2 : _DetailUv.x < 2.5 ? vertexUv3 : vertexUv4) * _DetailTex_ST.xy + _DetailTex_ST.zw;
#endif
    color = vertexColor * vertexTraits * placed.color;
#ifdef LAMPLIT
    float lamplit = 1.0 - vertexTraits.a, inside = 2.0 - 2.0 * vertexTraits.b / max(vertexTraits.r, 0.01);
    color = vertexColor * vec4(vertexTraits.rrr, 1.0) * placed.color;
    // What lies in the sun outside throws its light through the windows.
    kept = vec4(vec3(20.0, 7.2, 1.4) * lamplit * skyGround.w, 1.0);
    if (inside > 0.02)
        kept += vec4((lightAround.rgb + sunColor.rgb * max(sun.y, 0.0) * 0.45) * 0.55 * inside, -0.7);
#ifndef DEPTH
    // A bar is a pixel wide until so little of one is left that nobody misses it.
    float thin = 4.0 - 4.0 * vertexTraits.g / max(vertexTraits.r, 0.01), radius = 0.16 - 0.16 * thin, pixel = pixelAt(at);
    if (thin > 0.03)
    {
        // What is written there leads away from the bar's middle.
        vec3 away = normalize(normal);
        normal = vec3(0.0);
        if (radius < 0.75 * pixel)
        {
            at += away * (radius > 0.07 * pixel ? 0.75 * pixel - radius : -radius);
            // One brightness for all of it: its sides alone would be dashes of light and dark.
            normal = normalize(eye.xyz - at) + vec3(0.0, 1.0, 0.0);
        }
    }
#endif
    // However far away a bulb is, its light is seen.
    if (lamplit > 0.999)
        at += normalize(normal) * min(skyGround.w * 5.0, 2.0) * pixelAt(at);
#endif
    more = vec2(placed.more.x, placed.more.z);
    gl_Position = viewProjection * vec4(at, 1.0);
}
#else
#include "light"
out vec4 result;

#ifdef BUMPED
// Few meshes tell where the picture's right and up point on the surface. For all others its change from pixel to pixel does.
vec3 bumped(vec3 n)
{
    vec3 bump = texture(_BumpMap, uv).xyz * 2.0 - 1.0;
    if (dot(right, right) > 1e-8)
        return normalize(normalize(right) * bump.x + normalize(up) * bump.y + n * bump.z);
    vec3 x = dFdx(at), y = dFdy(at), a = cross(y, n), b = cross(n, x);
    vec2 s = dFdx(uv), t = dFdy(uv);
    vec3 along = a * s.x + b * t.x, upwards = a * s.y + b * t.y;
    float size = sign(dot(x, a)) * inversesqrt(max(max(dot(along, along), dot(upwards, upwards)), 1e-20));
    return normalize((along * bump.x + upwards * bump.y) * size + n * bump.z);
}
#endif

void main()
{
    vec4 base = texture(_MainTex, uv);
#ifdef METAL
    // The picture is nowhere transparent: it says there what is metal.
    float metal = min(4.0 - 4.0 * base.a, 1.0);
    base.a = 1.0;
#endif
    base *= _Color * color;
#ifdef DETAILED
    vec4 detail = texture(_DetailTex, detailUv);
    base.rgb = mix(base.rgb, detail.rgb, detail.a);
#endif
#ifdef LOADED
    if (uv.x > _CutoffUV.x)
        discard;
#endif
#ifdef CUTOUT
    if (base.a < _Cutoff.x)
        discard;
#endif
#ifdef MASK
    result = vec4(1.0);
#elif !defined(DEPTH)
    vec3 n = dot(normal, normal) < 1e-8 ? cross(dFdy(at), dFdx(at)) : normal;
    // A face seen from its very edge may have no slope. Normalized, that is no number, and the glow would spread it as a black spot.
    n = dot(n, n) > 0.0 ? normalize(gl_FrontFacing || dot(normal, normal) < 1e-8 ? n : -n) : vec3(0.0, 1.0, 0.0);
#ifdef BUMPED
    n = bumped(n);
#endif
#ifdef WORN
    // Large plain walls and roofs are never of one colour: weather leaves patches on them, and runs down in streaks.
    float wear = noise(worn.xy * 0.9 + 7.0) * 0.5 + noise(worn.xy * vec2(4.3, worn.z > 0.5 ? 0.7 : 4.3)) * 0.3 + noise(worn.xy * 11.0) * 0.2;
    base.rgb *= 1.0 + (wear - 0.5) * 0.26 * (1.0 - smoothstep(25.0, 90.0, distance(at, eye.xyz)));
#endif
#ifdef LAMPLIT
    vec3 lighted = lit(toLinear(base.rgb), ambient(n) * kept.w + kept.rgb, n, at, int(more.x), more.y);
#else
    vec3 lighted = lit(toLinear(base.rgb), n, at, int(more.x), more.y);
#endif
    float shine = _Shine.x;
#ifdef METAL
    // Farther away nobody sees what it mirrors.
    shine = 0.42 * metal * (1.0 - smoothstep(6.0, 14.0, distance(at, eye.xyz)));
#endif
    if (shine > 0.0)
    {
        vec3 view = normalize(eye.xyz - at);
        float glance = shine * pow(max(dot(n, normalize(view + sun.xyz)), 0.0), 40.0);
        vec3 mirrored = reflect(-view, n), tint = vec3(1.0);
#ifdef METAL
        // It is rougher than glass, and mirrors in its own colour.
        glance *= 0.35;
        tint = base.rgb / max(max(base.r, base.g), max(base.b, 0.001));
#endif
        float share = min(shine * (0.06 + 0.94 * pow(1.0 - clamp(dot(n, view), 0.0, 1.0), 4.0)), 1.0);
        lighted = mix(lighted, tint * (mirrored.y > 0.0 ? skyTowards(mirrored) : mix(horizon(mirrored), lightBelow.rgb, min(-mirrored.y * 3.0, 1.0))), share);
        if (glance > 0.002)
            lighted += tint * sunColor.rgb * glance * sunlight(at, n);
#ifndef METAL
        // What a pane mirrors hides what lies behind it, where there is any of it.
        base.a = mix(base.a, texture(_MainTex, uv).a, min(share + glance, 1.0));
#endif
    }
    lighted += toLinear(_EmissionColor.rgb) * texture(_EmissionMap, uv).rgb * 2.0;
    result = vec4(hazed(lighted, at), base.a);
#endif
}
#endif
