#include "frame"
#include "light"
between vec3 at;
between vec2 corner;
between float sunny;
flat between vec4 color;
flat between vec4 more;         // glow, softness, picture, 1 for what is round and less for what is drawn out
flat between vec4 cloud;        // middle of its cloud, 1 / radius; w < 0: shines by itself, so brightly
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
    more = vec4(x.w, y.w, middle.w, min(length(x.xyz) / length(y.xyz), 1.0));
    cloud = texelFetch(instances, i + 4);
    corner = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0 - 1.0;
    at = middle.xyz + x.xyz * corner.x + y.xyz * corner.y;
    sideways = normalize(x.xyz);
    upwards = normalize(y.xyz);
    gl_Position = viewProjection * vec4(at, 1.0);
    // Only large shadows reach into a cloud, not that of a man; and its foot lies in the ground.
    vec3 way = (at - middle.xyz) * 0.5;
    sunny = cloud.w >= 0.0 ? sunlight(middle.xyz + vec3(way.x, max(way.y, 0.0) + length(x.xyz) * 0.3, way.z), vec3(0.0)) : 1.0;
}
#else
uniform sampler2D pictures;
uniform sampler2D sceneDepth;
out vec4 result;

void main()
{
    vec2 cell = vec2(mod(more.z, 4.0), 2.0 - floor(more.z / 4.0));
    // Small copies of the picture must not reach into its neighbours.
    vec4 form = textureLod(pictures, (cell + clamp(corner * 0.5 + 0.5, 0.01, 0.99)) / vec2(4.0, 3.0), 0.0);
    float alpha = form.a * color.a;
    if (alpha < 0.004)
        discard;
    float away = metres(gl_FragCoord.z);
    float room = metres(texture(sceneDepth, gl_FragCoord.xy / screen.xy).r) - away;
    // Soft at walls, and before the camera flies through. Its thin parts end sooner, so that no straight line parts smoke from the ground.
    alpha *= smoothstep(0.0, max(more.y, 0.01) * (2.5 - 1.5 * form.b), room) * smoothstep(0.15, 0.15 + more.y, away);

    vec3 base = toLinear(color.rgb);
    vec3 seen;
    if (cloud.w >= 0.0)
    {
        // Where a puff lies in its cloud says more than its own roundness: neighbours are lit alike, and no border parts them.
        vec2 own = form.xy * 2.0 - 1.0;
        vec3 towardsEye = normalize(eye.xyz - at);
        vec3 lean = (at - cloud.xyz) * cloud.w;
        lean += sideways * own.x + upwards * own.y - towardsEye * dot(lean, towardsEye);
        lean -= upwards * dot(lean, upwards) * (1.0 - more.w);      // a trail is round across, not along
        vec3 n = normalize(lean + towardsEye * exp(-dot(lean, lean)));
        if (more.z == 9.0)
            n = normalize(n + vec3(0.0, 1.0, 0.0));     // a trail, the tenth picture, is so thin that the light from above comes through
        // Light goes through a cloud: its far side is dim, not dark.
        float towards = dot(n, sun.xyz) * 0.4 + 0.6;
        seen = base * (ambient(n) + sunColor.rgb * towards * towards * sunny * 0.75 + lamplight(at, n, 0)) * (0.75 + 0.25 * form.b);
        seen = hazed(seen, at);
    }
    else
    {
        // White hot in the middle, its own colour at the edge.
        seen = mix(base, vec3(1.0), form.b * form.b * more.x * 0.5) * -cloud.w;
        seen = mix(seen, hazed(seen, at), 0.6 * (1.0 - more.x));
    }
    result = vec4(seen * alpha, alpha * (1.0 - more.x));
}
#endif
