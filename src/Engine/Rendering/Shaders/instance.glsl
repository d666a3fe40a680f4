// Where and how each instance stands: five rows of four numbers, see InstanceRecord.
#ifdef VERTEX
uniform samplerBuffer instances;
uniform samplerBuffer bones;
uniform int firstRow;

struct Instance { vec4 x, y, z, color, more; };

Instance instance()
{
    int i = firstRow + gl_InstanceID * 5;
    return Instance(texelFetch(instances, i), texelFetch(instances, i + 1), texelFetch(instances, i + 2), texelFetch(instances, i + 3), texelFetch(instances, i + 4));
}

void addBone(inout Instance placed, int bone, float weight)
{
    int i = int(placed.more.y) + bone * 3;
    placed.x += texelFetch(bones, i) * weight;
    placed.y += texelFetch(bones, i + 1) * weight;
    placed.z += texelFetch(bones, i + 2) * weight;
}

vec3 place(Instance i, vec3 position)
{
    vec4 p = vec4(position, 1.0);
    return vec3(dot(i.x, p), dot(i.y, p), dot(i.z, p));
}

// Right for stretched and mirrored things too.
vec3 turn(Instance i, vec3 normal)
{
    vec3 a = vec3(i.x.x, i.y.x, i.z.x), b = vec3(i.x.y, i.y.y, i.z.y), c = vec3(i.x.z, i.y.z, i.z.z);
    vec3 turned = normal.x * cross(b, c) + normal.y * cross(c, a) + normal.z * cross(a, b);
    return dot(a, cross(b, c)) < 0.0 ? -turned : turned;
}
#endif
