// Fills a small picture with a thing that costs as much as things usually do. Nobody looks at it.
#include "vertex"
between vec3 normal;

#ifdef VERTEX
void main()
{
    normal = vertexPosition;
    // Each lies before the last one, so that all of them are painted.
    gl_Position = vec4(vertexPosition.xy * 0.3, vertexPosition.z * 0.01 - float(gl_InstanceID) * 0.02, 1.0);
}
#else
out vec4 result;

void main()
{
    vec3 n = normalize(normal);
    float light = pow(max(dot(n, normalize(vec3(0.3, 0.8, -0.5))), 0.0), 8.0) + 0.3 * n.y + 0.5;
    result = vec4(vec3(light), 1.0);
}
#endif
