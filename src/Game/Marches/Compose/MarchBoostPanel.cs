/*
 * Offers boost items for one march, either while it is being put together or when it is already on
 * its way. Both Init methods store the march and give Fill the matching items and a way to set up
 * a row; Fill then ends in Describe, which draws the destination, ship, intent and time. Describe
 * runs again when the dropship changes, when bonuses change during staging, and every second under
 * way through UpdateProgress. The march has to be stored before Fill, because Fill and Describe
 * read it unchecked.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Marches;

/// <summary>Items for one march: more room while it is put together, more speed on its way.</summary>
public sealed class MarchBoostPanel : WindowPanel, IWorldTargetPanel
{
    /// <summary>
    /// These names have to equal an item's subtype exactly, since Fill keeps the shop items whose
    /// subtype is in the chosen array.
    /// </summary>
    private static readonly string[] rallyBoosts = ["rally_25_percent_boost", "rally_50_percent_boost"];
    private static readonly string[] marchSizes = ["march_25_percent_capacity", "march_50_percent_capacity"];
    private static readonly string[] marchBoosts = ["march_25_percent_boost", "march_50_percent_boost"];

    [Wired] private ScrollElementShopDeploymentBoost rowTemplate = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private Label dropshipLabel = null!;
    [Wired] private Label destinationLabel = null!;
    [Wired] private Label intentLabel = null!;
    [Wired] private Image intentIcon = null!;
    [Wired] private Slider progressSlider = null!;
    [Wired] private Label timeRemainingLabel = null!;
    [Wired] private UIRect readyLabel = null!;

    private readonly RowList<ScrollElementShopDeploymentBoost, Item> rows = new();
    private March? march;

    public MarchBoostPanel()
    {
        this.FollowDropship(() => march, Describe);
        // Limited to staging, where no timer runs; a march under way is redrawn each second by
        // UpdateProgress while the panel is enabled.
        this.WhenBonusesChange(() =>
        {
            if (march?.Stage == MarchStage.Staging)
                Describe();
        });
    }

    /// <summary>
    /// Also false while march is null, since the pattern needs a march to match.
    /// </summary>
    private bool IsUnderWay => march is { Stage: not MarchStage.Staging };

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    /// <summary>
    /// The target has to carry a march, and that march is treated as being on its way.
    /// </summary>
    void IWorldTargetPanel.SetTarget(WorldTarget target) => Init(target.March!);

    /// <summary>For a march that is being put together. What the player chooses is spent when it leaves.</summary>
    public void Init(StagingMarch stagingMarch)
    {
        march = stagingMarch.March!;
        Fill(marchSizes, (row, item) => row.Init(stagingMarch, item));
    }

    /// <summary>For a march on its way.</summary>
    public void Init(March underWay)
    {
        march = underWay;
        Fill(marchBoosts, (row, item) => row.Init(underWay, item));
    }

    protected override void HandleEnabled()
    {
        // Checked once, on enabling, so Init has to come first for the countdown to start.
        if (IsUnderWay)
            this.EachSecond(nameof(UpdateProgress), UpdateProgress, beginsNow: true);
    }

    protected override void HandleDisabled()
    {
        Cancel(nameof(UpdateProgress));
        // The map moves to the march only if no other activity is open and the map is active, so
        // it does not jump behind another window.
        if (IsUnderWay && !ActivityManager.HasActivity() && WorldMapController.Get() is { IsActiveAndEnabled: true } map)
            map.SnapToMarch(march);
    }

    /// <summary>Offers the items that are given. A rally has its own in their place.</summary>
    private void Fill(string[] boosts, Action<ScrollElementShopDeploymentBoost, Item> init)
    {
        (ShopCategoryType category, string[] subtypes) = march!.Intent == MarchIntent.Rally
            ? (ShopCategoryType.RallyItems, rallyBoosts)
            : (ShopCategoryType.MarchItems, boosts);
        // If the manager, the shop or the category is missing, the list is empty and the panel
        // shows no rows.
        IReadOnlyList<Item> items = SharedPlayerUtils.GetInstanceManager()?.Shop?.GetItemsByCategory(category) ?? [];
        // The array filters but does not sort: rows appear in the order in which the shop lists
        // its items.
        rows.Fill(scrollView, rowTemplate, items.Where(item => subtypes.Contains(item.subtype)), init);
        Describe();
    }

    private void Describe()
    {
        destinationLabel.Text = $"{march!.DestinationX}, {march.DestinationY}";
        // A march may have no carrier yet; a general dropship label then takes the place of the
        // ship's level and class.
        dropshipLabel.Text = march.carriers.FirstOrDefault() is { } ship
            ? CarrierTexts.LevelAndClass(ship)
            : GetText("hangar_bay_change_class_label", 1, GetText("dropship_text"));
        SpriteResourceUtils.SetMarchIntentSprite(march.Intent, intentIcon);
        intentLabel.Text = MarchResources.GetOperationText(march.Intent) ?? "";
        progressSlider.Object.SetActive(IsUnderWay);
        readyLabel.Object.SetActive(!IsUnderWay);
        // Under way this is what remains of the stage, in staging the full duration as a forecast.
        // The slider is hidden in staging, so the share worked out from it below shows only under
        // way.
        long left = IsUnderWay ? march.GetStageTimeRemaining() : march.GetStageTimeDuration();
        timeRemainingLabel.Text = TimeUtils.GetTimeDurationText(left);
        progressSlider.SetSilently(EngineUtils.UpdateProgressSlider(march.StageCompleteTime - march.StageStartTime, left));
    }

    /// <summary>Goes back when nothing is left to speed up.</summary>
    private void UpdateProgress()
    {
        // Less than one second left, or a stage other than marching or returning, ends the
        // countdown. Back is called only while this panel is the current one, or it would close
        // whatever lies on top.
        if (march is { Stage: MarchStage.Marching or MarchStage.Returning } && march.GetStageTimeRemaining() >= 1)
            Describe();
        else if (ActivityManager.IsCurrentPanelActive(this))
            ActivityManager.Back();
    }
}
