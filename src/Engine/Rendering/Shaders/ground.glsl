// Heights, layers and colours of a terrain, for the ground itself and for all that grows on it.
uniform sampler2D heights;
uniform sampler2DArray weights;
uniform sampler2DArray layers;
uniform vec4 corner;            // lowest corner in the world; w: metres of the highest possible height
uniform vec4 cells;             // metres a cell along x and z; z: cells a side, w: reach of the finest form
uniform vec4 layerTiles[12];    // repeats a metre, offset
uniform vec4 layerTints[12];    // w: 1 with a texture
uniform int layerCount;

float sampleHeight(vec2 cell)
{
    vec2 low = floor(cell), part = cell - low;
    ivec2 i = ivec2(low), last = ivec2(int(cells.z));
    ivec2 j = min(i + 1, last);
    float a = texelFetch(heights, i, 0).r;
    if (part == vec2(0.0))
        return a * corner.w;
    float b = texelFetch(heights, ivec2(j.x, i.y), 0).r, c = texelFetch(heights, ivec2(i.x, j.y), 0).r, d = texelFetch(heights, j, 0).r;
    return mix(mix(a, b, part.x), mix(c, d, part.x), part.y) * corner.w;
}

// As the triangle under a place, not rounded over it: what grows there must not float.
float groundHeight(vec2 cell)
{
    vec2 low = floor(cell), part = cell - low;
    ivec2 i = ivec2(low), j = min(i + 1, ivec2(int(cells.z)));
    float a = texelFetch(heights, i, 0).r, d = texelFetch(heights, j, 0).r;
    float side = part.x >= part.y ? texelFetch(heights, ivec2(j.x, i.y), 0).r : texelFetch(heights, ivec2(i.x, j.y), 0).r;
    return corner.w * (part.x >= part.y ? a + (side - a) * part.x + (d - side) * part.y : a + (d - side) * part.x + (side - a) * part.y);
}

vec3 smoothNormal(vec2 cell)
{
    vec2 uv = (cell + 0.5) / (cells.z + 1.0), t = vec2(1.0 / (cells.z + 1.0), 0.0);
    float x = textureLod(heights, uv - t.xy, 0.0).r - textureLod(heights, uv + t.xy, 0.0).r;
    float z = textureLod(heights, uv - t.yx, 0.0).r - textureLod(heights, uv + t.yx, 0.0).r;
    return normalize(vec3(x * corner.w / cells.x, 2.0, z * corner.w / cells.y));
}

// The flat triangle under a place, in a net of so many cells: the same however finely the ground is drawn there.
vec3 facetNormal(vec2 cell, float size)
{
    vec2 scaled = cell / size, low = floor(scaled), part = scaled - low;
    ivec2 last = ivec2(int(cells.z)), i = min(ivec2(low * size), last), j = min(ivec2((low + 1.0) * size), last);
    float a = texelFetch(heights, i, 0).r, d = texelFetch(heights, j, 0).r;
    bool right = part.x >= part.y;
    float side = texelFetch(heights, right ? ivec2(j.x, i.y) : ivec2(i.x, j.y), 0).r;
    vec2 rise = right ? vec2(side - a, d - side) : vec2(d - side, side - a);
    return normalize(vec3(-rise * corner.w / (cells.xy * size), 1.0).xzy);
}

#ifdef BUMPED
uniform sampler2DArray bumps;
vec2 groundLean;                // how far its pictures tilt the surface along x and z, once groundColor was asked
#endif

vec3 groundColor(vec2 cell, vec3 at, float far)
{
    vec2 uv = cell / cells.z;
    // Edges between layers wander in two sizes, so that neither a straight line nor a blur is seen.
    float wander = noise(at.xz * 0.45) * 0.6 + noise(at.xz * 1.7) * 0.4 - 0.5;
    vec3 sum = vec3(0.0);
    float total = 0.0;
#ifdef BUMPED
    groundLean = vec2(0.0);
#endif
    for (int i = 0; i < layerCount; i++)
    {
        float w = texture(weights, vec3(uv, i >> 2))[i & 3];
        if (w < 0.004)
            continue;
        float turned = (i & 1) == 0 ? wander : -wander;
        w *= max(1.0 + turned * 1.5 * (1.0 - abs(w * 2.0 - 1.0)), 0.05);
        w = w * w * (3.0 - 2.0 * min(w, 1.0));
        // Close by one cover ends where the next begins; from afar they run into each other.
        w = pow(w, mix(2.6, 1.0, smoothstep(8.0, 90.0, far)));
        vec3 color = toLinear(layerTints[i].rgb);
        if (layerTints[i].a > 0.5)
            color *= toLinear(texture(layers, vec3(at.xz * layerTiles[i].xy + layerTiles[i].zw, i)).rgb);
        sum += color * w;
#ifdef BUMPED
        groundLean += (texture(bumps, vec3(at.xz * layerTiles[i].xy + layerTiles[i].zw, i)).xy * 2.0 - 1.0) * w;
#endif
        total += w;
    }
    vec3 color = sum / max(total, 0.001);
#ifdef BUMPED
    groundLean /= max(total, 0.001);
#endif
    // Large lighter and darker fields, and a warmth that comes and goes.
    float field = noise(at.xz * 0.012) * 0.6 + noise(at.xz * 0.05) * 0.4;
    color *= (0.82 + 0.34 * field) * mix(vec3(0.86, 0.94, 0.92), vec3(1.10, 1.04, 0.89), noise(at.xz * 0.009 + 17.0) * 0.7 + field * 0.3);
    // Close by, crumbs and worn spots with half-hard edges.
    float close = 1.0 - smoothstep(6.0, 45.0, far);
    if (close > 0.0)
    {
        color *= 1.0 + close * (0.09 * (noise(at.xz * 1.9) - 0.5) + 0.07 * (smoothstep(0.35, 0.65, noise(at.xz * 7.3)) - 0.5));
#ifndef VERTEX
        // The flakes of the first cover once more, much finer, for the ground right before the feet; others have joints.
        vec3 fine = vec3(at.xz * layerTiles[0].xy * 11.0, 0.0);
        float grain = clamp(texture(layers, fine).g / max(textureLod(layers, fine, 9.0).g, 0.01), 0.92, 1.12);
        color *= mix(1.0, grain * grain, close);
#endif
    }
    return color * mix(vec3(1.05, 1.0, 0.90), vec3(0.96, 1.01, 1.04), noise(at.xz * 0.021 + 40.0));
}
