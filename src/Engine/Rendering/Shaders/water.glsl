// Water over whatever was painted before it: clear at the shore, coloured by its depth, with foam where it touches something.
#pragma queue 3000
#include "frame"
between vec3 at;

uniform vec4 _ShallowColor = vec4(0.40, 0.68, 0.66, 1);
uniform vec4 _DeepColor = vec4(0.09, 0.27, 0.36, 1);
uniform vec4 _FoamColor = vec4(0.95, 0.97, 0.95, 1);
uniform vec4 _Clearness = vec4(3.5, 0, 0, 0);
uniform vec4 right;
uniform vec4 forth;
uniform vec4 middle;
uniform vec4 strips;

#ifdef VERTEX
void main()
{
    // Narrow strips in the middle, where the eye is: over one large square the depth would be metres wrong, and ground would hide the water.
    vec2 p = vec2(gl_VertexID >> 1, gl_InstanceID + (gl_VertexID & 1)) / strips.x * 2.0 - 1.0;
    p *= abs(p * p * p) * 0.5;
    at = middle.xyz + right.xyz * p.x + forth.xyz * p.y;
    gl_Position = viewProjection * vec4(at, 1.0);
}
#else
#include "light"
uniform sampler2D sceneColor;
uniform sampler2D sceneDepth;
out vec4 result;

float wave(vec2 p) { return (noise(p * 0.3 + vec2(eye.w * 0.5, 0.0)) - 0.5) * 0.3 + (noise(p * 0.8 - vec2(0.0, eye.w * 0.6)) - 0.5) * 0.10; }

// Flat facets of a slowly moving net, as everything here is cut.
vec3 facet(vec2 p, float size)
{
    // Turned and bent, so that the net itself is not seen.
    p = mat2(0.83, -0.56, 0.56, 0.83) * p + (vec2(noise(p * 0.11), noise(p.yx * 0.09 + 30.0)) - 0.5) * 4.5;
    vec2 low = floor(p / size), part = p / size - low;
    low *= size;
    bool lower = part.x >= part.y;
    float a = wave(low), d = wave(low + size), side = wave(low + (lower ? vec2(size, 0.0) : vec2(0.0, size)));
    vec2 rise = lower ? vec2(side - a, d - side) : vec2(d - side, side - a);
    return normalize(vec3(-rise.x, size, -rise.y));
}

vec2 onScreen(vec3 place, out float far)
{
    vec4 p = viewProjection * vec4(place, 1.0);
    far = p.w;
    return p.xy / max(p.w, 0.01) * 0.5 + 0.5;
}

// How far away the thing is that the picture shows there: where nothing is, without end.
float thingAt(vec2 p)
{
    float depth = texture(sceneDepth, p).r;
    return depth < 1.0 ? metres(depth) : 1e5;
}

// What the picture itself shows in a direction: houses, boats, hills. w says how surely it was found.
vec4 mirroredThings(vec3 way, float far)
{
#ifdef SOFT
    float step = 0.35 + far * 0.035, reached = step, before = 0.0;
    for (int i = 0; i < 22; i++)
    {
        float own;
        vec2 p = onScreen(at + way * reached, own);
        if (own < 0.1 || p.x < 0.0 || p.x > 1.0 || p.y > 1.0 || p.y < 0.0)
            return vec4(0.0);
        float behind = own - thingAt(p);
        // What lies far in front is passed behind.
        if (behind > 0.0 && behind < step * 1.6 + 0.4)
        {
            // Halves the last step until the edge is sharp; where no edge is found the ray went under a thing that is only seen from above.
            float low = before, high = reached;
            for (int j = 0; j < 4; j++)
            {
                float middle = (low + high) * 0.5;
                vec2 q = onScreen(at + way * middle, own);
                if (own > thingAt(q)) { high = middle; p = q; } else low = middle;
            }
            if (abs(own - thingAt(p)) > 0.15 + step * 0.12)
            {
                before = reached;
                step *= 1.22;
                reached += step;
                continue;
            }
            vec2 rim = smoothstep(vec2(0.0), vec2(0.08), p) * smoothstep(vec2(0.0), vec2(0.08), 1.0 - p);
            return vec4(texture(sceneColor, p).rgb, rim.x * rim.y);
        }
        before = reached;
        step *= 1.22;
        reached += step;
    }
#endif
    return vec4(0.0);
}

void main()
{
    vec3 view = at - eye.xyz;
    float far = length(view);
    view /= far;
    // Far facets are larger and flatter: nothing that is smaller than a pixel may glitter.
    float size = max(log2(far / 28.0), 0.0);
    vec3 n = mix(facet(at.xz, 1.6 * exp2(floor(size))), facet(at.xz, 1.6 * exp2(floor(size) + 1.0)), fract(size));
    n = normalize(mix(n, vec3(0.0, 1.0, 0.0), 0.25 + 0.70 * smoothstep(15.0, 220.0, far)));

    vec2 uv = gl_FragCoord.xy / screen.xy;
    float own = far * dot(view, ahead.xyz);
    vec2 bent = uv + n.xz * 0.06 / (1.0 + far * 0.05);
    if (thingAt(bent) < own)
        bent = uv;
    float ground = thingAt(uv), through = thingAt(bent) - own;
    float deep = at.y - (eye.y + view.y * far * ground / own) + wave(at.xz) * 0.8;
    if (deep < 0.0)
        discard;

    // How deep it is all around: at a shore it is shallow there too, around posts and swimmers it is not.
    float deepest = deep;
    vec2 aside = vec2(ahead.w * 0.55 / own) / screen.xy;
    for (int i = 0; i < 4; i++)
    {
        vec2 off = vec2((i & 1) * 2 - 1, (i >> 1) * 2 - 1) * vec2(1.0, 0.4) * aside;
        deepest = max(deepest, (thingAt(uv + off) - own) * -view.y * far / own);
    }
    float shore = 1.0 - smoothstep(0.25, 0.9, deepest);

    vec3 light = ambient(vec3(0.0, 1.0, 0.0)) + sunColor.rgb * max(sun.y, 0.0) * sunlight(at, vec3(0.0, 1.0, 0.0)) * 0.8;
    vec3 behind = texture(sceneColor, bent).rgb;
    // Nothing shines up from the depths: there the ground may end without an edge that is seen.
    float passed = max(through, 0.0) / _Clearness.x;
    float thick = 1.0 - exp(-passed - 0.03 * pow(passed, 4.0));
    vec3 body = mix(toLinear(_ShallowColor.rgb), toLinear(_DeepColor.rgb), smoothstep(0.0, 1.0, max(thick, 1.0 - exp(-max(deepest, 0.0) * 1.2 / _Clearness.x)))) * light;
    vec3 color = mix(behind * mix(vec3(1.0), toLinear(_ShallowColor.rgb) * 1.6, min(thick * 3.0, 1.0)), body, thick);

    vec3 mirrored = reflect(view, n);
    mirrored.y = abs(mirrored.y);
    vec3 sky = skyTowards(mirrored);
    vec4 things = mirroredThings(mirrored, far);
    sky = mix(sky, things.rgb, things.a);
    float glance = 0.03 + 0.80 * pow(1.0 - clamp(dot(-view, n), 0.0, 1.0), 4.0);
    color = mix(color, sky, glance);
    // The sun glitters on ripples that are much finer than the facets: a whole facet of light would look like ice.
    vec2 ripple = vec2(noise(at.xz * 4.0 + eye.w * 0.9), noise(at.zx * 4.0 - eye.w * 0.8 + 17.0)) - 0.5;
    vec3 glint = reflect(view, normalize(n + vec3(ripple.x, 0.0, ripple.y) * 0.5));
    float spark = pow(max(dot(glint, sun.xyz), 0.0), 600.0) * (1.0 - smoothstep(30.0, 200.0, far));
    color += sunColor.rgb * (spark * 1.6 + 0.05 * pow(max(dot(mirrored, sun.xyz), 0.0), 8.0));

    // Foam lies at the edge and comes in slow rows towards it.
    float edge = noise(at.xz * 1.3 + eye.w * 0.15) * 0.6 + noise(at.xz * 3.7 - eye.w * 0.2) * 0.4;
    float rows = smoothstep(0.72, 0.95, sin(deep * 5.0 + eye.w * 0.9 + edge * 2.5)) * smoothstep(1.5, 0.3, deep) * smoothstep(0.35, 0.65, edge);
    float foam = clamp(smoothstep(0.20, 0.03, deep - edge * 0.14) * shore + smoothstep(0.05, 0.01, deep) * 0.5 + rows * shore * 0.55, 0.0, 1.0);
    foam *= 1.0 - smoothstep(120.0, 350.0, far) * 0.7;
    color = mix(color, toLinear(_FoamColor.rgb) * light * 0.9, foam * 0.85);

    // The very edge fades in over a hand's breadth.
    result = vec4(mix(behind, hazed(color, at), smoothstep(0.0, 0.06, deep)), 1.0);
}
#endif
