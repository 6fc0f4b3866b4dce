namespace Solvane.Game.CityPanels;

/// <summary>What is being researched, with a button to be done sooner, or that the researchers have nothing to do.</summary>
public sealed class ResearchProgressPanel : Component
{
    [Wired] private ExpandedTimerComponentPanel currentResearch = null!;
    [Wired] private Label idleText = null!;

    public void SetCurrentResearch(Research? research)
    {
        GameTimer? timer = research?.GetTimer();
        currentResearch.Object.SetActive(timer != null);
        idleText.Object.SetActive(timer == null);
        if (timer != null)
            currentResearch.Init(timer);
    }
}
