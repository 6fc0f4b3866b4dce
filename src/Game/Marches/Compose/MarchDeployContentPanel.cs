/*
 * Runs the step in which a march gets its troops, its hero and, against a player, its aim, and
 * then has it confirmed or sends it at once. PopulatePanel must come first, since it stores the
 * staging march that the rest reads and changes in place. Sliders, hero box and dropdown write
 * into that march, and Refresh then redraws buttons, outlook and information from it. Game events
 * arrive through the callbacks set up in the constructor; those that alter the march check
 * IsComposing first, so a march that has left stays as it was.
 */
using System.Diagnostics.CodeAnalysis;
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Marches;

/// <summary>Chooses the troops, the hero, and what an attack on a player is for.</summary>
[LanguageKeys]
public sealed partial class MarchDeployContentPanel : SolvaneContentPanel
{
    private const string UnitsNotAvailable = "march_deploy_units_not_available";
    private const string NoUnitsAdded = "march_deploy_no_units_added";
    private const string NoLoad = "march_deploy_no_load";
    private const string NoRoom = "unit_station_full_error";
    private const string TooManyUnitsAdded = "march_deploy_too_many_units_added";
    private const string AddBoost = "march_add_boost_button";
    private const string RemoveBoost = "march_remove_boost_button";
    private const string GoToDeploy = "march_go_to_deploy_button";
    private const string AddToRally = "march_add_to_rally_button";
    private const string HeaderKey = "add_troops";

    [Wired] private Button deployButton = null!;
    [Wired] private Label deployLabel = null!;
    [Wired] private SceneObject deploySpinner = null!;
    [Wired] private Label boostsLabel = null!;
    [Wired] private Button clearButton = null!;
    [Wired] private Button fillButton = null!;
    [Wired] private UIRect noLoadHint = null!;
    [Wired] private Label noLoadText = null!;
    [Wired] private UIRect outlookNote = null!;
    [Wired] private Label outlookText = null!;
    [Wired] private MarchDeployInformationPanel informationPanel = null!;
    [Wired] private MarchDeployHeroPanel heroPanel = null!;
    [Wired] private CustomDropdown attackDropdown = null!;

    private readonly MarchSender sender;
    private StagingMarch? stagingMarch;
    /// <summary>
    /// Index into CustomDropdown.Intents, with -1 for no choice yet. It outlives a single march, so
    /// the next attack can begin with the same aim.
    /// </summary>
    private int lastAttackOptionSelected = -1;
    /// <summary>
    /// Null until the profile asked for in AskForEnemy arrives; ShowOutlook has to cope with both.
    /// </summary>
    private Player? enemy;

    private March March => stagingMarch!.March!;

    /// <summary>What has left keeps its troops and hero, though its window is still closing.</summary>
    [MemberNotNullWhen(true, nameof(stagingMarch))]
    private bool IsComposing => stagingMarch is { March.Stage: MarchStage.Staging };

    /// <summary>
    /// The dropdown's own list decides what counts as such an attack, so an intent added there is
    /// treated as one here too.
    /// </summary>
    private bool IsAttackOnPlayer => stagingMarch != null && CustomDropdown.Intents.Contains(stagingMarch.Intent);

    /// <summary>
    /// A hero without troops is enough.
    /// </summary>
    private bool HasChosen => March.HasUnits() || March.HasHero();

    /// <summary>
    /// Measures the load of the whole march, to which dropship and hero add as well, so it can be
    /// true before any troops are chosen.
    /// </summary>
    private bool CanCarry => SharedMarchUtils.GetMarchLoadValue(stagingMarch!) >= 1;

    /// <summary>Some of the chosen troops have fallen since, or have left.</summary>
    private bool LacksTroops => March.units.Exists(unit => stagingMarch!.GetOrigin()!.GetUnitCountByUnit(unit.subtype) < unit.Quantity);

    public MarchDeployContentPanel()
    {
        // The callbacks below read stagingMarch when they run, not now, as it is still null at
        // this point.
        sender = new MarchSender(this);
        this.Listen(hub => hub.HeroEvent, (_, _) => FollowHero());
        this.FollowOrigin(() => stagingMarch, march => informationPanel.UpdateAll(march));
        this.FollowDropship(() => stagingMarch?.March, FollowRoom);
        this.FollowRally(() => stagingMarch, FollowRoom);
        this.WhenTroopsChange(() =>
        {
            // Of chosen troops that have fallen the player is told when the march is ordered.
            if (IsComposing && !LacksTroops)
                KeepWhoIsLeft();
        });
        this.WhenBonusesChange(FollowRoom);
        this.WhenMapChanges(() =>
        {
            if (IsComposing)
                ShowOutlook();
        });
    }

    /// <summary>Starts anew, with a proposal.</summary>
    public void PopulatePanel(StagingMarch march)
    {
        // Set before anything else, because March and FindFirstWave read it. The deploy button's
        // text and the dropdown are left to HandleEnabled.
        stagingMarch = march;
        // A second wave begins with the aim of the first, any other attack with that of the last one.
        if (FindFirstWave() is { } first)
            lastAttackOptionSelected = Array.IndexOf(CustomDropdown.Intents, first.Intent);
        enemy = null;
        March.Hero = null;
        noLoadHint.Object.SetActive(false);
        // The old rows go before the units do: OnValueChanged copies row amounts into the march,
        // so a leftover row could write its troops back.
        scrollElements.Clear();
        March.units.Clear();
        ListTroops();
        sliderController.Clear();
        // Must precede Refresh, which calls UpdateCapacity on the hero panel and needs the march
        // and sliders handed over here.
        heroPanel.Init(march, sliderController);
        ProposeTroops();
        Refresh();
    }

    /// <summary>
    /// The dropdown's value is a position in Intents, so the order of that array and of the buttons
    /// must agree.
    /// </summary>
    public MarchIntent GetAttackMarchIntent() => CustomDropdown.Intents[attackDropdown.GetValue()];

    /// <summary>An outpost has something to take only where it harvests.</summary>
    public bool AllowRaid() => stagingMarch?.GetTarget<City>() is { } city
        && (!city.IsOutpost() || city.GetOutpostStructure()?.IsHarvestOutpost() == true);

    /// <summary>Another window has been closed over this one.</summary>
    public override void OnPanelRefresh()
    {
        if (IsComposing)
            informationPanel.UpdateAll(stagingMarch);
    }

    protected override void SetHeader() => GetWindow()?.SetHeaderText(GetText(HeaderKey), true);

    protected override void HandleCreated()
    {
        heroPanel.Toggled.Add(OnHeroToggle);
        attackDropdown.Changed.Add(OnAttackChosen);
    }

    protected override void HandleEnabled()
    {
        // Starts even if no march is being composed, as the method checks that itself.
        // HandleDisabled cancels it by the same name.
        this.EachSecond(nameof(KeepRallyUpToDate), KeepRallyUpToDate, beginsNow: true);
        if (!IsComposing)
            return;
        // On return to this step losses are taken over without a word, while those that happen
        // with the step open wait for OnDeployClick.
        if (LacksTroops)
            KeepWhoIsLeft();
        FollowHero();
        sliderController.KeepWithinRoom();
        deployLabel.Text = GetText(stagingMarch.Intent == MarchIntent.JoinRally ? AddToRally : GoToDeploy);
        RefreshAttackDropdown();
        Refresh();
    }

    protected override void HandleDisabled()
    {
        Cancel(nameof(KeepRallyUpToDate));
        // Kept before the panel goes, so that RefreshAttackDropdown can select the same aim next
        // time.
        if (IsAttackOnPlayer)
            lastAttackOptionSelected = attackDropdown.GetValue();
    }

    /// <summary>The player's attack that is on its way to the same city already.</summary>
    private March? FindFirstWave() => Player.GetCurrentPlayer()?.marches.Find(ahead =>
        ahead.Stage == MarchStage.Marching && CustomDropdown.Intents.Contains(ahead.Intent)
        && (ahead.DestinationX, ahead.DestinationY) == (March.DestinationX, March.DestinationY));

    /// <summary>The map tells of a rally, but not how many have joined it since.</summary>
    private void KeepRallyUpToDate()
    {
        if (IsComposing && stagingMarch.GetTargetRally() != null)
            Player.GetCurrentPlayer()?.Controller?.GetRallyCache()?.KeepUpToDate();
    }

    /// <summary>
    /// Answers changes of dropship, rally or bonuses, each of which may shrink the room below what
    /// is chosen.
    /// </summary>
    private void FollowRoom()
    {
        if (!IsComposing)
            return;
        sliderController.KeepWithinRoom();
        Refresh();
    }

    private void RefreshAttackDropdown()
    {
        attackDropdown.Object.SetActive(IsAttackOnPlayer);
        if (!IsAttackOnPlayer)
            return;
        // Whether a raid is allowed must be known before a button is selected, since the
        // remembered aim may be a raid.
        attackDropdown.AllowRaid(AllowRaid());
        if (lastAttackOptionSelected < 0 || !attackDropdown.SelectButton(lastAttackOptionSelected))
            attackDropdown.SelectDefaultButton();
        // The selection may have fallen back to the default, so the march takes its intent from
        // the dropdown and not from the remembered index.
        stagingMarch!.SetMarchIntent(GetAttackMarchIntent());
        AskForEnemy();
    }

    /// <summary>The profile of the city's player tells whether there is a hero to capture.</summary>
    private void AskForEnemy()
    {
        if (stagingMarch!.GetTarget<City>()?.Owner is not { } defender || Player.GetContainer(defender.UniqueId) is not { } container)
            return;
        // The profile comes later, and by then the panel may hold another march; comparing with
        // this one drops an answer that belongs to the former target.
        StagingMarch asked = stagingMarch;
        container.ForcePlayerLookup();
        this.AwaitLatest(container.Player, known =>
        {
            if (stagingMarch != asked)
                return;
            enemy = known;
            ShowOutlook();
        });
    }

    private void OnAttackChosen()
    {
        if (!IsAttackOnPlayer)
            return;
        stagingMarch!.SetMarchIntent(GetAttackMarchIntent());
        Refresh();
    }

    /// <summary>Troops or hero have changed.</summary>
    private void Refresh()
    {
        // Refresh can hide the hint but does not show it; that happens when the player presses the
        // deploy button without any load.
        if (CanCarry)
            noLoadHint.Object.SetActive(false);
        // Lack of load is tested first. A march with load below 1 gets DisabledActive, whose click
        // OnDeployClick answers with a hint; one that can carry but has neither troops nor hero
        // gets Disabled; the rest are green.
        ButtonUtils.ChangeButtonType(
            !CanCarry ? ButtonType.DisabledActive : HasChosen ? ButtonType.GreenActive : ButtonType.Disabled, deployButton);
        OffNote.Set(deployButton, GetText(stagingMarch!.GetMarchUnitCapacity() < 1 ? NoRoom : NoUnitsAdded));
        ButtonUtils.ChangeButtonType(CanCarry && HasChosen ? ButtonType.SecondaryActive : ButtonType.Disabled, clearButton);
        // Filling needs both free room and troops left at home. With 900 of 1,000 places taken and
        // each row at its full quantity, the button is off.
        bool canAdd = stagingMarch.GetUnitsDeployed() < stagingMarch.GetMarchUnitCapacity()
            && scrollElements.Rows.Any(row => row.GetAmount() < row.GetUnit().Quantity);
        ButtonUtils.ChangeButtonType(canAdd ? ButtonType.PrimaryActive : ButtonType.Disabled, fillButton);
        boostsLabel.Text = GetText(March.GetAppliedItem() == null ? AddBoost : RemoveBoost);
        ShowOutlook();
        informationPanel.UpdateAll(stagingMarch);
        heroPanel.UpdateCapacity();
    }

    private void ShowOutlook()
    {
        // The first outlook that exists wins: the host's, then the capture of a hero, then a
        // warning about the origin. The last is skipped while the march carries nothing.
        MarchOutlook? outlook = MarchOutlook.OfHost(stagingMarch!) ?? MarchOutlook.OfCapture(stagingMarch!, enemy)
            ?? (CanCarry ? MarchOutlook.WarnOfOrigin(stagingMarch!, MarchOutlook.Of(stagingMarch!)) : null);
        outlookNote.Object.SetActive(outlook != null);
        if (outlook != null)
            (outlookText.Text, outlookText.Colour) = (outlook.Text, outlook.Colour);
    }

    /// <summary>The hero may be captured or killed while the player chooses.</summary>
    private void FollowHero()
    {
        if (!IsComposing)
            return;
        // Covers a hero that is gone as well as one replaced by another. Init then brings the box
        // in line with the march.
        if (March.Hero != stagingMarch.GetOrigin()?.GetDeployableHero())
            March.Hero = null;
        heroPanel.Init(stagingMarch, sliderController);
        Refresh();
    }

    private void OnHeroToggle()
    {
        // The box decides, and the hero is fetched afresh from the origin, so a ticked box without
        // a deployable hero gives null.
        March.Hero = heroPanel.IsHeroIncluded() ? stagingMarch!.GetOrigin()?.GetDeployableHero() : null;
        Refresh();
    }

    private void OnDeployClick()
    {
        if (!CanCarry)
        {
            // Zero load has two causes: troops that carry nothing, or no troops at all.
            noLoadText.Text = GetText(March.GetTotalUnitCount() > 0 ? NoLoad : NoUnitsAdded);
            noLoadHint.Object.SetActive(true);
            return;
        }

        // The first problem found is the one told. With 1,200 troops for 1,000 places and some of
        // them fallen, the player hears of the size first, and the list is not renewed until the
        // losses are the problem.
        string? problem = !HasChosen ? NoUnitsAdded
            : March.GetTotalUnitCount() > March.GetMarchCapacity() ? TooManyUnitsAdded
            : LacksTroops ? UnitsNotAvailable
            : null;
        if (problem == null)
        {
            // Has to come before sending or confirming, so that both see the march with its final
            // boost.
            KeepUnneededBoost();
            // Troops that are there already have no way to look at.
            if (March.IsInstant())
                sender.Send(stagingMarch!, deployButton, deploySpinner);
            else
                MarchSteps.Confirm(stagingMarch!);
            return;
        }

        Notices.Tell("error_text", problem);
        // The notice is given first, then the rows are brought down to the troops that still
        // exist.
        if (problem == UnitsNotAvailable)
            KeepWhoIsLeft();
    }

    /// <summary>More room is not paid for where the troops fit without it.</summary>
    private void KeepUnneededBoost()
    {
        // The item is taken off on trial so that GetMarchCapacity answers without it. With 1,000
        // places plain and 1,200 boosted, 900 troops lose the boost for good, while 1,100 get it
        // back.
        string? item = March.GetAppliedItem();
        March.SetAppliedItem(null);
        if (March.GetTotalUnitCount() <= March.GetMarchCapacity())
            stagingMarch!.SetBoostItemSubtype(null);
        else
            March.SetAppliedItem(item);
    }

    private void OnBoostsClick()
    {
        if (March.GetAppliedItem() != null)
        {
            // The boost goes first, because RecapToCapacities measures against the capacity that
            // remains. If 2,000 troops then face 1,000 places, rows of 800 and 1,200 become 400
            // and 600. The sliders' limits follow after that.
            stagingMarch!.SetBoostItemSubtype(null);
            RecapToCapacities();
            sliderController.UpdateMaxValue();
            sliderController.RebalanceSliders();
            Refresh();
        }
        else if (UIController.Window<MarchBoostPanel>() is { } boosts)
        {
            // The boost panel gets its march before it is shown.
            boosts.Init(stagingMarch!);
            ActivityManager.Show(boosts, true);
        }
    }
}
