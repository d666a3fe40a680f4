namespace Game;

/// <summary>A shape made of triangles. Its lists are copies: to change the mesh, change a list and assign it again.</summary>
[Proxy("Mesh")]
public static class MeshProxy
{
    private const int MOST_PARTS = 1000;

    extension(Mesh self)
    {
        public string name { get => self.Name; set => self.Name = value; }
        public Vector3[] vertices { get => self.Positions; set { self.Positions = value; self.Changed(); } }
        public Vector3[] normals { get => self.Normals; set { self.Normals = value; self.Changed(); } }
        public Vector2[] uv { get => self.Uvs; set { self.Uvs = value; self.Changed(); } }
        public Color[] colors { get => self.Colors; set { self.Colors = value; self.Changed(); } }
        /// <summary>Three numbers for each triangle: its corners in <c>vertices</c>, counted from 0.</summary>
        public int[] triangles { get => self.Triangles; set => self.SetParts([value]); }
        /// <summary>
        /// The box around the mesh. A camera draws the mesh only if it sees this box. When any other part of the mesh is set, the box is
        /// computed anew.
        /// </summary>
        public Bounds bounds { get => self.Bounds; set { self.Changed(); self.Bounds = value; } }
        public int vertexCount => self.Positions.Length;
        public int subMeshCount
        {
            get => self.Parts.Length;
            set => self.SetParts([.. Enumerable.Range(0, value <= MOST_PARTS ? value : throw new ArgumentException($"a mesh has no more than {MOST_PARTS} parts")).Select(part => part < self.Parts.Length ? self.PartOf(part) : [])]);
        }
        public int blendShapeCount => self.BlendShapes.Length;
        public int vertexBufferCount => 1;
        public bool isReadable => true;

        /// <summary>For each point of the mesh, the direction that is "right" in the normal map of its material, "_BumpMap".</summary>
        public Vector4[] tangents { get => self.Tangents; set { self.Tangents = value; self.Changed(); } }
        /// <summary>
        /// Texture coordinates of the points for a material's "_DetailTex". With "_DetailUv" 2 or 3 it uses <c>uv3</c> or <c>uv4</c>
        /// instead.
        /// </summary>
        public Vector2[] uv2 { get => self.Uvs2; set { self.Uvs2 = value; self.Changed(); } }
        public Vector2[] uv3 { get => self.Uvs3; set { self.Uvs3 = value; self.Changed(); } }
        public Vector2[] uv4 { get => self.Uvs4; set { self.Uvs4 = value; self.Changed(); } }
        /// <summary>
        /// For a SkinnedMeshRenderer: the <c>worldToLocalMatrix</c> of each bone while the mesh has its original, unbent shape. Each point
        /// follows the two bones nearest to it.
        /// </summary>
        public Matrix4x4[] bindposes
        {
            get => self.BindPoses;
            set
            {
                if (value.Length != self.BindPoses.Length)
                    self.Bones = [];        // they are found anew
                self.BindPoses = value;
                self.Changed();
            }
        }

        public void Clear(bool keepVertexLayout = true)
        {
            (self.Positions, self.Normals, self.Tangents, self.Colors, self.Traits, self.Bones, self.BindPoses, self.BlendShapes) = ([], [], [], [], [], [], [], []);
            (self.Uvs, self.Uvs2, self.Uvs3, self.Uvs4) = ([], [], [], []);
            self.SetParts([[]]);
        }
        public void SetVertices(Vector3[] inVertices) => self.vertices = inVertices;
        public void SetNormals(Vector3[] inNormals) => self.normals = inNormals;
        public void SetTangents(Vector4[] inTangents) => self.tangents = inTangents;
        public void SetColors(Color[] inColors) => self.colors = inColors;
        public void SetUVs(int channel, Vector2[] uvs)
        {
            switch (channel)
            {
                case 0: self.uv = uvs; break;
                case 1: self.uv2 = uvs; break;
                case 2: self.uv3 = uvs; break;
                case 3: self.uv4 = uvs; break;
                default: throw new ArgumentException("a mesh has the channels 0 to 3");
            }
        }
        /// <summary>Sets the triangles of one part of the mesh; each part has its own material.</summary>
        public void SetTriangles(int[] triangles, int submesh, bool calculateBounds = true)
        {
            self.subMeshCount = Math.Max(self.Parts.Length, submesh + 1);
            self.SetParts([.. Enumerable.Range(0, self.Parts.Length).Select(part => part == submesh ? triangles : self.PartOf(part))]);
        }

        public void RecalculateBounds() => self.Changed();
        /// <summary>Computes the normals. Edges look smooth where the triangles beside them share points.</summary>
        public void RecalculateNormals()
        {
            var normals = new Vector3[self.Positions.Length];
            for (var i = 0; i + 2 < self.Triangles.Length; i += 3)
            {
                var (a, b, c) = (self.Triangles[i], self.Triangles[i + 1], self.Triangles[i + 2]);
                var across = Vector3.Cross(self.Positions[b] - self.Positions[a], self.Positions[c] - self.Positions[a]);
                (normals[a], normals[b], normals[c]) = (normals[a] + across, normals[b] + across, normals[c] + across);
            }
            self.normals = Array.ConvertAll(normals, normal => normal.Normalized());
        }
        /// <summary>Computes the tangents from the normals and <c>uv</c>.</summary>
        public void RecalculateTangents()
        {
            var (points, uvs, normals) = (self.Positions, self.Uvs, self.Normals);
            if (uvs.Length != points.Length || normals.Length != points.Length)
                throw new InvalidOperationException("tangents need a normal and an uv for each point");
            var (rights, ups) = (new Vector3[points.Length], new Vector3[points.Length]);
            for (var i = 0; i + 2 < self.Triangles.Length; i += 3)
            {
                var corners = self.Triangles.AsSpan(i, 3);
                var (a, b) = (points[corners[1]] - points[corners[0]], points[corners[2]] - points[corners[0]]);
                var (s, t) = (uvs[corners[1]] - uvs[corners[0]], uvs[corners[2]] - uvs[corners[0]]);
                var turn = MathF.Sign(s.X * t.Y - t.X * s.Y);
                foreach (var corner in corners)
                {
                    rights[corner] += (a * t.Y - b * s.Y) * turn;
                    ups[corner] += (b * s.X - a * t.X) * turn;
                }
            }
            self.tangents = [.. normals.Select((normal, i) => new Vector4((rights[i] - normal * Vector3.Dot(normal, rights[i])).Normalized(), Vector3.Dot(Vector3.Cross(normal, rights[i]), ups[i]) < 0 ? -1 : 1))];
        }
        public void MarkDynamic() { }
        public void UploadMeshData(bool markNoLogerReadable) => self.Changed();

        // A list that is handed over stays unchanged: use the one that is returned.
        public Vector3[] GetVertices(Vector3[]? vertices = null) => self.Positions;
        public Vector3[] GetNormals(Vector3[]? normals = null) => self.Normals;
        public Vector4[] GetTangents(Vector4[]? tangents = null) => self.tangents;
        public Color[] GetColors(Color[]? colors = null) => self.Colors;
        public Vector2[] GetUVs(int channel, Vector2[]? uvs = null) => channel switch { 0 => self.Uvs, 1 => self.uv2, 2 => self.uv3, 3 => self.uv4, _ => throw new ArgumentException("a mesh has the channels 0 to 3") };
        public Matrix4x4[] GetBindposes(Matrix4x4[]? bindposes = null) => self.bindposes;
        public int[] GetIndices(int[] indices, int submesh) => self.PartOf(submesh);
        public int[] GetTriangles(int[] triangles, int submesh) => self.PartOf(submesh);
        public int[] GetIndices(int submesh) => self.PartOf(submesh);
        public int[] GetTriangles(int submesh) => self.PartOf(submesh);
        public int GetIndexCount(int submesh) => self.PartOf(submesh).Length;
        public int GetIndexStart(int submesh) => self.Parts[submesh];
        public int GetBlendShapeIndex(string blendShapeName) => Array.FindIndex(self.BlendShapes, shape => shape.Name == blendShapeName);
        public string GetBlendShapeName(int shapeIndex) => self.BlendShapes[shapeIndex].Name;
        public int GetBlendShapeFrameCount(int shapeIndex) => 1;
        public float GetBlendShapeFrameWeight(int shapeIndex, int frameIndex) => 100;
        /// <summary>
        /// Adds a shape that can be blended in. It is given by how far each point moves at full weight, 100; a shape has only one frame.
        /// </summary>
        public void AddBlendShapeFrame(string shapeName, float frameWeight, Vector3[] deltaVertices, Vector3[]? deltaNormals = null, Vector3[]? deltaTangents = null)
        {
            var count = self.Positions.Length;
            if (frameWeight <= 0 || deltaVertices.Length != count || deltaNormals is { Length: > 0 } && deltaNormals.Length != count)
                throw new ArgumentException("a shape moves each point of the mesh, with a weight above 0");
            var whole = 100 / frameWeight;
            self.BlendShapes = [.. self.BlendShapes.Where(shape => shape.Name != shapeName),
                new(shapeName, Array.ConvertAll(deltaVertices, way => way * whole), Array.ConvertAll(deltaNormals ?? [], way => way * whole))];
            self.Changed();
        }
        public Vector3[] GetBlendShapeFrameVertices(int shapeIndex, int frameIndex, Vector3[]? deltaVertices = null, Vector3[]? deltaNormals = null, Vector3[]? deltaTangents = null) => self.BlendShapes[shapeIndex].Positions;
        public void ClearBlendShapes()
        {
            self.BlendShapes = [];
            self.Changed();
        }

        private int[] PartOf(int part) => self.Triangles[self.Parts[part]..(part + 1 < self.Parts.Length ? self.Parts[part + 1] : self.Triangles.Length)];

        private void SetParts(int[][] parts)
        {
            var last = self.Positions.Length - 1;
            if (parts.Any(part => part.Length % 3 != 0 || part.Any(point => point < 0 || point > last)))
                throw new ArgumentException("triangles are three numbers each, of points that the mesh has");
            if (parts.Length == 0)
                parts = [[]];
            self.Triangles = [.. parts.SelectMany(part => part)];
            var start = 0;
            self.Parts = Array.ConvertAll(parts, part => (start += part.Length) - part.Length);
            self.Changed();
        }
    }

    [Constructor] public static Mesh New() => new();
}
