// Unlit and see-through: marks, range rings, holograms, flames on a mesh. Fades where it meets something solid.
#pragma queue 3000
#include "frame"
#include "vertex"
#include "instance"
between vec3 at;
between vec2 uv;
between vec4 color;

uniform vec4 _TintColor = vec4(1, 1, 1, 1);
uniform vec4 _Color = vec4(1, 1, 1, 1);
uniform vec4 _MainTex_ST = vec4(1, 1, 0, 0);
// What lies farther along the picture is not there yet: a trail that grows.
uniform vec4 _VisDistance = vec4(100000, 0, 0, 0);
uniform vec4 _EmissionColor = vec4(0, 0, 0, 0);
uniform vec4 _Softness = vec4(0.4, 0, 0, 0);
// Metres from the eye between which it fades away.
uniform vec4 _Reach = vec4(100000, 200000, 0, 0);
uniform sampler2D _MainTex;

#ifdef VERTEX
void main()
{
    Instance placed = instance();
    at = place(placed, vertexPosition);
#ifdef GLIMMER
    // Each floats over the grass by itself.
    at.y += 0.28 + 0.3 * fract(vertexUv.y * 7.0) + 0.06 * sin(eye.w * 1.7 + vertexUv.y * 60.0);
#endif
    uv = vertexUv * _MainTex_ST.xy + _MainTex_ST.zw;
    color = vertexColor * vertexTraits * placed.color * _TintColor * _Color;
    gl_Position = viewProjection * vec4(at, 1.0);
}
#else
uniform sampler2D sceneDepth;
out vec4 result;

void main()
{
    vec4 base = texture(_MainTex, uv) * color;
    if (uv.x > _VisDistance.x)
        discard;
#ifdef GLIMMER
    // Each by itself, and the newest come up slowly.
    base.a *= (0.6 + 0.4 * sin(eye.w * 2.3 + uv.y * 40.0)) * smoothstep(0.0, 2.0, _VisDistance.x - uv.x);
#endif
    float own = metres(gl_FragCoord.z), room = metres(texture(sceneDepth, gl_FragCoord.xy / screen.xy).r) - own;
    base.a *= smoothstep(0.0, max(_Softness.x, 0.001), room);
    base.a *= 1.0 - smoothstep(_Reach.x, _Reach.y, distance(at, eye.xyz));
#ifdef LINE
    // Two fingers wide before one's feet, and as wide as all of its strip far away: there less would not be seen.
    float away = distance(at, eye.xyz), width = 0.02 + 0.007 * away, blur = fwidth(uv.x);
    base.a *= 1.0 - smoothstep(width - blur, width + blur, uv.x);
#endif
#ifdef FAINT
    // Pure red and blue are no colours of a landscape.
    base.rgb = max(base.rgb, vec3(base.b * 0.25, max(base.b * 0.6, base.r * 0.25), base.r * 0.2));
    // Is there for the eye to find, not to shine: at night it is as dark as everything else.
    base.rgb *= min(lightAbove.rgb + sunColor.rgb * 0.25, vec3(1.0));
#endif
    result = vec4(hazed(toLinear(base.rgb) + toLinear(_EmissionColor.rgb) * 3.0, at), base.a);
}
#endif
