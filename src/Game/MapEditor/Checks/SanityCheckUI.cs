namespace Game;

/// <summary>Lists what the map still lacks. A click on a line leads to the place where it can be fixed.</summary>
public class SanityCheckUI : WindowBase
{
    public Text? textProblemCounter;
    public ListView? listViewProblems;

    private ValidationRule[] rules = [];

    protected override void OnCreated() => Widgets.Fill(this);
    protected override void OnInitialize() => rules = ValidationRule.FindAll();
    protected override void OnShow() => IsLevelValid();

    protected bool IsLevelValid()
    {
        listViewProblems!.Object.SetActive(true);
        listViewProblems.Clear();
        var isValid = true;
        foreach (var rule in rules)
            if (!rule.Validate(out var problem))
            {
                listViewProblems.Add(multiLangConst.GetValue(problem.message), problem.openDetails);
                isValid = false;
            }
        textProblemCounter!.Value = multiLangConst.GetValue(isValid ? "No problems found!" : "Please fix the following problems:");
        listViewProblems.Object.SetActive(!isValid);
        return isValid;
    }
}
