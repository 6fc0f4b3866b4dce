/*
 * Sums up one research category and opens its tree on a click. Refresh adds up the known and the
 * highest levels of its researches for the label, slider and completion icon, and counts those in
 * state Available for the badge.
 */
namespace Solvane.Game.CityPanels;

/// <summary>A category of researches: how much of it the player knows, and how much can be begun now.</summary>
public sealed class ResearchOverviewComponent : Component
{
    [Wired] public ResearchCategoryType categoryType;
    [Wired] private Label label = null!;
    [Wired] private Slider progressSlider = null!;
    [Wired] private Label progressLabel = null!;
    [Wired] private CountBadge availableBadge = null!;
    [Wired] private Image completeIcon = null!;

    public void Refresh()
    {
        IReadOnlyList<ResearchMold> researches = ResearchUtils.GetResearches(categoryType);
        int points = researches.Sum(research => ResearchUtils.GetLevel(research.subtype));
        int maximum = researches.Sum(research => research.GetMaxLevel());
        label.Text = ResearchUtils.GetName(categoryType);
        progressLabel.Text = $"{points}/{maximum}";
        // The cast comes before the division, so 3 of 12 gives 0.25 and not 0. A category without
        // levels would divide 0 by 0 and give NaN.
        progressSlider.SetSilently(maximum == 0 ? 0 : (float)points / maximum);
        completeIcon.Object.SetActive(points == maximum);
        availableBadge.SetValue(researches.Count(research => ResearchUtils.GetState(research.subtype) == ResearchState.Available));
    }

    private void OnButtonClick() => UIController.Show<ResearchPanel>(window => window.Init(categoryType));
}
