namespace Game;

/// <summary>Deploying: how the player gets from the loadout screen into the battle.</summary>
public sealed partial class LoadoutUi
{
    private const float SECONDS_TO_TOUCH = 1, TREMBLING = 24, LEAST_SOLDIER = 180;

    public Button? closeButton;
    public Text? deployText, placeText, priceText, tasksText;
    /// <summary>The text that says where the player starts. Hidden where that is left to chance.</summary>
    public SceneObject? start;
    /// <summary>The text below the map: how to choose another place to start, or why there is none.</summary>
    public Text? mapHelp;
    /// <summary>The text that tells the player that the place where he wanted to start was lost.</summary>
    public Text? lostText;
    /// <summary>What is shown only while the player's soldier is alive.</summary>
    public SceneObject? living;
    /// <summary>The player's own soldier, shown while the screen has no picture of the killer to show.</summary>
    public SceneObject? ownSoldier;
    /// <summary>The space that the rest of the column leaves for the soldier. If it is too low, he is not shown.</summary>
    public RectTransform? soldierRoom;
    /// <summary>The tasks of a mission, shown in place of the button to the battle plan.</summary>
    public SceneObject? tasks;
    private TimedAction settling = new(0.2f);
    private Vector2 mouseAtStart;
    private int shownTasks;

    /// <summary>
    /// Opens the screen at the beginning of a match. A player who touches nothing is soon sent into the battle, unless he has only one life.
    /// </summary>
    public void SetupGameUi()
    {
        var player = FpsActorController.instance;
        if (!InMatch || !player || player.HasAcceptedLoadout || !player.actor.dead || GameManager.IsSpectating() || ConfigFlagsUi.IsOpen()
            || GameModeBase.instance is { IsAlive: true, OffersLoadout: false })
            return;
        Show(tactics: false);
        if (GivesOneLife)
            return;
        settling.Start();
        Schedule(nameof(NewDeploy), NewDeploy, SECONDS_TO_TOUCH);
    }

    /// <summary>Gives the player all the time that he needs: the screen no longer sends him into the battle by itself.</summary>
    public void WaitForPlayer() => Cancel(nameof(NewDeploy));

    protected override void OnFrame()
    {
        if (!InMatch || !uiCanvas.Enabled || FpsActorController.instance is not { IsAlive: true } player)
            return;
        veil.Alpha = Math.Clamp((Clock.Time - seenFrom) / FADE_TIME, 0, 1);
        uiCanvas.CatchesPointer = IsSeen();
        if (!IsSeen())
            return;
        FillLostAreas();
        if (IsScheduled(nameof(NewDeploy)) && IsTouched())
            WaitForPlayer();
        var dead = player.actor.dead;
        ShowState(dead);
        if (OpenScreens.Front != this || !(Input.IsPressed(KeyCode.Return) || Input.IsPressed(KeyCode.KeypadEnter) || Input.IsPressed(KeyCode.Space)))
            return;
        if (targetSlot != NO_SLOT)
            CancelWeaponSelection();
        else if (dead)      // a living soldier would die first: that takes a click
            NewDeploy();
    }

    /// <summary>Whether the mode itself says where the player starts, as missions do. Such a match has no battle plan.</summary>
    private static bool IsSent => GameModeBase.instance is { IsAlive: true, StartPlace: not null };
    private static bool GivesOneLife => GameModeBase.instance is { IsAlive: true, GivesOneLife: true };

    private bool IsTouched()
    {
        if (!settling.TrueDone())
            mouseAtStart = Input.MousePosition;     // the pointer jumps when the cursor is set free
        return Input.AnyKeyDown || Vector2.Distance(Input.MousePosition, mouseAtStart) > TREMBLING;
    }

    /// <summary>Shows what the buttons do now. The button into the battle is bright only for the dead.</summary>
    private void ShowState(bool dead)
    {
        deployText!.Value = multiLangConst.GetValue(dead ? "进入战斗" : "复活");
        ShowStart();
        ShowLoss();
        ShowTasks();
        ownSoldier!.SetActive(!showsTactics && targetSlot == NO_SLOT && !KillCamera.IsShown && soldierRoom!.Size.Y >= LEAST_SOLDIER);
        if (living!.ActiveSelf != dead)
            return;
        living.SetActive(!dead);
        priceText!.Object.SetActive(!GivesOneLife);
        ShowDeployButton();
        deployButton!.Style = dead ? "primary" : "normal";
        deployText.Color = Styles.Color(dead ? "onAccent" : "text");
    }

    /// <summary>Whether the player may choose where he starts; in some modes he may do so only once.</summary>
    private static bool ChoosesStart => !IsSent && MinimapUi.instance is { IsAlive: true, playerCanSelectSpawnPoint: true };
    private static bool HasNoPoint => !ActorManager.TeamHasAnySpawnPoint(GameManager.PlayerTeam());

    private void ShowStart()
    {
        start!.SetActive(IsSent || ChoosesStart);
        mapHelp!.Object.SetActive(ChoosesStart && !showsTactics);
        mapHelp.Value = HasNoPoint ? SpawnCountdownUi.NoPointText : GameManager.Localized("点击地图上己方的圆点，换一个出击地点。", "Click a point of your side on the map to start somewhere else.");
        var place = MinimapUi.instance ? MinimapUi.instance.NextSpawnPoint : null;
        placeText!.Value = GameModeBase.instance is { IsAlive: true, StartPlace: { } given } ? given : place ? FlagArrow.NameOf(place)
            : HasNoPoint ? GameManager.Localized("暂无", "Nowhere for now") : GameManager.Localized("己方任意地点", "Any place of your side");
        priceText!.Value = ChoosesStart ? GameManager.Localized("重新部署会牺牲现在的士兵：", "To start anew costs the life of your soldier:")
            : ActorManager.AliveActorsOnTeam(GameManager.PlayerTeam()).Count > 1 ? GameManager.Localized("现在的士兵会牺牲，你将接替一名战友：", "Your soldier dies, and you go on as a comrade:")
            : GameManager.Localized("你是己方最后一人：他一死，战斗就输了：", "With you, the last of your side, the battle is lost:");
    }

    /// <summary>Shows the tasks of a mission, so that the player can choose the right weapons.</summary>
    private void ShowTasks()
    {
        tasks!.SetActive(IsSent);
        tacticsButton!.Object.SetActive(!IsSent);
        if (!IsSent || !ObjectiveUi.instance || ObjectiveUi.instance.entries.Count == shownTasks)
            return;
        shownTasks = ObjectiveUi.instance.entries.Count;
        tasksText!.Value = string.Join('\n', ObjectiveUi.instance.entries.Where(static task => task && !task.isCompleted).Select(static task => task.text!.Value));
    }

    /// <summary>Shows the button into the battle, but not while a weapon is being chosen, nor to a living player who has only one life.</summary>
    private void ShowDeployButton() => deployButton!.Object.SetActive(targetSlot == NO_SLOT && !(living!.ActiveSelf && GivesOneLife));

    /// <summary>Tells the player that the place he had chosen was lost, until he chooses another one.</summary>
    private void ShowLoss()
    {
        var map = MinimapUi.instance;
        if (!map)
            return;
        if (map.LeaveLostPoint() is { IsAlive: true } lost)
        {
            var name = FlagArrow.NameOf(lost);
            lostText!.Value = GameManager.Localized($"{name} 已失守，你将从别处出击。", $"{name} is lost: you start elsewhere now.");
        }
        else if (map.selectedSpawnPoint || HasNoPoint)
            lostText!.Value = "";
    }

    /// <summary>Goes into the battle as a soldier of the chosen class, if that class is unlocked.</summary>
    public void NewDeploy()
    {
        if (ModelPanelUI.MayDeploy())
            OnDeployClick();
    }

    /// <summary>Sends a dead player into the battle. A living one dies first, and comes back with his new choice.</summary>
    public void OnDeployClick()
    {
        var player = FpsActorController.instance;
        if (!player)
            return;
        ShowDeploymentTab();
        if (player.actor.dead)
            player.CloseLoadout();
        else
            player.actor.Damage(null, new(200, 0, player.actor.CenterPosition(), Vector3.UnitZ, Vector3.Zero) { isPiercing = true });
    }

    private static void CloseByPlayer()
    {
        if (FpsActorController.instance)
            FpsActorController.instance.CloseLoadout();
    }
}
