// Small things that grow on a terrain by the thousand.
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
uniform vec4 sizes[8];          // of each kind: smallest and largest width and height
uniform vec4 healthy[8];
uniform vec4 dry[8];
uniform vec4 reach;             // distance, share that is drawn, cells a side, distance at which this form has become the next

void main()
{
    vec4 plant = texelFetch(instances, firstRow + gl_InstanceID);
    int kind = int(plant.z);
    vec2 chance = fract(plant.xy);
    vec2 cell = plant.xy / reach.z * cells.z;
    vec3 foot = corner.xyz + vec3(cell.x * cells.x, groundHeight(cell), cell.y * cells.y);
    float far = distance(foot, eye.xyz), rank = plant.w / reach.y;
    // All grow out of the ground towards the edge of sight, one sooner than the other.
    float grown = 1.0 - smoothstep(reach.x * (0.95 - 0.4 * rank), reach.x * (1.0 - 0.4 * rank), far);
    if (grown < 0.02 || rank > 1.0)
    {
        gl_Position = vec4(0.0, 0.0, 2.0, 1.0);
        return;
    }
    float field = noise(foot.xz * 0.13);
    float size = mix(field, chance.y, 0.5);
    float angle = chance.x * 6.2831853;
    vec3 p = vertexPosition;
#ifdef BLADE
    p = mix(p, vertexNormal, smoothstep(0.6, 1.0, far / reach.w));      // see Tuft.cs
    float height = p.y;
#endif
    p *= mix(sizes[kind].xyx, sizes[kind].zwz, size) * grown;
    mat2 turn = mat2(cos(angle), -sin(angle), sin(angle), cos(angle));
    p.xz = turn * p.xz;
    vec3 up = smoothNormal(cell);
    vec3 tint = toLinear(mix(dry[kind].rgb, healthy[kind].rgb, clamp(field * 1.3 - 0.15 + chance.y * 0.2, 0.0, 1.0)));
#ifdef BLADE
    // Waves of wind run over the field. Its foot has the colour of the ground, so that no edge is seen where it begins to grow.
    float gust = noise(foot.xz * 0.07 - wind.xz * eye.w * 0.35) + 0.35 * sin(eye.w * 2.7 + foot.x * 1.7 + foot.z);
    float bend = height * height;
    p.xz += wind.xz * gust * bend * 0.075 * sizes[kind].w;
    vec3 soil = groundColor(cell, foot, far);
    color = mix(soil, tint, clamp((0.10 + height * 0.75) * smoothstep(reach.x, reach.x * 0.45, far), 0.0, 1.0));
    normal = normalize(up + vec3(0.0, 0.4, 0.0));
#else
    vec3 side = normalize(cross(up, vec3(0.0, 0.0, 1.0)));
    mat3 lean = mat3(side, up, cross(side, up));
    p = lean * p;
    vec3 n = vertexNormal;
    n.xz = turn * n.xz;
    // As small as a pixel, stems and the shady side of blossoms would be black dots, and bright ones would sparkle: both sink into the grass.
    float small = smoothstep(12.0, 45.0, far);
    normal = normalize(lean * n + up * (1.2 + small * 4.0));
    // Pale parts take the colour of the place: blossoms, not their stems.
    vec3 own = toLinear(textureLod(_MainTex, vertexUv, 0.0).rgb * vertexColor.rgb * vertexTraits.r * _Color.rgb);
    color = 0.8 * own * mix(vec3(1.0), tint, smoothstep(0.15, 0.45, min(own.r, min(own.g, own.b))));
    color = mix(color, groundColor(cell, foot, far), small * 0.85);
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
