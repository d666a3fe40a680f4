#include "frame"
between vec3 at;
between vec2 corner;
flat between vec4 color;
flat between vec4 more;         // glow, softness, brightness, picture
flat between vec3 sideways;
flat between vec3 upwards;

#ifdef VERTEX
uniform samplerBuffer instances;
uniform int firstRow;

void main()
{
    int i = firstRow + gl_InstanceID * 5;
    vec4 middle = texelFetch(instances, i), x = texelFetch(instances, i + 1), y = texelFetch(instances, i + 2);
    color = texelFetch(instances, i + 3);
    more = vec4(x.w, y.w, texelFetch(instances, i + 4).x, middle.w);
    corner = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0 - 1.0;
    at = middle.xyz + x.xyz * corner.x + y.xyz * corner.y;
    sideways = normalize(x.xyz);
    upwards = normalize(y.xyz);
    gl_Position = viewProjection * vec4(at, 1.0);
}
#else
#include "light"
uniform sampler2D pictures;
uniform sampler2D sceneDepth;
out vec4 result;

void main()
{
    vec2 cell = vec2(mod(more.w, 4.0), 2.0 - floor(more.w / 4.0));
    // Small copies of the picture must not reach into its neighbours.
    vec4 form = textureLod(pictures, (cell + clamp(corner * 0.5 + 0.5, 0.01, 0.99)) / vec2(4.0, 3.0), 0.0);
    float alpha = form.a * color.a;
    if (alpha < 0.004)
        discard;
    float own = metres(gl_FragCoord.z);
    float room = metres(texture(sceneDepth, gl_FragCoord.xy / screen.xy).r) - own;
    // Soft at walls, and before the camera flies through.
    alpha *= smoothstep(0.0, max(more.y, 0.01), room) * smoothstep(0.15, 0.15 + more.y, own);

    vec3 base = toLinear(color.rgb);
    vec3 seen;
    if (more.z < 0.0)
    {
        vec2 lean = form.xy * 2.0 - 1.0;
        vec3 n = normalize(sideways * lean.x + upwards * lean.y + normalize(eye.xyz - at) * sqrt(max(1.0 - dot(lean, lean), 0.05)));
        // Light goes through a cloud: its far side is dim, not dark.
        float towards = dot(n, sun.xyz) * 0.45 + 0.55;
        seen = base * (ambient(n) + sunColor.rgb * towards * towards * sunlight(at, vec3(0.0)) * 0.75 + lamplight(at, n, 0)) * (0.75 + 0.25 * form.b);
        seen = hazed(seen, at);
    }
    else
    {
        // White hot in the middle, its own colour at the edge.
        seen = mix(base, vec3(1.0), form.b * form.b * more.x * 0.5) * more.z;
        seen = mix(seen, hazed(seen, at), 0.6 * (1.0 - more.x));
    }
    result = vec4(seen * alpha, alpha * (1.0 - more.x));
}
#endif
