using static Solvane.ClientCore.Localization.LanguageContext;

namespace Solvane.Game.Marches;

/// <summary>
/// Where the player's hero is, and whether it comes along. Who joins a rally or helps an ally sees there how much room is left instead.
/// </summary>
[LanguageKeys]
public sealed class MarchDeployHeroPanel : Component
{
    private const string Calculating = "calculating_text";

    private static readonly Colour heroImageUnavailableColour = new(0.41f, 0.49f, 0.74f);

    [Wired] private UIRect heroBox = null!;
    [Wired] private Image heroPortrait = null!;
    [Wired] private Image heroFrame = null!;
    [Wired] private Image statusIcon = null!;
    [Wired] private Label statusText = null!;
    [Wired] private Label timerText = null!;
    [Wired] private Toggle heroToggle = null!;
    [Wired] private UIRect capacityBox = null!;
    [Wired] private Label capacityText = null!;
    [Wired] private Slider capacitySlider = null!;

    private StagingMarch stagingMarch = null!;
    private BalancedSliderController troops = null!;

    /// <summary>What the player waits for, with the seconds until then; null when there is nothing to wait for.</summary>
    private Func<(string What, long Seconds)>? wait;

    /// <summary>The player takes the hero along, or leaves it at home.</summary>
    public Signal Toggled { get; } = new();

    public void Init(StagingMarch march, BalancedSliderController chosenTroops)
    {
        (stagingMarch, troops) = (march, chosenTroops);
        bool showsCapacity = march.Intent is MarchIntent.JoinRally or MarchIntent.Assist;
        heroBox.Object.SetActive(!showsCapacity);
        capacityBox.Object.SetActive(showsCapacity);
        UpdateCapacity();
        if (!showsCapacity)
            Refresh();
    }

    public bool IsHeroIncluded() => heroToggle.IsOn;

    public void SetCheckboxChecked(bool isChecked) => heroToggle.SetSilently(isChecked);

    /// <summary>How full the rally, or the ally's city, gets with the chosen troops.</summary>
    public void UpdateCapacity()
    {
        if (stagingMarch.GetTargetRally() is { } rally)
            ShowCapacity(rally.GetUnitCount(), rally.GetRallyCapacity());
        else if (stagingMarch.GetStationCity() is { } city)
            ShowCapacity(city._station_unit_count, city._station_capacity);
        else
            (capacityText.Text, capacitySlider.Value) = (GetText(Calculating), 0);
    }

    protected override void HandleCreated() => heroToggle.Changed.Add(_ => Toggled.Raise());

    protected override void HandleEnabled() => Repeat(nameof(UpdateTimer), 0, 1, UpdateTimer);

    protected override void HandleDisabled() => Cancel(nameof(UpdateTimer));

    private void ShowCapacity(long present, long capacity)
    {
        long count = present + troops.GetTotalAmount();
        capacityText.Text = $"{TextUtils.DisplayShortenedValue(count)}/{TextUtils.DisplayShortenedValue(capacity)}";
        capacitySlider.SetSilently(EngineUtils.UpdateProgressSlider(capacity, capacity - count));
    }

    private void Refresh()
    {
        March march = stagingMarch.March!;
        Player owner = march.owner!;
        Hero? hero = owner.GetHero() ?? owner.GetHeroCapturedByEnemy();
        Hero? present = stagingMarch.GetOrigin()?.GetDeployableHero();
        HeroLocationType place = owner.GetHeroLocation();
        ShowPortrait(hero, isAvailable: present != null);
        heroToggle.Object.SetActive(present != null);
        heroToggle.SetSilently(march.HasHero());
        wait = null;
        if (present != null)
        {
            ShowStatus(Label.Escape(present.Name), null);
            return;
        }

        switch (place)
        {
            case HeroLocationType.Captured:
                ShowStatus(GetText("invader_hero_captured"), "hero_status_captured");
                wait = () => (GetText("invader_release_time"), TimeUntil(hero?.ReturnTime ?? 0));
                break;
            case HeroLocationType.Hospital:
                ShowStatus(GetText("invader_hero_hospitalized"), "hero_status_dead");
                wait = () => (GetText("invader_resurrection_time"), TimeUntil(hero?.ReturnTime ?? 0));
                break;
            case HeroLocationType.March:
                ShowStatus(GetText("invader_hero_deployed"), "hero_status_deployed");
                wait = () => owner.GetHeroMarch() is { } away ? (MarchStageTexts.Of(away), away.GetStageTimeRemaining()) : ("", 0);
                break;
            case HeroLocationType.PrimaryHeroStructure when owner.GetHeroCity() is { } city:
                ShowStatus(GetText("invader_hero_unavailable"), "hero_status_home");
                timerText.Text = (city.IsOutpost() ? GetText("outpost_text") + " " : "") + Label.Escape(city.GetDisplayName() ?? "");
                break;
            default:
                ShowStatus(GetText("panel_title_hero"), null);
                break;
        }

        UpdateTimer();
    }

    private void ShowPortrait(Hero? hero, bool isAvailable)
    {
        heroPortrait.Object.SetActive(hero != null);
        if (hero != null)
            SpriteResourceUtils.SetHeroThumbnailSprite((HeroAvatarType)hero.Icon, heroPortrait);
        heroPortrait.Colour = isAvailable ? Colour.White : heroImageUnavailableColour;
        heroPortrait.OwnMaterial().SetFloat("_Sat", isAvailable ? 1 : 0);
        heroFrame.Sprite = isAvailable
            ? ResourceManager.GetMarchResources()?.deployHeroBackground
            : ResourceManager.GetMarchResources()?.deployHeroUnavailableBackground;
    }

    private void ShowStatus(string text, string? icon)
    {
        (statusText.Text, timerText.Text) = (text, "");
        statusIcon.Object.SetActive(icon != null);
        if (icon != null)
            SpriteResourceUtils.SetBundleSprite(icon, statusIcon);
    }

    private void UpdateTimer()
    {
        if (wait?.Invoke() is not var (what, seconds))
            return;
        timerText.Text = $"{what} {(seconds < 1 ? GetText(Calculating) : TimeUtils.GetTimeDurationText(seconds))}";
    }

    private static long TimeUntil(long time) => time - TimerManager.GetServerTimeSeconds();
}
