using System.Runtime.CompilerServices;

namespace Game;

/// <summary>Position, rotation, scale and parent of an object.</summary>
[Proxy("Transform")]
public static class TransformProxy
{
    /// <summary>For each object, its <see cref="Transform.Version"/> when a script last set hasChanged to false.</summary>
    private static readonly ConditionalWeakTable<Transform, StrongBox<int>> seen = [];

    extension(Transform self)
    {
        public Vector3 position { get => self.Position; set => self.Position = value; }
        /// <summary>Position relative to the parent.</summary>
        public Vector3 localPosition { get => self.LocalPosition; set => self.LocalPosition = value; }
        /// <summary>Pitch, yaw and roll in degrees.</summary>
        public Vector3 eulerAngles { get => self.Angles; set => self.Angles = value; }
        public Vector3 localEulerAngles { get => self.LocalAngles; set => self.LocalAngles = value; }
        public Vector3 localScale { get => self.LocalScale; set => self.LocalScale = value; }
        public Vector3 lossyScale => self.Scale;
        public Vector3 right { get => self.Right; set => self.Rotation = QuaternionProxy.FromToRotation(Vector3.UnitX, value); }
        public Vector3 up { get => self.Up; set => self.Rotation = QuaternionProxy.FromToRotation(Vector3.UnitY, value); }
        public Vector3 forward { get => self.Forward; set => self.Forward = value; }
        public Quaternion rotation { get => self.Rotation; set => self.Rotation = value; }
        public Quaternion localRotation { get => self.LocalRotation; set => self.LocalRotation = value; }
        /// <summary>The parent of this object; nil if it has none.</summary>
        public Transform? parent { get => self.Parent; set => self.HangUnder(value); }
        public Transform root => self.Root;
        /// <summary>Whether the object has moved since a script last set this to false.</summary>
        public bool hasChanged { get => !seen.TryGetValue(self, out var version) || version.Value != self.Version; set => seen.GetOrCreateValue(self).Value = value ? -1 : self.Version; }
        public int hierarchyCapacity { get => self.Kept(self.hierarchyCount); set => self.Keep(value); }
        /// <summary>Number of all objects under the same root as this one, including the root.</summary>
        public int hierarchyCount => CountOf(self.Root);
        public int childCount => self.Children.Count;
        public Matrix4x4 localToWorldMatrix => self.ToWorld;
        public Matrix4x4 worldToLocalMatrix => self.ToLocal;

        /// <summary>The child with this index, counted from 0.</summary>
        public Transform GetChild(int index) => self.Children[index];
        /// <summary>
        /// Finds the first object of this name among the children, their children and so on. "a/b" finds the child b of the child a.
        /// </summary>
        public Transform? Find(string name) => self.Find(name);
        public void DetachChildren()
        {
            foreach (var child in self.Children.ToArray())
                child.HangUnder(null);
        }
        public int GetSiblingIndex() => self.SiblingIndex;
        public void SetSiblingIndex(int index) => self.SiblingIndex = index;
        public void SetAsFirstSibling() => self.SiblingIndex = 0;
        public void SetAsLastSibling() => self.SiblingIndex = int.MaxValue;
        public bool IsChildOf(Transform? parent) => parent is { IsAlive: true } && self.IsBelow(parent);
        /// <summary>Makes the object a child of another one. It stays where it is in the world, unless the second argument is false.</summary>
        [Name("SetParent")] public void HangUnder(Transform? parent, bool worldPositionStays = true)
        {
            if (Originals.OutlivesMatch(self) || Originals.OutlivesMatch(parent))
                throw new ArgumentException("templates, and what lives on after the match, stay as they are; a copy can hang anywhere");
            self.SetParent(parent, worldPositionStays);
        }

        public void SetPositionAndRotation(Vector3 position, Quaternion rotation) => self.SetPlace(position, rotation);

        [Name("LookAt")] public void LookAtObject(Transform? target, Vector3 worldUp)
        {
            if (target is { IsAlive: true })
                self.LookAtPlace(target.Position, worldUp);
        }
        [Name("LookAt")] public void LookAtObject(Transform? target) => self.LookAtObject(target, Vector3.UnitY);
        [Name("LookAt")] public void LookAtPlace(Vector3 worldPosition, Vector3 worldUp) => self.LookAt(worldPosition, worldUp);
        [Name("LookAt")] public void LookAtPlace(Vector3 worldPosition) => self.LookAtPlace(worldPosition, Vector3.UnitY);

        /// <summary>Turns the object by degrees about one of its own axes or, with Space.World, about one of the world's.</summary>
        public void Rotate(Vector3 axis, float angle, Space relativeTo = Space.Self) => self.Turn(QuaternionProxy.AngleAxis(angle, axis), relativeTo);
        /// <summary>Turns the object by pitch, yaw and roll in degrees.</summary>
        public void Rotate(Vector3 eulerAngles, Space relativeTo = Space.Self) => self.Turn(Maths.FromAngles(eulerAngles), relativeTo);
        public void Rotate(float xAngle, float yAngle, float zAngle, Space relativeTo = Space.Self) => self.Turn(Maths.FromAngles(xAngle, yAngle, zAngle), relativeTo);

        /// <summary>Rotates the object by degrees around an axis that goes through a point in the world.</summary>
        public void RotateAround(Vector3 point, Vector3 axis, float angle)
        {
            var turn = QuaternionProxy.AngleAxis(angle, axis);
            self.SetPlace(point + Vector3.Transform(self.Position - point, turn), turn * self.Rotation);
        }

        /// <summary>
        /// Moves the object along its own axes. With Space.World or nil it moves along the axes of the world, with a transform along the
        /// axes of that one.
        /// </summary>
        public void Translate(Vector3 translation) => self.Position += self.ToWorldDirection(translation);
        public void Translate(Vector3 translation, Transform? relativeTo) => self.Position += relativeTo is { IsAlive: true } ? relativeTo.ToWorldDirection(translation) : translation;
        public void Translate(Vector3 translation, Space relativeTo) => self.Position += relativeTo == Space.Self ? self.ToWorldDirection(translation) : translation;
        public void Translate(float x, float y, float z) => self.Translate(new Vector3(x, y, z));
        public void Translate(float x, float y, float z, Transform? relativeTo) => self.Translate(new Vector3(x, y, z), relativeTo);
        public void Translate(float x, float y, float z, Space relativeTo) => self.Translate(new Vector3(x, y, z), relativeTo);

        /// <summary>Converts a position relative to this object into a position in the world.</summary>
        public Vector3 TransformPoint(Vector3 position) => self.ToWorldPoint(position);
        public Vector3 TransformPoint(float x, float y, float z) => self.ToWorldPoint(new(x, y, z));
        /// <summary>Converts a direction relative to this object into a direction in the world. Its length stays the same.</summary>
        public Vector3 TransformDirection(Vector3 direction) => self.ToWorldDirection(direction);
        public Vector3 TransformDirection(float x, float y, float z) => self.ToWorldDirection(new(x, y, z));
        /// <summary>
        /// Converts a vector relative to this object into a vector in the world: rotates it, and applies the scale of the object.
        /// </summary>
        public Vector3 TransformVector(Vector3 vector) => self.ToWorldVector(vector);
        public Vector3 TransformVector(float x, float y, float z) => self.ToWorldVector(new(x, y, z));
        /// <summary>Converts a position in the world into a position relative to this object.</summary>
        public Vector3 InverseTransformPoint(Vector3 position) => self.ToLocalPoint(position);
        public Vector3 InverseTransformPoint(float x, float y, float z) => self.ToLocalPoint(new(x, y, z));
        public Vector3 InverseTransformDirection(Vector3 direction) => self.ToLocalDirection(direction);
        public Vector3 InverseTransformDirection(float x, float y, float z) => self.ToLocalDirection(new(x, y, z));
        public Vector3 InverseTransformVector(Vector3 vector) => self.ToLocalVector(vector);
        public Vector3 InverseTransformVector(float x, float y, float z) => self.ToLocalVector(new(x, y, z));

        private void Turn(Quaternion turn, Space relativeTo) => self.Rotation = Quaternion.Normalize(relativeTo == Space.Self ? self.Rotation * turn : turn * self.Rotation);
    }

    private static int CountOf(Transform at) => 1 + at.Children.Sum(CountOf);
}

/// <summary>Whether a movement follows the axes of the world or the object's own.</summary>
public enum Space { World, Self }
