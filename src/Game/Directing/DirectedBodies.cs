namespace Game;

/// <summary>Commands with which a Director script moves physical bodies and checks that they still stand upright.</summary>
internal static class DirectedBodies
{
    /// <summary>
    /// "capsules 0 4 3": all character capsules of the scene move by 0 m/s along x and 4 m/s along z for 3 seconds, each from where it is.
    /// </summary>
    [Directed("capsules")]
    private static IEnumerator<float> Walk(float x, float z, float seconds)
    {
        var capsules = Scenes.FindAll<CharacterCapsule>();
        for (var left = seconds; left > 0; left -= Clock.FrameTime)
        {
            foreach (var capsule in capsules)
                capsule.Move(new Vector3(x, -5, z) * Clock.FrameTime);
            yield return 0;
        }
    }

    /// <summary>"haul Platform 6 2 0 3": moves a kinematic body to this place within 3 seconds, with all that stands on it.</summary>
    [Directed("haul")]
    private static IEnumerator<float> Haul(string name, float x, float y, float z, float seconds)
    {
        var body = Find(name).Get<Rigidbody>() is { IsAlive: true } found ? found : throw new ArgumentException($"{name} is no body");
        var (from, start) = (body.Position, Clock.Time);
        var standing = Walk(0, 0, seconds + 0.2f);
        while (standing.MoveNext())
        {
            body.MovePosition(Vector3.Lerp(from, new Vector3(x, y, z), Math.Min((Clock.Time - start) / seconds, 1)));
            yield return 0;
        }
    }

    /// <summary>"upright Car 40": fails unless Car-1 to Car-40 stand on their feet or wheels and have not fallen through the ground.</summary>
    [Directed("upright")]
    private static void Check(string name, int count)
    {
        for (var i = 1; i <= count; i++)
        {
            var at = Find($"{name}-{i}").Transform;
            if (at.Up.Y < 0.3f)
                throw new InvalidOperationException($"{at.Name} lies on its side or back");
            if (!Physics.Raycast(at.Position + Vector3.UnitY, -Vector3.UnitY, out _, 50, except: collider => collider.Transform.IsBelow(at)))
                throw new InvalidOperationException($"{at.Name} has no ground below it");
        }
    }

    private static SceneObject Find(string name) => Scenes.FindObject(name) is { IsAlive: true } found ? found : throw new ArgumentException($"there is no {name}");
}
