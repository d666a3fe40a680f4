namespace Game;

/// <summary>
/// Takes portraits of soldiers, in the clothes that they wear now, for those who speak to the player. The studio is made for the first picture, and
/// switched off between pictures.
/// </summary>
public sealed class RuntimePortraitGenerator : Component
{
    public const int RENDER_LAYER = 31, RENDER_MASK = 1 << RENDER_LAYER, SCENE_CULL_MASK = ~RENDER_MASK, DIMENSIONS = 512;
    public const float RENDER_AMBIENT_LIGHT = 0.6f;
    /// <summary>The names by which dialogs ask for the two portraits, by team.</summary>
    public static readonly string[] POSE_NAMES = ["p runtime blue", "p runtime red"];

    /// <summary>Width and height of the mouth in each picture of a speaking soldier, compared with his closed mouth.</summary>
    private static readonly Vector3[] openMouths = [Vector3.One, new(0.9f, 2.2f, 1), new(0.8f, 3.6f, 1), new(0.6f, 2.8f, 1)];

    public static RuntimePortraitGenerator? instance;

    public Camera? camera;
    public Transform? cameraParent;
    /// <summary>The parent of the soldiers and their light; switched on only while a picture is taken.</summary>
    public SceneObject? rootObject;
    /// <summary>One soldier for each team.</summary>
    public SceneObject[] soldiers = [];

    private Vector3 defaultCameraLocalPosition;
    private Quaternion defaultCameraParentRotation;

    public static Texture RenderTeamPortrait(int team) => RenderSkinPortrait(GameManager.instance.teamInfo.team[team].skin?.characterSkin, team);

    /// <summary>Takes a portrait of one of a team's soldiers.</summary>
    /// <param name="overrideSkin">What the soldier wears; null for what his side always wears.</param>
    public static Texture RenderSkinPortrait(ActorSkin.MeshSkin? overrideSkin, int team)
    {
        var picture = CreatePortraitTexture();
        if (Studio is { IsAlive: true } studio)
            studio.Render(picture, overrideSkin, team);
        return picture;
    }

    /// <summary>
    /// The portrait of the soldier who speaks for a team, in the clothes of this match. It is taken when somebody first asks for it.
    /// </summary>
    public static Sprite? GetTeamSprite(int team)
    {
        if (PoseOf(team) is { baseSprite: null })
            RenderDatabaseTeamPortrait(team);
        return PoseOf(team)?.baseSprite;
    }

    /// <summary>Takes new portraits of the soldier who speaks for a team: one with his mouth closed, then others in the middle of words.</summary>
    public static void RenderDatabaseTeamPortrait(int team)
    {
        if (Studio is not { IsAlive: true } studio || PoseOf(team) is not { } pose)
            return;
        var mouth = studio.soldiers[team].Transform.Find("mouth")!;
        var closed = mouth.LocalScale;
        pose.talkOverlaySprites = [.. openMouths.Select(open =>
        {
            mouth.LocalScale = closed * open;
            return new Sprite(RenderTeamPortrait(team));
        })];
        mouth.LocalScale = closed;
        pose.baseSprite = pose.talkOverlaySprites[0];
    }

    private static SpriteActorDatabase.Pose? PoseOf(int team) => SpriteActorDatabase.GetSpritePoseFromDatabasesNoFallback(SpriteActorDatabase.Defaults, POSE_NAMES[team]);

    /// <summary>Moves the camera away from its usual place by an offset, and turns it.</summary>
    public static void ApplyOffset(Vector3 position, Quaternion rotation)
    {
        if (Studio is not { IsAlive: true } studio)
            return;
        studio.camera!.Transform.LocalPosition = studio.defaultCameraLocalPosition + position;
        studio.cameraParent!.LocalRotation = studio.defaultCameraParentRotation * rotation;
    }

    public static void ResetOffset() => ApplyOffset(Vector3.Zero, Quaternion.Identity);

    private static RuntimePortraitGenerator? Studio
    {
        get
        {
            if (!instance)
                Content.Load<Template>("prefabs/menu/portraits")?.Make();
            return instance;
        }
    }

    protected override void OnCreated()
    {
        instance = this;
        camera!.Enabled = false;
        camera.Get<StudioLight>()!.AmbientIntensity = RENDER_AMBIENT_LIGHT;
        (defaultCameraLocalPosition, defaultCameraParentRotation) = (camera.Transform.LocalPosition, cameraParent!.LocalRotation);
    }

    protected override void OnDestroyed()
    {
        if (!ReferenceEquals(instance, this))
            return;
        instance = null;
        // The next match may dress its soldiers otherwise.
        for (var team = 0; team < POSE_NAMES.Length; team++)
            if (PoseOf(team) is { } pose)
                pose.baseSprite = null;
    }

    private static RenderTexture CreatePortraitTexture() => new(DIMENSIONS, DIMENSIONS);

    private void Render(RenderTexture picture, ActorSkin.MeshSkin? overrideSkin, int team)
    {
        for (var i = 0; i < soldiers.Length; i++)
            soldiers[i].SetActive(i == team);
        rootObject!.SetActive(true);
        var body = soldiers[team].GetInChildren<SkinnedRenderer>()!;
        var (mesh, materials) = (body.Mesh, body.SharedMaterials);
        if (overrideSkin is not null)
            ActorManager.ApplyOverrideSkinnedMesh(body, overrideSkin, team);
        try
        {
            camera!.Target = picture;
            camera.Render();
        }
        finally
        {
            (body.Mesh, body.SharedMaterials) = (mesh, materials);
            rootObject.SetActive(false);
        }
    }
}
