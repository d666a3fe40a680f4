// Ribbons between two points that turn to the camera: tracers, trails, ropes, marks of the editor.
#include "frame"
between vec3 at;
between vec4 color;
between vec2 across;

#ifdef PICTURED
uniform sampler2D _MainTex;
uniform vec4 _MainTex_ST = vec4(1, 1, 0, 0);
#endif

#ifdef VERTEX
uniform samplerBuffer instances;
uniform int firstRow;
uniform int pieces;         // of the line that has a picture

void main()
{
    int i = firstRow + gl_InstanceID * 4;
    vec4 a = texelFetch(instances, i), b = texelFetch(instances, i + 1);
    bool second = (gl_VertexID & 2) != 0;
    vec4 own = second ? b : a;
    color = texelFetch(instances, second ? i + 3 : i + 2);
    vec3 way = b.xyz - a.xyz, view = own.xyz - eye.xyz;
    vec3 side = cross(way, view);
    side /= max(length(side), 1e-6);
    // Never thinner than a pixel: it fades instead, and does not break into dots.
    float pixel = pixelAt(own.xyz), width = max(own.w, pixel * 1.3);
    color.a *= min(own.w / width * 1.6, 1.0);
    across = vec2((gl_VertexID & 1) == 0 ? -1.0 : 1.0, float(gl_InstanceID + (second ? 1 : 0)) / float(max(pieces, 1)));
    at = own.xyz + side * across.x * width * 0.5;
    gl_Position = viewProjection * vec4(at, 1.0);
}
#else
out vec4 result;

void main()
{
    float soft = clamp((1.0 - abs(across.x)) / max(fwidth(across.x), 0.001), 0.0, 1.0);
    vec4 shown = color;
#ifdef PICTURED
    shown *= texture(_MainTex, vec2(across.y, across.x * 0.5 + 0.5) * _MainTex_ST.xy + _MainTex_ST.zw);
#endif
    float alpha = min(shown.a, 1.0) * soft;
    // Opacity beyond 1 is light of its own.
    result = vec4(hazed(toLinear(shown.rgb) * max(shown.a, 1.0), at) * alpha, alpha);
}
#endif
