// The whole sky in one triangle behind everything.
#include "frame"
between vec3 way;
uniform vec4 corners[3];

#ifdef VERTEX
void main()
{
    vec2 p = vec2((gl_VertexID << 1) & 2, gl_VertexID & 2);
    way = corners[0].xyz + corners[1].xyz * (p.x * 2.0 - 1.0) + corners[2].xyz * (p.y * 2.0 - 1.0);
    gl_Position = vec4(p * 2.0 - 1.0, 1.0, 1.0);
}
#else
out vec4 result;

vec4 clouds(vec3 direction)
{
    if (direction.y < 0.02)
        return vec4(0.0);
    vec2 p = direction.xz / (direction.y + 0.18) * 1.5 + wind.xz * eye.w * 0.004;
    float shape = 0.0, size = 0.5;
    vec2 q = p;
    // Bent by larger waves, so that heaps and wisps form instead of blots.
    q += (vec2(noise(p * 0.9 + 3.0), noise(p * 0.9 + 50.0)) - 0.5) * 0.9;
    for (int i = 0; i < 5; i++)
    {
        shape += noise(q) * size;
        q = mat2(1.73, 1.24, -1.24, 1.73) * q + 7.7;
        size *= 0.5;
    }
    float towardsSun = shape - noise(p + sun.xz * 0.25) * 0.5;
    float cover = smoothstep(0.55, 0.69, shape) * smoothstep(0.02, 0.22, direction.y) * 0.85;
    vec3 color = mix(horizon(direction) * 0.92 + lightAbove.rgb * 0.18, fog.rgb * 0.5 + sunColor.rgb * 0.36 + lightAbove.rgb * 0.3, clamp(0.55 - towardsSun, 0.0, 1.0));
    return vec4(color, cover);
}

void main()
{
    vec3 direction = normalize(way);
    float height = max(direction.y, 0.0);
    vec3 color = skyTowards(direction);
    if (fogShape.w < 0.5)
    {
        // Nobody sees clouds through water.
        result = vec4(color, 1.0);
        return;
    }
    float towards = max(dot(direction, sun.xyz), 0.0);
    float angle = acos(min(towards, 1.0));
    float disc = 1.0 - smoothstep(skyTop.w * 0.9, skyTop.w, angle);
    float face = 3.0;
    if (skyGround.w > 0.0 && disc > 0.0)
    {
        // The moon is no fire: dark seas lie on it.
        vec3 across = normalize(cross(vec3(0.0, 1.0, 0.0), sun.xyz) + vec3(0.0001, 0.0, 0.0));
        vec2 on = vec2(dot(direction, across), dot(direction, cross(sun.xyz, across))) / skyTop.w;
        float seas = smoothstep(0.42, 0.68, noise(on * 1.9 + 5.3) * 0.65 + noise(on * 5.0 + 9.1) * 0.35);
        face = mix(face, 0.32 - 0.5 * seas, skyGround.w);
    }
    color += sunColor.rgb * (disc * face + 0.25 * exp(-angle / max(skyTop.w * 2.5, 0.001)));
    if (skyGround.w > 0.0)
    {
        // Stars stand in a net of cells around the sky; few are bright.
        vec2 net = vec2(atan(direction.x, direction.z) * 60.0, direction.y * 90.0);
        vec2 cell = floor(net);
        float size = hash(cell);
        vec2 off = fract(net) - 0.2 - 0.6 * vec2(hash(cell + 3.1), hash(cell + 8.7));
        float star = smoothstep(0.09, 0.0, length(off)) * smoothstep(0.86, 1.0, size);
        color += vec3(0.75, 0.85, 1.0) * star * min(skyGround.w * 6.0, 1.0) * smoothstep(0.03, 0.3, height);
    }
    vec4 cloud = clouds(direction);
    color = mix(color, cloud.rgb, cloud.a);
    color = mix(color, mix(horizon(direction), skyGround.rgb, smoothstep(0.0, -0.25, direction.y)), step(direction.y, 0.0));
    result = vec4(color, 1.0);
}
#endif
