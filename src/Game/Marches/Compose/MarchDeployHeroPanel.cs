using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Marches;

/// <summary>Whether the hero comes along. Who joins a rally or helps an ally sees there how much room is left instead.</summary>
public sealed class MarchDeployHeroPanel : Component
{
    [Wired] private HeroPlacePanel heroBox = null!;
    [Wired] private Toggle heroToggle = null!;
    [Wired] private UIRect capacityBox = null!;
    [Wired] private Label capacityText = null!;
    [Wired] private Slider capacitySlider = null!;

    private StagingMarch stagingMarch = null!;
    private BalancedSliderController troops = null!;

    /// <summary>The player takes the hero along, or leaves it at home.</summary>
    public Signal Toggled { get; } = new();

    public void Init(StagingMarch march, BalancedSliderController chosenTroops)
    {
        (stagingMarch, troops) = (march, chosenTroops);
        bool showsCapacity = !MarchSteps.TakesHero(march.Intent);
        heroBox.Object.SetActive(!showsCapacity);
        capacityBox.Object.SetActive(showsCapacity);
        UpdateCapacity();
        March composed = march.March!;
        heroToggle.Object.SetActive(!showsCapacity && heroBox.Show(composed.owner!, march.GetOrigin(), march.GetTarget<City>()));
        heroToggle.SetSilently(composed.HasHero());
    }

    public bool IsHeroIncluded() => heroToggle.IsOn;

    /// <summary>The hero is in the city, and the march has a place for it.</summary>
    public bool CanTakeHero => heroToggle.Object.ActiveSelf;

    public void SetCheckboxChecked(bool isChecked) => heroToggle.SetSilently(isChecked);

    /// <summary>How full the rally, or the ally's city, gets with the chosen troops.</summary>
    public void UpdateCapacity()
    {
        if (stagingMarch.GetHostRoom() is not var (taken, room))
        {
            (capacityText.Text, capacitySlider.Value) = (GetText("calculating_text"), 0);
            return;
        }

        long count = taken + troops.GetTotalAmount();
        capacityText.Text = $"{TextUtils.DisplayShortenedValue(count)}/{TextUtils.DisplayShortenedValue(room)}";
        capacitySlider.SetSilently(EngineUtils.UpdateProgressSlider(room, room - count));
    }

    protected override void HandleCreated() => heroToggle.Changed.Add(_ => Toggled.Raise());
}
