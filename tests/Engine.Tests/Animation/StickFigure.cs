/*
 * Builds a GLB model with bones, clips and events for the animation tests and saves it under the
 * given path. The skeleton comes first, because the clips hold channels for its foot and arm. The
 * bones have no meshes; tests read only their places and turns.
 */
using System.Text.Json.Nodes;
using SharpGLTF.Schema2;

namespace Engine.Tests;

/// <summary>A body of a few bones. In "walk-ahead" its left foot goes back by 2 m in a second.</summary>
internal static class StickFigure
{
    public static void Write(string file)
    {
        // Tests may ask for the figure many times in one folder; the first call writes it.
        if (File.Exists(file))
            return;
        var root = ModelRoot.CreateModel();
        var hips = Bone(root.UseScene(0).CreateNode("Hips"), 1);
        var chest = Bone(hips.CreateNode("Spine").CreateNode("Chest"), 0.5f);
        chest.CreateNode("Neck").CreateNode("Head");
        var arm = chest.CreateNode("RightUpperArm");
        var hand = Bone(Bone(arm.CreateNode("RightLowerArm"), -0.3f).CreateNode("RightHand"), -0.3f);
        var foot = hips.CreateNode("LeftFoot");
        Clip("stand", Vector3.Zero);
        Clip("walk-ahead", new Vector3(0, 0, 2));
        Clip("walk-back", new Vector3(0, 0, -2));
        Clip("walk-right", new Vector3(2, 0, 0));
        Clip("walk-left", new Vector3(-2, 0, 0));
        Clip("lie", Vector3.Zero);
        Clip("wave", Vector3.Zero);
        // A single key holds the arm at a quarter turn for the whole clip.
        root.CreateAnimation("raise").CreateRotationChannel(arm, new Dictionary<float, Quaternion> { [0] = Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI / 2) });
        root.SaveGLB(file);

        static Node Bone(Node node, float y)
        {
            node.LocalTransform = new SharpGLTF.Transforms.AffineTransform(Vector3.One, Quaternion.Identity, new Vector3(0, y, 0));
            return node;
        }

        void Clip(string name, Vector3 velocity)
        {
            var clip = root.CreateAnimation(name);
            // The foot runs from half to -half in one second, against the walk. X is negated
            // because the model reader mirrors that axis: "walk-right" runs from -1 to 1 in the
            // file and from 1 to -1 in the game. The velocity in the extras is given in the game's
            // axes and stays as it is.
            var half = velocity * new Vector3(-1, 0, 1) / 2;
            clip.CreateTranslationChannel(foot, new Dictionary<float, Vector3> { [0] = half, [1] = -half });
            clip.Extras = new JsonObject
            {
                ["loops"] = name is not "wave" and not "lie",
                ["velocity"] = new JsonArray(velocity.X, velocity.Y, velocity.Z),
                ["events"] = name == "walk-ahead" ? JsonNode.Parse("""[{"time":0.5,"call":"Step"},{"time":0.6,"call":"Secret"}]""") : new JsonArray(),
            };
        }
    }
}
