// Small things that grow on a terrain by the thousand. Each instance finds its own place: nothing is stored for single blades.
#include "frame"
#include "vertex"
#include "ground"
between vec3 at;
between vec3 normal;
between vec3 color;

uniform vec4 _Color = vec4(1, 1, 1, 1);
uniform sampler2D _MainTex;

#ifdef VERTEX
uniform samplerBuffer instances;
uniform int firstRow;
uniform sampler2D counts;
uniform vec4 sizes;             // smallest and largest width and height
uniform vec4 healthy;
uniform vec4 dry;
uniform vec4 reach;             // distance, share that is drawn, cells a side

void main()
{
    vec4 block = texelFetch(instances, firstRow + (gl_InstanceID >> 6));
    ivec2 spot = ivec2(block.xy) + ivec2(gl_InstanceID & 7, (gl_InstanceID >> 3) & 7);
    vec2 chance = vec2(hash(vec2(spot) + block.z * 17.3), hash(vec2(spot).yx + block.z * 5.1 + 80.0));
    vec2 cell = (vec2(spot) + chance) / reach.z * cells.z;
    vec3 foot = corner.xyz + vec3(cell.x * cells.x, groundHeight(cell), cell.y * cells.y);
    float count = texelFetch(counts, spot, 0).r * 255.0 * reach.y;
    float far = distance(foot, eye.xyz);
    // The last ones of a cell are only partly there, and all grow out of the ground at the edge of sight.
    float grown = clamp(count - block.z, 0.0, 1.0) * (1.0 - smoothstep(reach.x * (0.55 + 0.4 * chance.x), reach.x * (0.6 + 0.4 * chance.x), far));
#ifndef BLADE
    // Grass is everywhere; other small things keep together in patches.
    grown *= smoothstep(0.56, 0.64, noise(foot.xz * 0.085 + sizes.x * 31.0));
#endif
    if (grown < 0.02 || max(spot.x, spot.y) >= int(reach.z))
    {
        gl_Position = vec4(0.0, 0.0, 2.0, 1.0);
        return;
    }
    float field = noise(foot.xz * 0.13);
    float size = mix(field, chance.y, 0.5);
    float angle = chance.x * 6.2831853;
    vec3 p = vertexPosition * vec3(mix(sizes.x, sizes.z, size), mix(sizes.y, sizes.w, size), mix(sizes.x, sizes.z, size)) * grown;
    mat2 turn = mat2(cos(angle), -sin(angle), sin(angle), cos(angle));
    p.xz = turn * p.xz;
    vec3 up = smoothNormal(cell);
    vec3 tint = toLinear(mix(dry.rgb, healthy.rgb, clamp(field * 1.3 - 0.15 + chance.y * 0.2, 0.0, 1.0)));
#ifdef BLADE
    // Waves of wind run over the field. Its foot has the colour of the ground, so that no edge is seen where it begins to grow.
    float gust = noise(foot.xz * 0.07 - wind.xz * eye.w * 0.35) + 0.35 * sin(eye.w * 2.7 + foot.x * 1.7 + foot.z);
    float bend = vertexPosition.y * vertexPosition.y;
    p.xz += wind.xz * gust * bend * 0.075 * sizes.w;
    vec3 soil = groundColor(cell, foot, far);
    color = mix(soil, tint, clamp((0.10 + vertexPosition.y * 0.75) * smoothstep(reach.x, reach.x * 0.45, far), 0.0, 1.0));
    normal = normalize(up + vec3(0.0, 0.4, 0.0));
#else
    vec3 side = normalize(cross(up, vec3(0.0, 0.0, 1.0)));
    mat3 lean = mat3(side, up, cross(side, up));
    p = lean * p;
    vec3 n = vertexNormal;
    n.xz = turn * n.xz;
    normal = lean * n;
    // Pale parts take the colour of the place: blossoms, not their stems.
    vec3 own = toLinear(textureLod(_MainTex, vertexUv, 0.0).rgb * vertexColor.rgb * _Color.rgb);
    color = own * mix(vec3(1.0), tint, smoothstep(0.15, 0.45, min(own.r, min(own.g, own.b))));
    // As small as a pixel, bright ones would sparkle.
    color = mix(color, min(color, vec3(0.17, 0.19, 0.10)), smoothstep(15.0, 45.0, far));
#endif
    at = foot + p;
    gl_Position = viewProjection * vec4(at, 1.0);
}
#else
#include "light"
out vec4 result;

void main()
{
#ifndef DEPTH
    result = vec4(hazed(lit(color, normalize(normal), at, 0, 1.0), at), 1.0);
#endif
}
#endif
