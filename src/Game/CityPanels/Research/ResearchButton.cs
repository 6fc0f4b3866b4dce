/*
 * Shows one research as a button in a tree, with a dial that fills while it is being learned.
 * Refresh asks ResearchUtils for the state, stores it, picks the background and starts or stops
 * the countdown, whose ticks call ShowProgress to fill the dial. State and IsLocked tell what the
 * last Refresh found; before the first one State is Available, the enum's zero value.
 */
namespace Solvane.Game.CityPanels;

/// <summary>A research in its tree.</summary>
public sealed class ResearchButton : TreeButton
{
    /// <summary>
    /// Refresh indexes this directly, so a ResearchState without an entry would throw.
    /// </summary>
    private static readonly Dictionary<ResearchState, string> backgrounds = new()
    {
        [ResearchState.Available] = "research_bg_available",
        [ResearchState.Unavailable] = "research_bg_unavailable",
        [ResearchState.Locked] = "research_bg_locked",
        [ResearchState.MaxLearned] = "research_bg_maxed",
        [ResearchState.Learning] = "research_bg_learned",
    };

    [Wired] private Image progressDial = null!;

    private readonly Countdown countdown;

    public ResearchButton() => countdown = new Countdown(this) { Ticked = ShowProgress };

    public ResearchState State { get; private set; }

    public override bool IsLocked => State == ResearchState.Locked;

    protected override string? Title => LanguageContextHelper.GetResearchNameFromMold(Subtype);

    public override void Refresh()
    {
        State = ResearchUtils.GetState(Subtype);
        bool isLearning = State == ResearchState.Learning;
        bool isMaxed = State == ResearchState.MaxLearned;
        int levels = SharedResearchUtils.NumberOfLevelsInSkill(Subtype);
        // A research of one level shows a count only while it is being learned; one of ten levels
        // at level 3 shows 3/10, and a maxed one shows none.
        bool hasProgress = isLearning || (levels > 1 && !isMaxed);
        ShowLook(backgrounds[State], isLearning || isMaxed || State == ResearchState.Available,
            isMaxed, hasProgress ? $"{ResearchUtils.GetLevel(Subtype)}/{levels}" : null);
        progressDial.Object.SetActive(isLearning);
        if (isLearning && GetResearch() is { } research)
            countdown.Start(research.GetUpgradeTimeRemaining, research.GetUpgradeDuration, Level, slider: null);
        else
            countdown.Stop();
    }

    public Research? GetResearch() => Player.GetCurrentPlayer()?.research.Get(Subtype);

    protected override void ShowIcon() => SpriteResourceUtils.SetResearchIconSprite(EnumUtils.GetResearchType(Subtype), Icon);

    private void ShowProgress()
    {
        if (GetResearch() is { } research)
            progressDial.FillAmount = EngineUtils.UpdateProgressSlider(research.GetUpgradeDuration(), research.GetUpgradeTimeRemaining());
    }
}
