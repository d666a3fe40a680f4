// A round brush on the ground: a clear rim, and inside it how the strength fades. The mesh only says where to look; the circle is drawn on what is seen there.
#pragma queue 3100
#include "frame"
#include "vertex"
#include "instance"
between vec3 at;
between vec3 middle;
between float radius;
uniform vec4 _Color = vec4(1, 1, 1, 1);

#ifdef VERTEX
void main()
{
    Instance placed = instance();
    at = place(placed, vertexPosition);
    middle = place(placed, vec3(0.0));
    radius = length(place(placed, vec3(0.5, 0.0, 0.0)) - middle);
    gl_Position = viewProjection * vec4(at, 1.0);
    // In front of everything: the picture's own depth decides below.
    gl_Position.z = -gl_Position.w * 0.999;
}
#else
uniform sampler2D sceneDepth;
out vec4 result;

void main()
{
    vec3 way = at - eye.xyz;
    float own = dot(way, ahead.xyz), seen = metres(texture(sceneDepth, gl_FragCoord.xy / screen.xy).r);
    // A hill before the brush hides it; grass and bumps between the corners of the mesh do not.
    if (own - seen > 2.0 + radius * 0.4)
        discard;
    vec3 ground = eye.xyz + way * seen / own;
    float reach = length(ground.xz - middle.xz) / radius;
    float line = fwidth(reach), toRim = abs(reach - 1.0 + 2.0 * line) / line;
    vec3 bright = toLinear(_Color.rgb);
    vec4 color = vec4(bright, 0.22 * clamp(1.0 - reach, 0.0, 1.0));
    color = mix(color, vec4(0.005, 0.005, 0.008, 0.6), 1.0 - smoothstep(1.6, 2.6, toRim));
    result = mix(color, vec4(bright, 1.0), 1.0 - smoothstep(0.6, 1.6, toRim));
}
#endif
