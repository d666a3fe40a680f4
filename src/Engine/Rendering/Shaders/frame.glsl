// What all shaders know of the picture. The same layout stands in FrameConstants.cs.
struct Lamp
{
    vec4 place;         // w: range
    vec4 color;         // w: cosine of the cone's inner edge
    vec4 direction;     // w: cosine of the cone's outer edge, -2 for a lamp that shines all around
};
layout(std140) uniform Frame
{
    mat4 viewProjection;
    mat4 cascades[3];
    vec4 cascadeEnds;       // distance at which each ends; w: how many
    vec4 eye;               // w: time
    vec4 ahead;             // where the camera looks; w: pixels a metre at distance 1
    vec4 sun;               // towards it; w: strength of its shadows
    vec4 sunColor;
    vec4 lightAbove;
    vec4 lightAround;
    vec4 lightBelow;
    vec4 fog;               // w: density
    vec4 fogShape;          // height where it begins to thin out, how quickly, distance where it begins, glow around the sun
    vec4 skyTop;            // w: size of the sun
    vec4 skyGround;         // w: how much of the night sky is seen
    vec4 wind;              // direction and strength; w: gusts
    vec4 depthShape;        // four numbers of the projection that turn depth into metres
    vec4 screen;            // size in pixels; z: lamps that shine
    ivec4 lampLayers[8];
    ivec4 lampSquares[8];   // in lampWalls; -1 shines through everything
    Lamp lamps[32];
};

vec3 toLinear(vec3 color) { return color * (color * (color * 0.305306011 + 0.682171111) + 0.012522878); }

float metres(float depth)
{
    float z = depth * 2.0 - 1.0;
    return -(depthShape.y - depthShape.w * z) / (depthShape.z * z - depthShape.x);
}

// How many metres a pixel covers there, also where nothing grows smaller with the distance.
float pixelAt(vec3 at) { return (viewProjection * vec4(at, 1.0)).w / ahead.w; }

float hash(vec2 p)
{
    vec3 q = fract(vec3(p.xyx) * 0.1031);
    q += dot(q, q.yzx + 33.33);
    return fract((q.x + q.y) * q.z);
}

float noise(vec2 p)
{
    vec2 cell = floor(p), f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    return mix(mix(hash(cell), hash(cell + vec2(1, 0)), f.x), mix(hash(cell + vec2(0, 1)), hash(cell + vec2(1, 1)), f.x), f.y);
}

// The horizon in a direction: what fog turns far things into and the sky begins with.
vec3 horizon(vec3 direction)
{
    float near = max(dot(direction, sun.xyz), 0.0);
    return fog.rgb + sunColor.rgb * fogShape.w * (0.10 * pow(near, 3.0) + 0.22 * pow(near, 24.0));
}

// The clear sky, without sun and clouds.
vec3 skyTowards(vec3 direction) { return mix(horizon(direction), skyTop.rgb, 1.0 - exp(-max(direction.y, 0.0) * 3.4)); }

vec3 hazed(vec3 color, vec3 at)
{
    vec3 way = at - eye.xyz;
    float length = max(length(way), 0.001);
    float rise = way.y * fogShape.y;
    float thinning = exp(-max(eye.y - fogShape.x, 0.0) * fogShape.y) * (abs(rise) < 0.001 ? 1.0 : (1.0 - exp(-rise)) / rise);
    // Soldiers stay clear, and far shores grow pale: it thickens with the distance.
    float amount = 1.0 - exp(-fog.w * max(length - fogShape.z, 0.0) * min(thinning, 4.0) * (0.8 + length * 0.0016));
    return mix(color, horizon(way / length), amount);
}
