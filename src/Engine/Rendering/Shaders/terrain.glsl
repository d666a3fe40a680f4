#include "frame"
#include "vertex"
#include "ground"
between vec3 at;
between vec2 cell;
flat between vec2 facet;

#ifdef VERTEX
uniform samplerBuffer instances;
uniform int firstRow;

void main()
{
    vec4 patch = texelFetch(instances, firstRow + gl_InstanceID);
    float step = exp2(patch.z);
    cell = min(patch.xy + vertexPosition.xz * step, vec2(cells.z));
    vec3 first = corner.xyz + vec3(cell.x * cells.x, texelFetch(heights, ivec2(cell), 0).r * corner.w, cell.y * cells.y);
    // Before a coarser form begins, every second corner has slid into its neighbour: no gaps, no jumps.
    float end = cells.w * step;
    float slide = clamp((distance(first, eye.xyz) - end * 0.72) / (end * 0.26), 0.0, 1.0);
    cell -= fract(vertexPosition.xz * 0.5) * 2.0 * step * slide;
    at = corner.xyz + vec3(cell.x * cells.x, sampleHeight(cell), cell.y * cells.y);
    facet = cell;
    gl_Position = viewProjection * vec4(at, 1.0);
}
#else
#include "light"
out vec4 result;

void main()
{
#ifndef DEPTH
    float far = distance(at, eye.xyz);
    // Facets grow with the distance, so that far hills are cut like near stones; each size fades into the next. On a rough slope still larger
    // ones would be seen as dark and bright squares.
    float size = clamp(log2(far / 45.0), 0.0, 2.0);
    vec3 n = mix(facetNormal(cell, exp2(floor(size))), facetNormal(cell, exp2(floor(size) + 1.0)), smoothstep(0.3, 0.7, fract(size)));
    n = normalize(mix(n, smoothNormal(cell), 0.3));
    vec3 color = groundColor(cell, at, far);
#ifdef BUMPED
    n = normalize(n + vec3(groundLean.x, 0.0, groundLean.y));
#endif
    color *= 1.0 + (hash(facet) - 0.5) * 0.10 * (1.0 - smoothstep(30.0, 110.0, far));
    result = vec4(hazed(lit(color, n, at, 0, 1.0), at), 1.0);
#endif
}
#endif
