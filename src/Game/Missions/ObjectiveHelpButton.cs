namespace Solvane.Game.Missions;

/// <summary>
/// Leads to where an objective can be met, speeds up the work for it, or ends that for free. It is gone where there is no help.
/// </summary>
[LanguageKeys]
public sealed class ObjectiveHelpButton : Component
{
    private const string ShowMeKey = "show_me_recommended_mission";
    private const string FreeKey = "free_recommended_mission";

    [Wired] private Button showMeButton = null!;
    [Wired] private Image showMeIcon = null!;
    [Wired] private Label showMeLabel = null!;

    private Objective? objective;
    private int level;
    private ButtonType leadingLook;

    /// <summary>What the button has offered when it was last drawn.</summary>
    public MissionUtils.ShowMeButtonType Offer { get; private set; }

    /// <summary>What it would offer now.</summary>
    public MissionUtils.ShowMeButtonType NewOffer =>
        objective == null ? MissionUtils.ShowMeButtonType.Disabled : MissionUtils.GetShowMeButtonState(Category, level, Requirements);

    private ObjectiveCategoryType Category => ObjectiveCategoryTypeConverter.Get(objective?.Category?.subtype);

    private IReadOnlyList<Requirement> Requirements => objective?.GetLevelAt(level)?.requirements ?? [];

    /// <param name="shown">The objective.</param>
    /// <param name="shownLevel">The level that is asked for.</param>
    /// <param name="look">The button while it only leads somewhere.</param>
    public void Init(Objective shown, int shownLevel, ButtonType look = ButtonType.PrimaryActive)
    {
        (objective, level, leadingLook) = (shown, shownLevel, look);
        Refresh();
    }

    public void Refresh()
    {
        if (objective == null)
            return;
        Offer = NewOffer;
        showMeButton.Object.SetActive(MissionUtils.CanShowHelpButton(objective, level));
        showMeIcon.Object.SetActive(Offer == MissionUtils.ShowMeButtonType.SpeedUp);
        (ButtonType look, string text) = Offer switch
        {
            MissionUtils.ShowMeButtonType.SpeedUp => (ButtonType.PrimaryActive, ""),
            MissionUtils.ShowMeButtonType.FreeComplete => (ButtonType.GreenActive, LanguageContext.GetText(FreeKey)),
            _ => (leadingLook, LanguageContext.GetText(ShowMeKey)),
        };
        ButtonUtils.ChangeButtonType(look, showMeButton);
        showMeLabel.Text = text;
    }

    private void OnShowMeClick()
    {
        if (objective == null)
            return;
        if (NewOffer == MissionUtils.ShowMeButtonType.FreeComplete && Requirements is [{ TargetSubtype: { } target }, ..])
            MissionUtils.MissionFreeCompleteOnClick(this, Category, target);
        else
            MissionUtils.MissionHelpOnClick(objective, level);
    }
}
