// Flat marks on walls and ground: holes, soot, blood. Lit as what they lie on, with edges that fray.
#pragma queue 2900
#include "frame"
#include "vertex"
#include "instance"
between vec3 at;
between vec3 normal;
between vec2 uv;
between vec4 color;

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
    gl_Position = viewProjection * vec4(at, 1.0);
    gl_Position.z -= 0.0004 * gl_Position.w;
}
#else
#include "light"
out vec4 result;

void main()
{
    vec2 p = uv * 2.0 - 1.0;
    vec2 way = p / max(length(p), 0.001);
    float seed = dot(floor(at), vec3(3.7, 1.1, 7.1));
    float edge = 0.66 + 0.22 * noise(way * 1.4 + seed) + _Shape.x * 0.5 * (noise(way * 4.5 + seed * 1.7) - 0.5);
    float cover = smoothstep(edge, edge * _Shape.y, length(p));
    vec4 base = texture(_MainTex, uv) * color;
    base.a *= cover;
    if (base.a < 0.01)
        discard;
    result = vec4(hazed(lit(toLinear(base.rgb), normalize(normal), at, 0, 1.0), at), base.a);
}
#endif
