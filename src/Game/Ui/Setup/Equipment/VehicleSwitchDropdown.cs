namespace Game;

/// <summary>
/// Lets the player choose which vehicle or turret of one kind the teams get. One list sets it for both teams; two more, shown while the page is
/// about a single team, set it for each. If the teams differ, the list for both shows each team's choice in its colour.
/// </summary>
public abstract class VehicleSwitchDropdown : Component
{
    [State] public Dropdown dropdownShared = null!;
    /// <summary>The list of the blue team, then that of the red one.</summary>
    [State] public readonly Dropdown[] dropdownTeam = new Dropdown[2];
    /// <summary>The template that each option stands for; null for no vehicle at all.</summary>
    [State] public readonly List<SceneObject?> prefabs = [];
    [State] public readonly List<string> shortNames = [];
    [State] public bool ignoreCallback;

    /// <summary>The list that the player sees.</summary>
    internal Dropdown Shown => Array.Find([dropdownShared, .. dropdownTeam], list => list.Object.ActiveSelf)!;
    /// <summary>All vehicles or turrets of this kind that content packs bring.</summary>
    internal abstract List<SceneObject> FromPacks { get; }
    protected abstract SceneObject? BuiltIn { get; }
    protected abstract SceneObject? CurrentOf(TeamInfo team);
    protected abstract void Give(TeamInfo team, SceneObject? prefab);

    public void Setup()
    {
        if (dropdownShared)
            return;
        dropdownShared = Get<Dropdown>()!;
        dropdownShared.Changed += OnSharedDropdownChanged;
    }

    public void Clear()
    {
        ignoreCallback = true;
        dropdownShared.ClearOptions();
        prefabs.Clear();
        shortNames.Clear();
        foreach (var copy in dropdownTeam)
            if (copy)
                copy.Object.DestroyNow();
    }

    /// <summary>Fills the list with the current options: the game's own, nothing, and what packs have brought.</summary>
    public void AddOptions()
    {
        Add(BuiltIn, GameManager.Localized("原版", "ORIGINAL"));
        Add(null, GameManager.Localized("无", "none"), static name => $"<color=#ffffff80>{name}</color>");
        foreach (var prefab in FromPacks)
            Add(prefab, prefab.Get<Vehicle>()!.name, name => $"{name} - {ModManager.GetVehiclePrefabSourceMod(prefab)?.title}");
        CloneDropdowns();

        void Add(SceneObject? prefab, string name, Func<string, string>? form = null)
        {
            prefabs.Add(prefab);
            shortNames.Add(name);
            dropdownShared.Options.Add(form?.Invoke(name) ?? name);
        }
    }

    private void CloneDropdowns()
    {
        for (var team = 0; team < dropdownTeam.Length; team++)
        {
            var copy = Object.Copy(Transform.Parent!.Object);
            copy.Get<VehicleSwitchDropdown>()!.DestroyNow();
            var list = dropdownTeam[team] = copy.Get<Dropdown>()!;
            list.Options = [.. dropdownShared.Options];
            list.SetWithoutEvent(0);
            list.Changed += team == 0 ? OnTeamEagleDropdownChanged : OnTeamTolvanDropdownChanged;
        }
        dropdownShared.SetWithoutEvent(0);
        ignoreCallback = false;
        ShowShared();
    }

    /// <summary>Selects, in a team's list, the vehicle or turret that the team has now.</summary>
    public void Load(TeamInfo info, int team)
    {
        var current = CurrentOf(info);
        dropdownTeam[team].Value = current ? FromPacks.IndexOf(current) is >= 0 and var k ? 2 + k : 0 : 1;
    }

    public void Save(TeamInfo info, int team) => Give(info, GetPrefab(team));
    public SceneObject? GetPrefab(int team) => prefabs[dropdownTeam[team].Value];

    public void ShowShared() => ShowOnly(dropdownShared);
    public void ShowTeam(int team) => ShowOnly(dropdownTeam[team]);

    private void ShowOnly(Dropdown shown)
    {
        foreach (var list in (ReadOnlySpan<Dropdown>)[dropdownShared, .. dropdownTeam])
            list.Object.SetActive(list == shown);
    }

    /// <summary>Chooses an option as if the player had done so in the list that he sees.</summary>
    public void ApplyPresetValue(int index) => Shown.Value = index;

    public void OnSharedDropdownChanged(int option)
    {
        if (ignoreCallback)
            return;
        ignoreCallback = true;
        foreach (var list in dropdownTeam)
            list.Value = option;
        VehicleSwitch.instance!.VehicleDropdownChanged();
        ignoreCallback = false;
    }

    public void OnTeamEagleDropdownChanged(int option) => OnTeamDropdownChanged();
    public void OnTeamTolvanDropdownChanged(int option) => OnTeamDropdownChanged();

    private void OnTeamDropdownChanged()
    {
        UpdateMixedOption();
        if (ignoreCallback)
            return;
        ignoreCallback = true;
        var (blue, red) = (dropdownTeam[0].Value, dropdownTeam[1].Value);
        dropdownShared.Value = blue == red ? blue : dropdownShared.Options.Count - 1;
        dropdownShared.RefreshShownValue();
        VehicleSwitch.instance!.VehicleDropdownChanged();
        ignoreCallback = false;
    }

    /// <summary>Adds an option that shows both teams' choices to the list for both, but only while the teams differ.</summary>
    private void UpdateMixedOption()
    {
        dropdownShared.Options.RemoveRange(prefabs.Count, dropdownShared.Options.Count - prefabs.Count);
        if (dropdownTeam[0].Value != dropdownTeam[1].Value)
            dropdownShared.Options.Add($"{Named(0)} / {Named(1)}");
    }

    private string Named(int team) => $"{ColorScheme.RichTextColorTagOfTeam(team)}{shortNames[dropdownTeam[team].Value]}</color>";
}
