/*
 * Shows one march as a row that is refreshed every second while it is enabled. Init ties the row
 * to its march and panel, folds it and calls Refresh, which derives colour, texts, progress and
 * load from the march's stage and intent. At the target, ShowWork then replaces the plain
 * countdown with what suits the intent. HandleTimer repeats Refresh until the march is home or
 * gone, and then has the panel remove the row. The click handlers open other windows, two of which
 * belong to the parent panel.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Marches;

/// <summary>
/// A march of the player: from where to where, what it does and for how long. It unfolds to show its troops and what can be done.
/// </summary>
[LanguageKeys]
public sealed class ComponentPanelDeployment : Component, IFoldingRow
{
    private const string ControlPoints = "current_control_points";
    private const string BackIn = "hangar_bay_march_time_label";
    /// <summary>
    /// Expand gives the row one of these two heights, so they have to fit the layout with and
    /// without the info box.
    /// </summary>
    private const float CollapsedHeight = 136;
    private const float ExpandedHeight = 232;

    private static readonly Colour outgoingColour = new(0.204f, 0.306f, 0.451f);
    private static readonly Colour workingColour = new(1, 0.702f, 0.357f);
    private static readonly Colour returningColour = new(0.596f, 0.651f, 0.753f);
    private static readonly Colour evacuatingColour = new(0.922f, 0.302f, 0.114f);

    [Wired] private LayoutElement layout = null!;
    [Wired] private Image sidebar = null!;
    [Wired] private Image icon = null!;
    [Wired] private Label objectiveLabel = null!;
    [Wired] private Label originLabel = null!;
    [Wired] private Label destinationLabel = null!;
    [Wired] private Slider progressBar = null!;
    [Wired] private Label timerLabel = null!;
    [Wired] private Label actionLabel = null!;
    [Wired] private Image resourceIcon = null!;
    [Wired] private UIRect expandIndicator = null!;
    [Wired] private UIRect infoBox = null!;
    [Wired] private Label troopsNumberLabel = null!;
    [Wired] private Label deploymentPowerLabel = null!;
    [Wired] private UIRect objectiveLoadContainer = null!;
    [Wired] private Image returningLoadType = null!;
    [Wired] private Label returningLoadValue = null!;
    [Wired] private Button boostButton = null!;

    private DeploymentPanel parentPanel = null!;
    private March march = null!;

    long IFoldingRow.Owner => march.Id;

    bool IFoldingRow.IsUnfolded
    {
        // The info box itself tells whether the row is unfolded, so there is no separate flag to
        // keep in step.
        get => infoBox.Object.ActiveSelf;
        set => Expand(value);
    }

    /// <summary>
    /// A march without a dropship is an evacuation, except for the two rally intents, which may
    /// lack one.
    /// </summary>
    private bool IsEvacuating => !march.HasCarrier() && march.Intent is not (MarchIntent.JoinRally or MarchIntent.Rally);

    /// <summary>
    /// Evacuation is ruled out here, so a row is never both evacuating and working.
    /// </summary>
    private bool IsWorking => march.Stage == MarchStage.Interacting && !IsEvacuating;

    public void Init(March shown, DeploymentPanel panel)
    {
        (march, parentPanel) = (shown, panel);
        SpriteResourceUtils.SetMarchIntentSprite(shown.Intent, icon);
        Expand(false);
        Refresh();
    }

    /// <summary>Shows how far the march is by now; one that is home leaves the list.</summary>
    public void HandleTimer()
    {
        // The player's own list is asked as well, since the march may be gone from it while the
        // object held here does not yet count as home.
        if (DeploymentPanel.IsHome(march) || Player.GetCurrentPlayer()?.GetMarch(march.Id) == null)
            parentPanel.RemoveItemFromList(march);
        else
            Refresh();
    }

    protected override void HandleEnabled() => this.EachSecond(nameof(HandleTimer), HandleTimer);

    /// <summary>
    /// Cancels under the same name with which the timer was started; the two have to stay alike.
    /// </summary>
    protected override void HandleDisabled() => Cancel(nameof(HandleTimer));

    private void Refresh()
    {
        // The first match wins: an evacuation keeps its colour even on the way back, and a march
        // that is neither working nor returning counts as outgoing.
        Colour colour = IsEvacuating
            ? evacuatingColour
            : IsWorking ? workingColour
            : march.Stage == MarchStage.Returning ? returningColour
            : outgoingColour;
        sidebar.Colour = colour;
        objectiveLabel.Text = IsEvacuating ? GetText("evacuating_text") : MarchStageTexts.Of(march);
        objectiveLabel.Colour = IsEvacuating || IsWorking ? colour : TextUtils.mainColor;
        // Not everyone survives a battle.
        troopsNumberLabel.Text = TextUtils.DisplayShortenedValue(march.GetTotalUnitCount());
        deploymentPowerLabel.Text = TextUtils.DisplayShortenedValue(march.GetTotalPower());
        // An evacuation has no dropship to name, so its starting tile is shown instead.
        originLabel.Text = IsEvacuating ? $"{march.StartX}, {march.StartY}" : GetOriginString(march.carriers.FirstOrDefault());
        destinationLabel.Text = GetDestination();
        // Time can be cut only on the way, so the button looks disabled while the march gathers
        // its troops or works at its target.
        ButtonUtils.ChangeButtonType(march.Stage is MarchStage.Marching or MarchStage.Returning
            ? ButtonType.PrimaryActiveSmall
            : ButtonType.DisabledSmall, boostButton);
        OffNote.Set(boostButton, GetText("march_boost_on_the_way"));
        // Only a gathering march on its way home shows a load, and of that the first currency;
        // null hides the box.
        ShowLoad(march.Stage == MarchStage.Returning && march.Intent == MarchIntent.Gather ? march.currencies.FirstOrDefault() : null);

        // Icon and action text are cleared first, because ShowWork fills them only for some
        // intents and the row would otherwise keep those of an earlier stage.
        resourceIcon.Object.SetActive(false);
        actionLabel.Text = "";
        // Has to come before ShowWork, which reads the bar for a contest and overwrites it for a
        // silo.
        progressBar.SetSilently(
            EngineUtils.UpdateProgressSlider(march.StageCompleteTime - march.StageStartTime, march.GetStageTimeRemaining()));
        if (march.Stage == MarchStage.Interacting)
            ShowWork();
        else
            timerLabel.Text = TimeUtils.GetTimeDurationText(march.GetStageTimeRemaining());
    }

    private void ShowLoad(Currency? load)
    {
        objectiveLoadContainer.Object.SetActive(load != null);
        if (load == null)
            return;
        returningLoadValue.Text = TextUtils.DisplayShortenedValue(load.Quantity);
        SpriteResourceUtils.SetBundleSprite(EnumUtils.GetCurrencySpriteName(load.subtype), returningLoadType);
    }

    /// <summary>How far the march has come with what it does at its target.</summary>
    private void ShowWork()
    {
        // Intents without a case below show neither a time nor an action.
        timerLabel.Text = "";
        switch (march.Intent)
        {
            case MarchIntent.Secure:
                // ShowControl writes the action text first, and the remaining time is added to it.
                // If it wrote nothing, TrimStart removes the spaces in front of the time.
                ShowControl();
                // The points for it come when the time is over.
                actionLabel.Text = $"{actionLabel.Text}   {TimeUtils.GetTimeDurationText(march.GetStageTimeRemaining())}".TrimStart();
                break;
            case MarchIntent.Contest:
                // The bar's value is the share of the time that has passed, as Refresh has just
                // set it.
                timerLabel.Text = FormatUtils.DisplayDoublePercentageFloor1DP(progressBar.Value);
                break;
            case MarchIntent.Gather:
                ShowGathering();
                break;
        }
    }

    private void ShowGathering()
    {
        // The location on the map goes first, then the one that the march carries. The resource
        // likewise comes from the field, or else from what the march already holds.
        Location? field = SharedDestinationUtils.GetDestinationLocation(march) ?? march.location;
        Currency? resource = field?.CurrencySet.GetCurrencies().FirstOrDefault() ?? march.currencies.FirstOrDefault();
        // Some goods take more room than others.
        long load = march.CalculateModifiedLoad(resource?.GetLoadMultiplier() ?? 1);
        // The field may hold less than the march can carry: with room for 500 and 300 left, the
        // goal is 300.
        if (field != null && resource != null)
            load = Math.Min(load, resource.Quantity);
        resourceIcon.Object.SetActive(resource != null);
        if (resource != null)
            SpriteResourceUtils.SetBundleSprite(EnumUtils.GetCurrencySpriteName(resource.subtype), resourceIcon);
        // The cast drops fractions: a progress of 0.25 with a load of 301 shows 75 of 301.
        timerLabel.Text = $"{TextUtils.DisplayShortenedValue((long)(march.GetProgress() * load))}/{TextUtils.DisplayShortenedValue(load)}";
        actionLabel.Text = GetText(BackIn, TimeUtils.GetTimeDurationText(march.GetStageTimeRemaining()));
    }

    /// <summary>A silo, or the capital, belongs to those who hold it longest.</summary>
    private void ShowControl()
    {
        Player? player = Player.GetCurrentPlayer();
        SecurableController? places = SecurableController.Get();
        // A silo has to lie on the target tile itself, while for the capital it is enough that the
        // target is beside it.
        if (places?.GetSiloAt(march.DestinationX, march.DestinationY) is { } silo)
        {
            // Without a player the points are asked for alliance 0.
            long points = silo.GetAlliancePoints(player?.GetAllianceUid() ?? 0);
            actionLabel.Text = GetText(ControlPoints, SharedCostUtils.LargeValueFormat(points));
            // The bar changes from time to points: 250 of 1000 required gives 0.25. The lower
            // bound of 1 prevents a division by zero, and being a float it keeps the fraction.
            progressBar.SetSilently(points / Math.Max(1f, silo.GetLocation().PointsRequired));
        }
        else if (places?.GetCapitalLandmark() is { } capital
            && AllianceUtils.IsBeside(march.DestinationX, march.DestinationY, capital.X, capital.Y))
        {
            // Null means that no control is recorded for this alliance, so the text says only that
            // the place is contested. The bar goes on showing the time.
            AllianceControl? ours = capital.GetAllianceControl(player?.GetAllianceUid() ?? 0);
            actionLabel.Text = ours == null
                ? GetText("contesting_text")
                : GetText(ControlPoints, SharedCostUtils.LargeValueFormat(ours.Points));
        }
    }

    /// <summary>
    /// A rally is named as such, whatever dropships take part; other marches go by their first
    /// dropship, or by a general word if they have none.
    /// </summary>
    private string GetOriginString(AssignedCarrier? carrier) => march.Intent switch
    {
        MarchIntent.Rally => GetText("rally_text"),
        MarchIntent.JoinRally => GetText("rally_join_text"),
        _ => carrier == null ? GetText("march_text") : CarrierTexts.LevelAndClass(carrier),
    };

    private string GetDestination()
    {
        // A joined rally leads to a friend and the player's own to an enemy, hence the two
        // colours. Without a name the search goes on below.
        if (march.Intent is MarchIntent.JoinRally or MarchIntent.Rally && MarchStageTexts.GetPlayer(march) is { Length: > 0 } player)
            return TextUtils.ColorTag(At(player), march.Intent == MarchIntent.JoinRally ? TextUtils.friendlyHex : TextUtils.enemyHex);
        // Tried from the most exact to the least: a known location, then a city with its owner,
        // then the march's own target.
        string place = SharedDestinationUtils.GetDestinationLocation(march) is { } location ? MarchStageTexts.GetPlace(location)
            : SharedDestinationUtils.GetDestinationCity(march) is { } target
                ? $"{PlayerTexts.GetName(target.player)} {PlayerTexts.GetName(target.city)}"
            // Until the player has seen the map, only the march knows where it goes.
            : MarchStageTexts.GetTarget(march);
        // If no name was found, the bare coordinates remain.
        return place.Length > 0 ? At(place) : $"{march.DestinationX}, {march.DestinationY}";

        string At(string name) => TextUtils.AtMarchTile(name, march.DestinationX, march.DestinationY);
    }

    private void Expand(bool isExpanded)
    {
        // Minimum and preferred height are set together, so that the layout neither squeezes the
        // unfolded row nor leaves a gap after folding.
        layout.MinHeight = layout.PreferredHeight = isExpanded ? ExpandedHeight : CollapsedHeight;
        EngineUIUtils.Unfold(isExpanded, expandIndicator, infoBox);
    }

    private void OnExpandClick() => Expand(!infoBox.Object.ActiveSelf);

    private void OnGoToClick()
    {
        // What can be done with it, such as calling it back from its work, shows at once.
        if (march.Stage != MarchStage.Staging)
            MapJump.To(march);
    }

    private void OnBoostClick()
    {
        if (parentPanel.marchBoostPanel is not { } boosts)
            return;
        boosts.Init(march);
        ActivityManager.Show(boosts, true);
    }

    private void OnInfoClick()
    {
        // The order matters: a rally opens its own panel at any stage, an outpost only while its
        // builders are under way, and the rest fall through to the general troop panel.
        if (march.Intent == MarchIntent.Rally)
        {
            RallyTroopInformationPanel.Open(panel => panel.Init(march, showBackButton: true));
            return;
        }

        if (march is { Intent: MarchIntent.Build, Stage: MarchStage.Marching })
        {
            OutpostBuildPanel.Open(march);
            return;
        }

        if (parentPanel.troopInformationPanel is not { } troops)
            return;
        // Filled before it is shown, so that it does not appear with the troops of another march.
        troops.Init(march);
        ActivityManager.Show(troops, PanelType.Popup, false);
    }
}
