// A corner of any mesh, see MeshBuffer.cs.
#ifdef VERTEX
layout(location = 0) in vec3 vertexPosition;
layout(location = 1) in vec3 vertexNormal;
layout(location = 2) in vec2 vertexUv;
layout(location = 3) in vec4 vertexColor;
layout(location = 4) in vec4 vertexBones;
layout(location = 5) in vec4 vertexWeights;
layout(location = 6) in vec4 vertexTangent;
layout(location = 7) in vec2 vertexUv2;
layout(location = 8) in vec2 vertexUv3;
layout(location = 9) in vec2 vertexUv4;
// What only the game's own models tell, see Mesh.Traits; white in all others.
layout(location = 10) in vec4 vertexTraits;
#endif
