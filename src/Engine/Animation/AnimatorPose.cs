using static Engine.PackedClip;

namespace Engine;

/// <summary>Finds the bones of the body and poses them in each frame.</summary>
public sealed partial class Animator
{
    private readonly List<string> events = [];
    private readonly Dictionary<string, Action?> calls = [];
    private bool isBound;
    private Transform?[] bones = [];
    private Vector4[] turns = [];
    private Vector3[] places = [];
    private float seconds;
    private Quaternion facing;

    /// <summary>The object that follows this bone; null if there is none.</summary>
    public Transform? GetBoneTransform(HumanBone bone)
    {
        if (!isBound)
            Bind();
        return controller is not null && controller.Rig[bone] is var node and >= 0 ? bones[node] : null;
    }

    private void Bind()
    {
        isBound = true;
        calls.Clear();
        if (controller is null)
        {
            (layers, parameters, bones) = ([], [], []);
            return;
        }
        var rig = controller.Rig;
        layers = [.. controller.Layers.Select(layer => new LayerPlayer(layer))];
        parameters = [.. controller.Parameters.Select(parameter => parameter.Start)];
        bones = [.. rig.Names.Select(Transform.Find)];
        turns = new Vector4[rig.Count];
        places = new Vector3[rig.Count];
    }

    /// <summary>Reads from the scene all that the pose needs. Called from several threads, while nothing moves.</summary>
    internal void Prepare(float time)
    {
        if (!isBound)
            Bind();
        seconds = time * Speed;
        facing = Transform.Rotation;
        PrepareGoals();
    }

    /// <summary>Works out the pose and places the bones. Called from several threads, so it must touch nothing but this body.</summary>
    internal void Move()
    {
        if (controller is null || layers.Length == 0)
            return;
        var rig = controller.Rig;
        var used = 0ul;
        foreach (var layer in layers)
            layer.Advance(seconds, parameters, ref used, events);
        for (var i = 0; used != 0; i++, used >>= 1)
            if ((used & 1) != 0)
                parameters[i] = 0;

        Array.Clear(turns);
        rig.Places.CopyTo(places, 0);
        var total = layers[0].AddTo(turns, places);
        for (var i = 0; i < turns.Length; i++)
            turns[i] = Vector4.Normalize(total > 0.999f ? turns[i] : turns[i] + AsVector(rig.Turns[i]) * (1 - total));
        for (var i = 1; i < layers.Length; i++)
            if (layers[i].Weight > 0)
                Lay(layers[i], rig);
        Reach(rig);
        for (var i = 0; i < bones.Length; i++)
            if (bones[i] is { IsAlive: true } bone)
                bone.SetLocalPlace(places[i], AsQuaternion(turns[i]));

        Velocity = Vector3.Transform(layers[0].Velocity, facing) * Speed;
        AngularVelocity = new Vector3(0, layers[0].TurnSpeed * Speed * Maths.DegreesToRadians, 0);
        DeltaPosition = Velocity * (Speed == 0 ? 0 : seconds / Speed);
        DeltaRotation = Maths.FromAngles(0, layers[0].TurnSpeed * seconds, 0);
    }

    /// <summary>Whether the main thread must still move the object or call events: few bodies need that.</summary>
    internal bool IsUnfinished => ApplyRootMotion || events.Count > 0;

    /// <summary>Moves the object itself, if the clips do so. Called on the main thread.</summary>
    internal void Finish()
    {
        if (ApplyRootMotion && layers.Length > 0)
            Transform.SetPlace(Transform.Position + DeltaPosition, DeltaRotation * Transform.Rotation);
    }

    internal void CallEvents()
    {
        if (events.Count == 0)
            return;
        // An event may start a state, which brings new events; these wait for the next frame.
        var count = events.Count;
        for (var i = 0; i < count && IsAlive; i++)
            if (FireEvents)
                Call(events[i]);
        events.RemoveRange(0, count);
    }

    /// <summary>Mixes a layer into the pose, for the parts of the body in its mask.</summary>
    private void Lay(LayerPlayer layer, Rig rig)
    {
        Span<Vector4> own = stackalloc Vector4[rig.Count];
        Span<Vector3> ownPlaces = stackalloc Vector3[rig.Count];
        own.Clear();
        rig.Places.CopyTo(ownPlaces);
        var total = layer.AddTo(own, ownPlaces);
        var weight = layer.Weight * total;
        if (weight < 0.001f)
            return;
        var mask = layer.Layer.Mask;
        if (layer.Steady > 0)
            KeepTurns(own, mask, layer.Steady, rig);
        for (var i = 0; i < own.Length; i++)
        {
            var part = weight * mask[i];
            if (part <= 0)
                continue;
            var turn = Vector4.Normalize(own[i]);
            var place = rig.Places[i] + (ownPlaces[i] - rig.Places[i]) / total;
            if (layer.Layer.Adds)
            {
                // The layer adds its difference from the body at rest.
                var difference = Quaternion.Inverse(rig.Turns[i]) * AsQuaternion(turn);
                turns[i] = AsVector(AsQuaternion(turns[i]) * Quaternion.Slerp(Quaternion.Identity, difference, part));
                places[i] += (place - rig.Places[i]) * part;
                continue;
            }
            var from = turns[i];
            turns[i] = Vector4.Normalize(from * (1 - part) + turn * (Vector4.Dot(from, turn) < 0 ? -part : part));
            places[i] = Vector3.Lerp(places[i], place, part);
        }
    }

    /// <summary>
    /// Keeps the direction that a layer gives to its part of the body, whatever hips and spine below it do: so an aim stays steady.
    /// </summary>
    private void KeepTurns(Span<Vector4> own, float[] mask, float steady, Rig rig)
    {
        for (var i = 0; i < own.Length; i++)
        {
            var parent = rig.Parents[i];
            if (mask[i] <= 0 || parent < 0 || mask[parent] > 0)
                continue;
            var turn = AsQuaternion(Vector4.Normalize(own[i]));
            var wanted = Quaternion.Inverse(TurnOf(rig, parent, turns)) * TurnOf(rig, parent, own) * turn;
            own[i] = AsVector(Quaternion.Slerp(turn, wanted, steady));
        }
    }

    /// <summary>Rotation of a node in the body's own space.</summary>
    private static Quaternion TurnOf(Rig rig, int node, ReadOnlySpan<Vector4> turns)
    {
        var turn = Quaternion.Identity;
        for (; node >= 0; node = rig.Parents[node])
            turn = AsQuaternion(Vector4.Normalize(turns[node])) * turn;
        return turn;
    }

    private void Call(string method)
    {
        if (!calls.TryGetValue(method, out var call))
            calls[method] = call = AnimationEventAttribute.Find(Object, method);
        try
        {
            call?.Invoke();
        }
        catch (Exception failure)
        {
            Log.Failure($"{this}: {method}", failure);
        }
    }
}
