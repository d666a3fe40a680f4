namespace Game;

/// <summary>
/// Holds what several parts of the game share for as long as it runs: the chosen weapons, the settings of the online services, and which
/// voice clip is played next. It is there before the first scene.
/// </summary>
public sealed partial class RunForever : Component
{
    public static RunForever ins = null!;

    /// <summary>Whether the online services could not be reached.</summary>
    public static bool NetError;

    /// <summary>The loadout that the player gets in his next life.</summary>
    public WeaponManager.LoadoutSet ChoseWeapons = new();
    /// <summary>Whether a bombardment is going on. Its launchers fire without a soldier.</summary>
    public bool IsZDShot;
    /// <summary>Whether the player's last attempt to board a vehicle succeeded.</summary>
    public bool IsCanShangChe = true;
    /// <summary>Weapons that the loadout screen recommends, unlocked for this run.</summary>
    public bool UnLockTSWP1, UnLockTSWP2, UnLockTSWP3;
    public string WeaoponName = "";
    /// <summary>
    /// Whether this version of the game is out of date. <see cref="TipWord"/> then tells the player so, and <see cref="Url"/> leads to the
    /// newer one.
    /// </summary>
    public bool VersionOut;
    public string Url = "", TipWord = "";
    public bool IsReviewMode, IsDazuRoFight, IsHaveBlood = true;
    /// <summary>The materials of flags over points of team 1 and of team 0.</summary>
    public Material? RedFlag, BlueFlag;
    /// <summary>Whether the benchmark of this machine may begin.</summary>
    public bool IsStartPaoFen;

    protected override void OnCreated()
    {
        if (ins)
        {
            Object.DestroyNow();
            return;
        }
        ins = this;
        Scenes.Keep(Object);
        ReadConfiguration();
        MatchEvents.Listen<ActorDied>(Audience.Sounds, CryVictory);
        MatchEvents.Listen<ActorSpawned>(Audience.Sounds, GreetPlayer);
    }

    /// <summary>
    /// Lets the benchmark of this machine begin after a short while. That happens only once, even if the player leaves before there is a
    /// result.
    /// </summary>
    public IEnumerator<Wait> PaoFenStart()
    {
        yield return Wait.Seconds(3);
        IsStartPaoFen = true;
        Preferences.Set("PaoFen", 1);
    }

    /// <summary>
    /// Checks whether the network can be reached, by asking for a test page. Does nothing in editions of the game that name no such page.
    /// </summary>
    public static void CheckNetCondition()
    {
        if (ins && ServiceSettings.Current.ProbeAddress is { Length: > 0 } address)
            ins.Run(CheckNetError(address));
    }

    /// <summary>Gives a reward for watching an advertisement to its end.</summary>
    public void ShowAdWithReward(Action reward) => RewardGate.Ask(this, reward);

    private static IEnumerator<Wait> CheckNetError(string address)
    {
        var answer = Web.Get(address, LONGEST_CONFIGURATION);
        yield return Wait.Work(answer);
        NetError = !answer.IsCompletedSuccessfully;
    }

    [ResetsStatics]
    private static void Reset()
    {
        ins = null!;
        NetError = false;
    }
}
