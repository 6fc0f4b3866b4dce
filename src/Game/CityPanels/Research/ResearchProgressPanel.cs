/*
 * Shows either the timer of a research or one of two texts when there is none. SetCurrentResearch
 * switches the parts on and off and keeps the research in a field, from which a later click on the
 * info button takes its subtype.
 */
namespace Solvane.Game.CityPanels;

/// <summary>What is being researched, with a button to be done sooner, or why the researchers have nothing to do.</summary>
public sealed class ResearchProgressPanel : Component
{
    [Wired] private ExpandedTimerComponentPanel currentResearch = null!;
    [Wired] private Label idleText = null!;
    [Wired] private Label completeText = null!;
    [Wired] private Button extendedInfoButton = null!;

    private Research? shown;

    public void SetCurrentResearch(Research? research)
    {
        shown = research;
        GameTimer? timer = research?.GetTimer();
        currentResearch.Object.SetActive(timer != null);
        extendedInfoButton.Object.SetActive(timer != null && ResearchLevelGrids.Exists(research!.subtype));
        // IsComplete is asked only without a timer, for it goes through the researches until one
        // has levels left.
        bool isComplete = timer == null && ResearchUtils.IsComplete();
        completeText.Object.SetActive(isComplete);
        idleText.Object.SetActive(timer == null && !isComplete);
        if (timer != null)
            currentResearch.Init(timer);
    }

    private void OnResearchShowExtendedInfoClick()
    {
        // Copied to a local, so the delegate keeps this research even if the field changes later.
        if (shown is { subtype: var subtype })
            ExtendedInfoPanel.Open(() => ResearchLevelGrids.Of(subtype));
    }
}
