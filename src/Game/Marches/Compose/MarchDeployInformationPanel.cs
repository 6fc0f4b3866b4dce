/*
 * Shows the objective, travel time, troop count and power or load of a march being composed.
 * UpdateAll is the way in and redraws everything from the staging march it is given; nothing is
 * kept between calls. The owner therefore has to call it after each change to the march. The
 * objective starts from general texts for the intent, which special cases then replace.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Marches;

/// <summary>What the march is up to, how long it takes, and how large, strong or roomy it is by now.</summary>
[LanguageKeys]
public sealed class MarchDeployInformationPanel : Component
{
    private const string PowerLabel = "power_stat_caps_text";
    private const string LoadLabel = "load_stat_caps_text";

    /// <summary>Whom the troops meet at a place.</summary>
    internal static readonly TextKeys<WorldLocationBaseType> activities = new()
    {
        { WorldLocationBaseType.Aliens, "alien_activity_text" },
        { WorldLocationBaseType.BlackOpsSector, "human_activity_text" },
        { [WorldLocationBaseType.CrashedDropship, WorldLocationBaseType.HostileCrashSite], "rescue_troops_text" },
        { WorldLocationBaseType.CovertTestingStation, "acquire_blueprints_text" },
        { WorldLocationBaseType.Scavengers, "scavenger_activity_text" },
    };

    [Wired] private Image objectiveIcon = null!;
    [Wired] private Label objectiveText = null!;
    [Wired] private Label objectiveNote = null!;
    [Wired] private Button combatInfoButton = null!;
    [Wired] private Label marchDurationText = null!;
    [Wired] private Label troopCountText = null!;
    [Wired] private Slider loadedUnitsSlider = null!;
    [Wired] private Label valueLabel = null!;
    [Wired] private Label valueText = null!;
    [Wired] private UIRect loadBoostImage = null!;

    /// <summary>
    /// The staging march must already hold its March, which the steps below use without a check.
    /// </summary>
    public void UpdateAll(StagingMarch stagingMarch)
    {
        ShowObjective(stagingMarch);
        UpdateTroopCount(stagingMarch);
        marchDurationText.Text = TimeUtils.GetTimeDurationText(stagingMarch.March!.GetStageTimeDuration());
        UpdatePower(stagingMarch);
    }

    private void UpdateTroopCount(StagingMarch stagingMarch)
    {
        long count = stagingMarch.March!.GetTotalUnitCount();
        long capacity = stagingMarch.March.GetMarchCapacity();
        // In a rally the tighter limit counts: a march with 1,000 places joining a rally with 300
        // left is measured against 300.
        if (stagingMarch.GetTargetRally() is { } rally)
            capacity = Math.Min(capacity, rally.GetRemainingRallyCapacity());
        troopCountText.Text = $"{TextUtils.DisplayShortenedValue(count)}/{TextUtils.DisplayShortenedValue(capacity)}";
        // The second argument is the room still free, not the troops chosen: 250 of 1,000 passes
        // 750. It turns negative when more are chosen than fit. The slider is set silently, as
        // this is display and not input.
        loadedUnitsSlider.SetSilently(EngineUtils.UpdateProgressSlider(capacity, capacity - count));
    }

    /// <summary>Shows the power of the march, or how much it brings home if it gathers.</summary>
    private void UpdatePower(StagingMarch stagingMarch)
    {
        // One label pair serves both values, so caption, number and boost icon must follow the
        // same test.
        bool isGathering = stagingMarch.Intent == MarchIntent.Gather;
        valueLabel.Text = GetText(isGathering ? LoadLabel : PowerLabel);
        valueText.Text = TextUtils.DisplayShortenedValue(
            isGathering ? SharedMarchUtils.GetMarchLoadValue(stagingMarch) : stagingMarch.March!.GetTotalPower());
        loadBoostImage.Object.SetActive(isGathering && stagingMarch.March!.IsCapacityBoostedByItem());
    }

    private void ShowObjective(StagingMarch stagingMarch)
    {
        combatInfoButton.Object.SetActive(SharedMarchUtils.IsGenericPvPIntent(stagingMarch.Intent));
        // Icon and texts get their general values before the switch. A case whose condition fails,
        // such as a rally that can't be found, leaves them standing, and the note is emptied so
        // that nothing remains from the previous march.
        SpriteResourceUtils.SetMarchIntentSprite(stagingMarch.Intent, objectiveIcon);
        (objectiveText.Text, objectiveNote.Text) = (MarchResources.GetOperationText(stagingMarch.Intent) ?? "", "");
        switch (stagingMarch.Intent)
        {
            case MarchIntent.Gather:
                // The first currency of the place counts as the deposit; a target that is missing
                // or holds none arrives as null.
                ShowDeposit(stagingMarch.GetTarget<Location>()?.CurrencySet.GetCurrencies().FirstOrDefault());
                break;
            case MarchIntent.JoinRally when stagingMarch.GetTargetRally() is { } rally:
                string leader = PlayerTexts.GetName(rally.GetOwnerName());
                objectiveNote.Text = $"{GetText("march_deploy_rally_leader")} {TextUtils.ColorTag(leader, TextUtils.friendlyHex)}";
                break;
            // The place's own name replaces the general text. A missing name or a kind of place
            // absent from activities ends as empty text.
            case MarchIntent.AttackNpc or MarchIntent.AttackNpcCapturable when stagingMarch.GetTarget<Location>() is { } location:
                objectiveText.Text = GetServerLanguageEntry(location.Name) ?? "";
                objectiveNote.Text = activities.Text(EnumUtils.GetWorldLocationBaseType(location.subtype)) ?? "";
                break;
            // When the target is no city, these intents are shown as building an outpost; with a
            // city the general text stays.
            case MarchIntent.Assist or MarchIntent.Transfer or MarchIntent.Build when stagingMarch.GetTarget<City>() == null:
                objectiveText.Text = GetText("march_deployment_build_outpost");
                break;
        }
    }

    private void ShowDeposit(Currency? deposit)
    {
        if (deposit == null)
        {
            // Logged and not thrown, so the panel keeps the general icon and text for gathering.
            LogUtils.LogError("Not gathering a resource tile!");
            return;
        }

        CurrencyType currency = CurrencyTypeConverter.Get(deposit.subtype);
        // Replaces the intent's icon set by ShowObjective. The flat sprite is preferred, and the
        // ordinary one steps in when there is no flat name.
        SpriteResourceUtils.SetBundleSprite(
            EnumUtils.GetCurrencySpriteFlatName(currency) ?? EnumUtils.GetCurrencySpriteName(currency), objectiveIcon);
        objectiveText.Text = GetText("march_gather_resource", LanguageContextHelper.GetCurrencyNameFromMold(deposit.subtype));
        objectiveNote.Text =
            $"<color=#9AD5FE><b>{TextUtils.DisplayShortenedValue(deposit.Quantity)}</b></color> {GetText(TextUtils.availableCurrencyString)}";
    }

    private void OnCombatInfoClick() =>
        ActivityManager.Show(GlobalWindowFactory.Instance?.GetMarchTypesInfoWindow(), PanelType.Popup, false);
}
