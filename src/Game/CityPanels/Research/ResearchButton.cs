namespace Solvane.Game.CityPanels;

/// <summary>A research in its tree: its icon, how far the player has come with it, and whether it can go on.</summary>
public sealed class ResearchButton : Component
{
    private static readonly Dictionary<ResearchState, (string Background, Colour Shade)> looks = new()
    {
        [ResearchState.Available] = ("research_bg_available", TextUtils.mainColor),
        [ResearchState.Unavailable] = ("research_bg_unavailable", TextUtils.inactiveColor),
        [ResearchState.Locked] = ("research_bg_locked", TextUtils.inactiveColor),
        [ResearchState.MaxLearned] = ("research_bg_maxed", TextUtils.mainColor),
        [ResearchState.Learning] = ("research_bg_learned", TextUtils.mainColor),
    };

    [Wired] private Image background = null!;
    [Wired] private Image researchIcon = null!;
    [Wired] private Image padlock = null!;
    [Wired] private Image maxedStar = null!;
    [Wired] private Image highlight = null!;
    [Wired] private Image progressDial = null!;
    [Wired] private UIRect levelLabel = null!;
    [Wired] private Label level = null!;

    private readonly Countdown countdown;
    private ResearchPanel panel = null!;

    public ResearchButton() => countdown = new Countdown(this) { Ticked = ShowProgress };

    public string Subtype { get; private set; } = "";

    public ResearchState State { get; private set; }

    public void Init(ResearchPanel owner, string subtype)
    {
        (panel, Subtype, Object.Name) = (owner, subtype, subtype);
        SpriteResourceUtils.SetResearchIconSprite(EnumUtils.GetResearchType(subtype), researchIcon);
        Refresh();
    }

    public void Refresh()
    {
        State = ResearchUtils.GetState(Subtype);
        var (sprite, shade) = looks[State];
        SpriteResourceUtils.SetResearchUISprite(sprite, background);
        researchIcon.Colour = level.Colour = shade;
        padlock.Object.SetActive(State == ResearchState.Locked);
        maxedStar.Object.SetActive(State == ResearchState.MaxLearned);
        bool isLearning = State == ResearchState.Learning;
        progressDial.Object.SetActive(isLearning);
        int levels = SharedResearchUtils.NumberOfLevelsInSkill(Subtype);
        levelLabel.Object.SetActive(isLearning || (levels > 1 && State != ResearchState.MaxLearned));
        level.Text = $"{ResearchUtils.GetLevel(Subtype)}/{levels}";
        if (isLearning && GetResearch() is { } research)
            countdown.Start(research.GetUpgradeTimeRemaining, research.GetUpgradeDuration, level, slider: null);
        else
            countdown.Stop();
    }

    public void SetSelected(bool isSelected) => highlight.Object.SetActive(isSelected);

    public Research? GetResearch() => Player.GetCurrentPlayer()?.research.Get(Subtype);

    private void ShowProgress()
    {
        if (GetResearch() is { } research)
            progressDial.FillAmount = EngineUtils.UpdateProgressSlider(research.GetUpgradeDuration(), research.GetUpgradeTimeRemaining());
    }

    private void OnClick() => panel.OnButtonClick(this);
}
