// Flat marks on walls and ground: holes, soot, blood. Lit as what they lie on, with edges that fray.
#pragma queue 2900
#include "frame"
#include "vertex"
#include "instance"
between vec3 at;
between vec3 normal;
between vec2 uv;
between vec4 color;
between float seed;

uniform vec4 _Color = vec4(0.12, 0.11, 0.10, 1);
// How far a splash reaches out, 0 for a round mark; how hard its middle is.
uniform vec4 _Shape = vec4(0, 0.6, 0, 0);
uniform sampler2D _MainTex;

#ifdef VERTEX
void main()
{
    Instance placed = instance();
    at = place(placed, vertexPosition);
    normal = turn(placed, vertexNormal);
    uv = vertexUv;
    color = vertexColor * placed.color * _Color;
    // Each mark has four corners, and frays in its own way.
    seed = float(gl_VertexID >> 2) * 1.731;
    gl_Position = viewProjection * vec4(at, 1.0);
    gl_Position.z -= 0.0004 * gl_Position.w;
}
#else
#include "light"
out vec4 result;

void main()
{
    vec2 p = uv * 2.0 - 1.0;
    float reach = length(p);
    vec2 way = p / max(reach, 0.001);
    float edge = 0.66 + 0.22 * noise(way * 1.4 + seed);
    float cover = 0.0;
    if (_Shape.x > 0.0)
    {
        // A splash has a few long fingers, and drops that flew farther.
        float finger = noise(way * 4.5 + seed * 1.7);
        edge = mix(edge, 0.30 + 0.16 * noise(way * 1.6 + seed) + 0.62 * finger * finger * finger, _Shape.x);
        vec2 net = p * 4.0 + seed, cell = floor(net);
        float size = 0.34 * hash(cell) * (1.15 - reach);
        cover = smoothstep(size, size * 0.7, length(net - cell - 0.3 - 0.4 * vec2(hash(cell + 5.0), hash(cell + 9.0)))) * step(0.05, size);
    }
    cover = max(cover, smoothstep(edge, edge * _Shape.y, reach));
    vec4 base = texture(_MainTex, uv) * color;
    base.a *= cover;
    base.rgb *= 0.8 + 0.2 * smoothstep(0.1, 0.6, reach);
    if (base.a < 0.01)
        discard;
    result = vec4(hazed(lit(toLinear(base.rgb), normalize(normal), at, 0, 1.0), at), base.a);
}
#endif
