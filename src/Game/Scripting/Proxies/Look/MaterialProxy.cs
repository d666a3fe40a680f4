/*
 * Lets scripts read and change a Material through members that mostly hand the call on to the
 * material itself. Values are addressed by name; an overload that takes a number first turns it
 * into a name with Named, which tries the fixed names, then the names this material has, and
 * otherwise builds one, so it never gives null. Texture scale and offset share one tiling vector,
 * and ints are stored as floats. Matrices, arrays and tags go through Keep and Kept instead, under
 * text keys that the reading and the writing method must build alike.
 */
namespace Game;

/// <summary>How a surface looks. Its values are found by name, or by the number that Animator.StringToHash returns for the name.</summary>
[Proxy("Material")]
public static class MaterialProxy
{
    extension(Material self)
    {
        public string name { get => self.Name; set => self.Name = value; }
        public Color color { get => self.Color; set => self.Color = value; }
        public Texture? mainTexture { get => self.MainTexture; set => self.MainTexture = value; }
        // Reaches the string overload below, so this is the X and Y of the "_MainTex" tiling;
        // mainTextureOffset is its Z and W.
        public Vector2 mainTextureScale { get => self.GetTextureScale("_MainTex"); set => self.SetTextureScale("_MainTex", value); }
        public Vector2 mainTextureOffset { get => self.GetTextureOffset("_MainTex"); set => self.SetTextureOffset("_MainTex", value); }
        /// <summary>When surfaces with this material are drawn: lower numbers come first. From 3000 on, surfaces are transparent.</summary>
        public int renderQueue { get => self.RenderQueue; set => self.RenderQueue = value; }
        public string[] shaderKeywords
        {
            // Builds a new array, so changing its elements does not switch keywords; only
            // assigning the array does.
            get => [.. self.Keywords];
            set
            {
                // Replaces the whole set: with A and B on, assigning [B, C] turns A and B off,
                // then B and C on. The loop runs over a copy because SetKeyword may change
                // Keywords, and a collection must not change while it is enumerated.
                foreach (var keyword in self.Keywords.ToArray())
                    self.SetKeyword(keyword, false);
                foreach (var keyword in value)
                    self.SetKeyword(keyword, true);
            }
        }
        public void EnableKeyword(string keyword) => self.SetKeyword(keyword, true);
        public void DisableKeyword(string keyword) => self.SetKeyword(keyword, false);
        public bool IsKeywordEnabled(string keyword) => self.HasKeyword(keyword);
        public bool HasProperty(string propertyName) => self.Has(propertyName);
        public bool HasProperty(int nameID) => self.Has(self.Named(nameID));
        public void CopyPropertiesFromMaterial(Material? mat) => self.CopyValuesFrom(mat!);
        /// <summary>Sets this material to a mixture of two others: t = 0 is the first, t = 1 the second.</summary>
        [Name("Lerp")] public void Mix(Material? start, Material? end, float t) => self.Lerp(start!, end!, t);

        // C# prefers a type's own method to an extension member, so this call relies on Material
        // having its own GetColor(string); without that it would call itself. The same holds for
        // the other methods here that call their own name with the same arguments.
        public Color GetColor(string name) => self.GetColor(name);
        public Color GetColor(int nameID) => self.GetColor(self.Named(nameID));
        public void SetColor(string name, Color value) => self.SetColor(name, value);
        public void SetColor(int nameID, Color value) => self.SetColor(self.Named(nameID), value);
        public float GetFloat(string name) => self.GetFloat(name);
        public float GetFloat(int nameID) => self.GetFloat(self.Named(nameID));
        public void SetFloat(string name, float value) => self.SetFloat(name, value);
        public void SetFloat(int nameID, float value) => self.SetFloat(self.Named(nameID), value);
        public Vector4 GetVector(string name) => self.GetVector(name);
        public Vector4 GetVector(int nameID) => self.GetVector(self.Named(nameID));
        public void SetVector(string name, Vector4 value) => self.SetVector(name, value);
        public void SetVector(int nameID, Vector4 value) => self.SetVector(self.Named(nameID), value);
        // The cast drops the fraction towards zero: a float value of 2.7 reads as 2, and -2.7 as
        // -2.
        public int GetInt(string name) => (int)self.GetFloat(name);
        public int GetInt(int nameID) => self.GetInt(self.Named(nameID));
        // Shares its value with SetFloat under the same name. A float holds whole numbers exactly
        // only up to 16777216, so 16777217 becomes 16777216.
        public void SetInt(string name, int value) => self.SetFloat(name, value);
        public void SetInt(int nameID, int value) => self.SetInt(self.Named(nameID), value);
        public Texture? GetTexture(string name) => self.GetTexture(name);
        public Texture? GetTexture(int nameID) => self.GetTexture(self.Named(nameID));
        public void SetTexture(string name, Texture? value) => self.SetTexture(name, value);
        public void SetTexture(int nameID, Texture? value) => self.SetTexture(self.Named(nameID), value);
        public Vector2 GetTextureScale(string name) => self.GetTiling(name).AsVector2();
        public Vector2 GetTextureScale(int nameID) => self.GetTextureScale(self.Named(nameID));
        // Writes all four numbers of the tiling, so the old Z and W are read back first to keep
        // the offset: (1, 1, 0.5, 0) with scale (2, 3) becomes (2, 3, 0.5, 0).
        public void SetTextureScale(string name, Vector2 value) => self.SetTiling(name, new(value, self.GetTiling(name).Z, self.GetTiling(name).W));
        public void SetTextureScale(int nameID, Vector2 value) => self.SetTextureScale(self.Named(nameID), value);
        public Vector2 GetTextureOffset(string name) => new(self.GetTiling(name).Z, self.GetTiling(name).W);
        public Vector2 GetTextureOffset(int nameID) => self.GetTextureOffset(self.Named(nameID));
        // The counterpart of SetTextureScale: X and Y are kept and the offset goes to Z and W, so
        // (2, 3, 0.5, 0) with offset (0.1, 0.2) becomes (2, 3, 0.1, 0.2).
        public void SetTextureOffset(string name, Vector2 value) => self.SetTiling(name, new(self.GetTiling(name).AsVector2(), value.X, value.Y));
        public void SetTextureOffset(int nameID, Vector2 value) => self.SetTextureOffset(self.Named(nameID), value);

        // Scripts may set these, but no shader of this game reads them.
        public Matrix4x4 GetMatrix(string name) => self.Kept(Matrix4x4.Identity, name);
        public Matrix4x4 GetMatrix(int nameID) => self.GetMatrix(self.Named(nameID));
        public void SetMatrix(string name, Matrix4x4 value) => self.Keep(value, name);
        public void SetMatrix(int nameID, Matrix4x4 value) => self.SetMatrix(self.Named(nameID), value);
        // The suffix separates the kinds of array, so colours and floats set under one name do not
        // overwrite each other; a matrix uses the bare name. The empty array is the fallback
        // handed to Kept.
        public Color[] GetColorArray(string name) => self.Kept<Color[]>([], name + " Colors");
        public Color[] GetColorArray(int nameID) => self.GetColorArray(self.Named(nameID));
        public void SetColorArray(string name, Color[] values) => self.Keep(values, name + " Colors");
        public void SetColorArray(int nameID, Color[] values) => self.SetColorArray(self.Named(nameID), values);
        public float[] GetFloatArray(string name) => self.Kept<float[]>([], name + " Floats");
        public float[] GetFloatArray(int nameID) => self.GetFloatArray(self.Named(nameID));
        public void SetFloatArray(string name, float[] values) => self.Keep(values, name + " Floats");
        public void SetFloatArray(int nameID, float[] values) => self.SetFloatArray(self.Named(nameID), values);
        // The ending "Matrixs" is part of the key: change it here and in SetMatrixArray together,
        // or stored arrays are no longer found.
        public Matrix4x4[] GetMatrixArray(string name) => self.Kept<Matrix4x4[]>([], name + " Matrixs");
        public Matrix4x4[] GetMatrixArray(int nameID) => self.GetMatrixArray(self.Named(nameID));
        public void SetMatrixArray(string name, Matrix4x4[] values) => self.Keep(values, name + " Matrixs");
        public void SetMatrixArray(int nameID, Matrix4x4[] values) => self.SetMatrixArray(self.Named(nameID), values);
        public Vector4[] GetVectorArray(string name) => self.Kept<Vector4[]>([], name + " Vectors");
        public Vector4[] GetVectorArray(int nameID) => self.GetVectorArray(self.Named(nameID));
        public void SetVectorArray(string name, Vector4[] values) => self.Keep(values, name + " Vectors");
        public void SetVectorArray(int nameID, Vector4[] values) => self.SetVectorArray(self.Named(nameID), values);
        public bool doubleSidedGI { get => self.Kept(false); set => self.Keep(value); }
        public bool enableInstancing { get => self.Kept(true); set => self.Keep(value); }
        // A material answers as if it had one pass, number 0. SetPass only tells whether the
        // number is 0 and switches nothing, and FindPass gives -1 for any name, since GetPassName
        // has only empty text to offer.
        public int passCount => 1;
        public int FindPass(string passName) => -1;
        public string GetPassName(int pass) => "";
        // Stays true whatever a script does, because SetShaderPassEnabled ignores its arguments.
        public bool GetShaderPassEnabled(string passName) => true;
        public void SetShaderPassEnabled(string passName, bool enabled) { }
        public bool SetPass(int pass) => pass == 0;
        // Looks only under the key that SetOverrideTag writes, with defaultValue as the fallback;
        // searchFallbacks has no effect. The prefix "tag " keeps a tag apart from a matrix of the
        // same name.
        public string GetTag(string tag, bool searchFallbacks, string defaultValue = "") => self.Kept(defaultValue, "tag " + tag);
        public void SetOverrideTag(string tag, string val) => self.Keep(val, "tag " + tag);
    }

    /// <summary>
    /// A script may pass nil, which leads to the constructor without arguments.
    /// </summary>
    [Constructor] public static Material New(Material? source) => source is null ? new() : new(source);

    /// <summary>The names of the values that this game's shaders have, by their hash.</summary>
    private static readonly Dictionary<int, string> names = new[] { "_Color", "_MainTex", "_BumpMap", "_DetailTex", "_DetailUv", "_EmissionColor", "_Exposure", "_AtmosphereThickness", "_SunSize", "_SkyTint", "_GroundColor" }
        .ToDictionary(Animator.StringToHash);

    /// <summary>The name for a number that StringToHash returned. If no known name fits, it is made of the number itself, such as "#123".</summary>
    private static string Named(this Material self, int hash) => names.GetValueOrDefault(hash) ?? self.Names.FirstOrDefault(name => Animator.StringToHash(name) == hash) ?? $"#{hash}";
}
