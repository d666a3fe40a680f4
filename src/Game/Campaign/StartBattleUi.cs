namespace Game;

/// <summary>
/// The screen on which the player decides about a battle: to fight it himself, to have it decided by dice, or to call it off. It shows the
/// attacked place close up, with both sides on it.
/// </summary>
[Order(LateFrame = FrameOrder.LateMainCamera + 1)]
public sealed partial class StartBattleUi : FrontScreen
{
    /// <summary>
    /// The render layer of the attacked place with its battalions, and the one of things that only the preview of the battle shows.
    /// </summary>
    public const int FOCUS_LAYER = 30, BATTLE_LAYER = 31;

    public static StartBattleUi? instance;
    private static LevelClickable? targetLevel;
    /// <summary>The result of a battle that was decided by dice, while the screen still shows how it goes; otherwise null.</summary>
    private static BattleResult? outcome;

    public static bool canCancel { get; private set; }
    public static bool canAutoResolve { get; private set; }

    public Camera camera = null!;
    /// <summary>Where the attacked place lies in the camera's view.</summary>
    public Transform focusPoint = null!;
    public Transform[] attackerRoots = [], defenderRoots = [];
    public Canvas battleCanvas = null!;
    public SceneObject? buttonContainer;
    public Button? startButton, autoResolveButton, cancelButton;
    public Text? battleTitle, battleCount;

    private SoldierMiniature[] attackers = [], defenders = [];
    private TimedAction moveLevelAction = new(0.3f);
    private Vector3 originPosition;
    private Quaternion originRotation;
    private float originFov, targetFov;

    protected override void OnCreated()
    {
        instance = this;
        targetFov = camera.FieldOfView;
    }

    protected override void OnStarted()
    {
        Widgets.Fill(this);
        startButton!.Clicked += StartBattle;
        autoResolveButton!.Clicked += AutoBattle;
        cancelButton!.Clicked += CancelBattle;
        attackers = [.. attackerRoots.Select(MakeToken)];
        defenders = [.. defenderRoots.Select(MakeToken)];
        if (!IsOpen())
            Close();
    }

    private static SoldierMiniature MakeToken(Transform root)
    {
        var token = ConquestCampaign.instance.soldierPrefab.Copy(root.Object).Get<SoldierMiniature>()!;
        token.facing = [0, 0];
        token.SetRootTransform(root);
        token.Object.SetLayerOfTree(BATTLE_LAYER);
        return token;
    }

    public static void ShowBattleUi(LevelClickable attackedLevel, int attackers, bool canCancel, bool canAutoResolve)
    {
        targetLevel = attackedLevel;
        (StartBattleUi.canCancel, StartBattleUi.canAutoResolve) = (canCancel, canAutoResolve);
        if (instance)
            instance.Open(attackers);
    }

    public static void HideBattleUi()
    {
        if (instance)
            instance.Close();
        targetLevel = null;
    }

    public static bool IsOpen() => targetLevel;
    public override bool IsShown => IsOpen();
    public override bool MustBeAnswered => !canCancel;
    protected override Canvas Sheet => battleCanvas;

    public override bool StepBack()
    {
        CancelBattle();
        return true;
    }

    public static void CancelBattle()
    {
        if (canCancel)
            HideBattleUi();
    }

    public static void StartBattle()
    {
        if (targetLevel)
            ConquestCampaign.instance.StartBattle(targetLevel);
    }

    public static void AutoBattle()
    {
        if (!targetLevel)
            return;
        // The dice are cast: whoever sees himself lose can no longer call the battle off.
        canCancel = false;
        outcome = ConquestCampaign.instance.AutoBattle();
        if (instance)
            instance.Run(instance.PlayBattle(outcome));
        else
            EndBattle();
    }

    /// <summary>Ends a battle that was decided by dice: the campaign takes over its result, even if the player has not watched it to the end.</summary>
    public static void EndBattle()
    {
        if (outcome is null)
            return;
        ConquestCampaign.instance.ResolveBattleResult(outcome);
        outcome = null;
        HideBattleUi();
    }

    private void Open(int attackerCount)
    {
        OpenScreens.GiveWay();
        var (level, conquest) = (targetLevel!, ConquestCampaign.instance);
        SetLayers(level, FOCUS_LAYER, FOCUS_LAYER);
        battleTitle!.Value = level.owner == conquest.playerTeam
            ? GameManager.Localized("保卫 ", "DEFENDING ") + level.ShownName : GameManager.Localized("进攻 ", "ATTACKING ") + level.ShownName;
        var (attacker, defender) = (1 - level.owner, level.owner);
        battleCount!.Value = $"{Tag(attacker)}{attackerCount}</color> <sprite index=0>  {GameManager.Localized("对", "against")}  {Tag(defender)}{level.soldiers.Count}</color> <sprite index=0>";
        buttonContainer!.SetActive(true);
        (cancelButton!.Interactable, autoResolveButton!.Interactable) = (canCancel, canAutoResolve);
        cancelButton.Object.SetActive(canCancel);
        for (var i = 0; i < attackers.Length; i++)
        {
            Prepare(attackers[i], attackerRoots[i], attacker, i, i < attackerCount);
            attackers[i].PlayDropAnimation(0.4f + 0.05f * i);
        }
        for (var i = 0; i < defenders.Length; i++)
            Prepare(defenders[i], defenderRoots[i], defender, i, isShown: false);
        var eye = CommandRoomMainCamera.instance!;
        (originPosition, originRotation, originFov) = (eye.Transform.Position, eye.Transform.Rotation, eye.camera.FieldOfView);
        moveLevelAction.Start();
        camera.Enabled = battleCanvas.Enabled = true;

        static string Tag(int team) => ColorScheme.RichTextColorTagOfTeam(team);
    }

    private static void Prepare(SoldierMiniature token, Transform root, int team, int number, bool isShown)
    {
        token.SetTeam(team, armoured: number % 2 == 1);
        token.SetRootTransform(root);
        token.ResetTransform();
        token.Object.SetActive(isShown);
    }

    private void Close()
    {
        StopRoutines();
        camera.Enabled = battleCanvas.Enabled = false;
        if (targetLevel)
            SetLayers(targetLevel, CommandRoomClickable.LAYER, SoldierMiniature.LAYER);
        foreach (var token in attackers.Concat(defenders))
            token.Object.SetActive(false);
    }

    private static void SetLayers(LevelClickable level, int ground, int tokens)
    {
        foreach (var renderer in level.Object.GetAllInChildren<Renderer>(includeInactive: true))
            renderer.Object.Layer = ground;
        foreach (var soldier in level.soldiers)
            soldier.Object.SetLayerOfTree(tokens);
    }

    /// <summary>Moves the camera towards the attacked place, until the place lies in its view as <see cref="focusPoint"/> says.</summary>
    protected override void OnLateFrame()
    {
        if (!targetLevel || !camera.Enabled)
            return;
        var rotation = Quaternion.Inverse(focusPoint.LocalRotation);
        var position = targetLevel.Transform.Position - Vector3.Transform(focusPoint.LocalPosition, rotation);
        var t = moveLevelAction.Ratio();
        camera.Transform.SetPlace(Vector3.Lerp(originPosition, position, t), Quaternion.Slerp(originRotation, rotation, t));
        camera.FieldOfView = Maths.Lerp(originFov, targetFov, t);
    }

    [ResetsStatics]
    private static void Reset() => (instance, targetLevel, outcome, canCancel, canAutoResolve) = (null, null, null, false, false);
}
