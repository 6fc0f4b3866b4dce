/*
 * Shows one march that is under way to found an outpost. Open creates the popup and passes the
 * march to PopulatePanel, which fills the labels once from it. After that only the vehicle count
 * is kept current, through the item event, while the march event removes the window when this
 * march completes or is recalled.
 */
using System.Globalization;
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Realms;

/// <summary>A march that is on its way to found an outpost: which one, how far away, and who goes with the vehicle.</summary>
[LanguageKeys]
public sealed class OutpostBuildPanel : WindowPanel
{
    /// <summary>
    /// Opacity of the portrait when the hero shown does not travel with the march.
    /// </summary>
    private const float AtHome = 0.35f;

    [Wired] private Image resourceTargetIcon = null!;
    [Wired] private Label resourceTargetDestinationLabel = null!;
    [Wired] private Label coordinatesLabel = null!;
    [Wired] private Label distanceLabel = null!;
    [Wired] private Image heroPortrait = null!;
    [Wired] private SceneObject heroCheckmark = null!;
    [Wired] private Label marchTimeLabel = null!;
    [Wired] private Label availableMOVLabel = null!;
    [Wired] private Label troopsLabel = null!;
    [Wired] private Label powerLabel = null!;

    private March march = null!;

    public OutpostBuildPanel()
    {
        this.ListenAlways(hub => hub.MarchEvent, (_, args) =>
        {
            // There is an outpost now, or the vehicle has turned around.
            if (args.march == march && args.eventType is MarchEventType.MarchComplete or MarchEventType.MarchRecall)
                ActivityManager.Remove(GetType(), includeContentPanels: false);
        });
        this.WhenItemsChange(ShowVehicles);
    }

    public static void Open(March march) => UIController.Show<OutpostBuildPanel>(window => window.PopulatePanel(march), PanelType.Popup);

    public void PopulatePanel(March shown)
    {
        // Has to be set first, as ShowHero and the click handlers read the field and not the
        // parameter.
        march = shown;
        // The player may not have seen the map yet, but the march knows where it goes.
        bool isField = march.DestinationSubtype == SharedPlayerUtils.GetService<IMarchService>()?.GetHarvestOutpostLocationSubtype();
        MarchResources pictures = ResourceManager.GetMarchResources();
        resourceTargetIcon.Sprite = isField ? pictures.iconOutpostHarvest : pictures.iconOutpostStrategic;
        resourceTargetDestinationLabel.Text = GetText(isField ? "harvest_outpost_text" : "strategic_outpost_text");
        coordinatesLabel.Text = TextUtils.Tile(march.DestinationX, march.DestinationY);
        distanceLabel.Text = TextUtils.FromHome(march.GetRoundedDistance(1));
        ShowHero();
        // This is the length of the whole stage, not the time left: a stage from 1000 to 1300
        // gives 300 however late the window is opened.
        marchTimeLabel.Text = TimeUtils.GetTimeDurationText(march.StageCompleteTime - march.StageStartTime);
        ShowVehicles();
        troopsLabel.Text = TextUtils.DisplayShortenedValue(march.GetTotalUnitCount());
        powerLabel.Text = TextUtils.DisplayShortenedValue(march.GetTotalPower());
    }

    /// <summary>
    /// Runs when the window is filled and again on each item change, so the count and its colour
    /// stay together: the problem colour at 0, the highlighted one from 1 up.
    /// </summary>
    private void ShowVehicles()
    {
        int owned = OutpostVehicleOffer.Owned;
        availableMOVLabel.Text = owned.ToString(CultureInfo.CurrentCulture);
        availableMOVLabel.Colour = owned > 0 ? TextUtils.highlightedColor : TextUtils.problemColor;
    }

    private void ShowHero()
    {
        // Falls back to the hero from HeroContext if the march has none. That one appears faded
        // and without the checkmark, and with neither the portrait is hidden.
        Hero? hero = march.Hero ?? HeroContext.Shown;
        heroPortrait.Object.SetActive(hero != null);
        heroCheckmark.SetActive(march.HasHero());
        heroPortrait.Colour = heroPortrait.Colour.WithAlpha(march.HasHero() ? 1 : AtHome);
        if (hero != null)
            SpriteResourceUtils.SetHeroThumbnailSprite(hero.Icon, heroPortrait);
    }

    private void OnTroopsClick() => UIController.Show<DeploymentTroopInformationPanel>(troops => troops.Init(march), PanelType.Popup);

    private void OnGoToClick() => MapJump.To(march.DestinationX, march.DestinationY);
}
