/*
 * Holds which structure, level and plot the confirmation window is about, and fills the window
 * from that. InitBuild and InitUpgrade both end in Init, which stores the subject, describes it
 * and refreshes times, buttons, requirements and rewards. Structure is the switch between the two
 * uses: null means a new build, and both validation and the created task depend on it. The same
 * validation drives the look of the buttons and, in Explain, what the player is told when the task
 * cannot begin.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.CityPanels;

/// <summary>Builds and upgrades structures through the confirmation window.</summary>
public sealed class BuildConfirmController : ConfirmController
{
    private const string CannotBuild = "unable_to_build_text";
    private const string MissingLabel = "build_confirm_not_enough_currency_label";
    private const string UpgradeStructureLevel = "upgrade_structure_level_text";
    private const string BuildNewStructure = "build_new_structure_text";

    private City? city;
    private SlotInstance? slotIdentifier;
    private string subtype = "";
    /// <summary>
    /// The level to be reached, not the present one: 1 for a first build, 4 for a structure now at
    /// 3.
    /// </summary>
    private int level;

    /// <summary>What is to be built or upgraded.</summary>
    public StructureType Type => StructureTypeConverter.Get(subtype);

    /// <summary>What is upgraded; null while something new is built.</summary>
    public Structure? Structure { get; private set; }

    private bool IsUpgrading => level > 1;

    public void InitBuild(City city, StructureType type, int level, SlotInstance slot)
    {
        // A structure left from an earlier upgrade would make ValidateBuild and CreateTask treat
        // this build as an upgrade.
        Structure = null;
        Init(city, StructureTypeConverter.Get(type), level, slot);
    }

    public void InitUpgrade(City city, Structure structure, SlotInstance slot)
    {
        Structure = structure;
        Init(city, structure.subtype, structure.Level + 1, slot);
    }

    public override long GetPremiumCost() => SharedUpgradeUtils.GetStructurePremiumCurrencyUpgrade(subtype, level, -1);

    public override Action KeepSubject()
    {
        // Copied to locals, so the returned action can bring this subject back after another Init
        // has overwritten the fields. City and plot must have been set by then.
        var (shown, where, what, toLevel, plot) = (Structure, city!, subtype, level, slotIdentifier!);
        return () =>
        {
            // Set before Init, whose refresh validates against it. A structure shown for level 4
            // that has since reached 4 comes back with level 5; one at its maximum, or a new
            // build, keeps the level it was shown with.
            Structure = shown;
            // An upgrade may have ended meanwhile.
            Init(where, what, shown?.IsUpgradedToMax() == false ? shown.Level + 1 : toLevel, plot);
        };
    }

    /// <summary>
    /// While a structure at 3 is shown for 4, this only redraws. Once it stands at 4, the whole
    /// subject moves on to 5, title and picture included. At the maximum the last level stays on
    /// show.
    /// </summary>
    public override void RefreshUI()
    {
        // An upgrade that has ended meanwhile leaves the next level to be shown.
        if (Structure is { } own && own.Level >= level && !own.IsUpgradedToMax() && city != null && slotIdentifier != null)
            InitUpgrade(city, own, slotIdentifier);
        else
            RefreshAll();
    }

    public override void OnAssistClick()
    {
        Structure?.GetUpgradeTimer().RequestHelp(Panel!);
        // Asking for help can change what CanAskForHelp answers, so the button is chosen anew.
        RefreshConfirm();
    }

    public override void ShowExtendedInfoPopup() =>
        ExtendedInfoPanel.Open(() => StructureLevelGrids.Of(subtype, Structure?.Level ?? 0));

    protected override BaseTask CreateTask(bool instant) => Structure == null
        ? new BuildStructureTaskSLV(subtype, slotIdentifier, instant)
        : new UpgradeStructureTask(Structure, instant);

    protected override void Leave() => ActivityManager.Close(true);

    /// <summary>
    /// Returns whether something was shown to the player. It validates afresh with the same instant
    /// flag, as a structure can lack goods for one way and premium currency for the other.
    /// </summary>
    protected override bool Explain(bool instant)
    {
        switch (ValidateBuild(instant))
        {
            case StructureValidationResult.EngineersAreBusy or StructureValidationResult.AlreadyUpgrading:
                // If this structure is itself under upgrade, it is the one to speed up; otherwise
                // it is the one that keeps the builder busy.
                return SpeedUpPanel.Open(Structure?.IsUpgrading() == true ? Structure : StructureUtils.GetCurrentlyUpgradingBuilding());
            case StructureValidationResult.NotEnoughCurrency:
                return ExplainCosts();
            case StructureValidationResult.NotEnoughPremiumCurrency:
                return ExplainPremium(CannotBuild, MissingLabel);
            case var other:
                LogUtils.LogWarning($"Unable to build: {subtype} Reason: {other}");
                return false;
        }
    }

    /// <summary>An item has its name; goods are there to be collected, as far as the stores can hold them.</summary>
    private bool ExplainCosts()
    {
        List<Cost> missing =
            SharedUpgradeUtils.GetStructureLevel(subtype, level)?.costs.FindAll(cost => !SharedCostUtils.CanAffordCost(cost)) ?? [];
        // A missing item goes before missing goods, and only the first one found is named.
        if (missing.Find(cost => cost.IsItem()) is { } item)
            return Notices.Show(NotificationBoxStyle.Attention, CannotBuild, MissingLabel, item.GetTranslatedName()) != null;
        // Goods costing 5000 with a storage limit of 4000 can't be saved up for, so the text
        // speaks of the stores instead. Without a player the comparison is false and counts as no
        // room.
        bool hasRoom = missing.TrueForAll(cost => cost.Quantity <= Player.GetCurrentPlayer()?.GetStorageLimit(cost.TargetSubtype));
        return Notices.Show(NotificationBoxStyle.Attention, CannotBuild, hasRoom
            ? "insufficient_build_resources_text"
            : "stores_too_small_text") != null;
    }

    /// <summary>
    /// The fields are set first, because IsUpgrading and RefreshAll read them. Without a panel the
    /// subject is still stored, but nothing is drawn.
    /// </summary>
    private void Init(City newCity, string newSubtype, int newLevel, SlotInstance slot)
    {
        (city, subtype, level, slotIdentifier) = (newCity, newSubtype, newLevel, slot);
        string? name = LanguageContextHelper.GetStructureNameFromMold(subtype);
        Panel?.Describe(
            GetText(IsUpgrading ? UpgradeStructureLevel : BuildNewStructure, name, level),
            GameScene.GetStructureDescription(StructureTypeConverter.Get(subtype)) ?? "",
            StructurePictures.Find(subtype, level));
        RefreshAll();
    }

    private void RefreshAll()
    {
        // The helpers below use Panel without a check and rely on this one.
        if (Panel == null || city == null)
            return;
        string time = TimeUtils.GetTimeDurationText(SharedUpgradeUtils.GetStructureUpgradeTimeSeconds(subtype, level, useStats: true));
        Panel.ShowLevels(true);
        Panel.ShowTime(time);
        RefreshConfirm();
        // Must follow RefreshConfirm: the panel hides a disabled instant button when its text
        // equals that of the confirm button, and so needs the new confirm text.
        RefreshInstant();
        if (SharedUpgradeUtils.GetStructureLevel(subtype, level) is not { } target)
            return;
        Panel.PopulateRequirements(city, target.requirements, target.costs);
        // Gains are measured against the level before, which is level 0 for a new build.
        Panel.PopulateRewards(
            LevelGains.Of(StructureTypeConverter.Get(subtype), target, SharedUpgradeUtils.GetStructureLevel(subtype, level - 1)));
    }

    private void RefreshConfirm()
    {
        switch (ValidateBuild(instant: false))
        {
            // Too little currency leaves the button active, so that a click can lead to an
            // explanation of what is missing.
            case StructureValidationResult.Success or StructureValidationResult.NotEnoughPremiumCurrency
                or StructureValidationResult.NotEnoughCurrency:
                Panel!.ShowConfirm(ButtonType.PrimaryActive, GetText(IsUpgrading ? "upgrade_text" : "build_text"));
                break;
            // Has to stand before the next case, which takes the same result when help cannot be
            // asked for and offers the speed-up instead.
            case StructureValidationResult.AlreadyUpgrading when Structure?.GetUpgradeTimer() is { } timer
                && TimerLists.CanAskForHelp(timer):
                Panel!.ShowAssist(true);
                break;
            case StructureValidationResult.EngineersAreBusy or StructureValidationResult.AlreadyUpgrading:
                Panel!.ShowConfirm(ButtonType.SecondaryActive, GetText("speed_up_engineer_text"));
                break;
            default:
                Panel!.ShowConfirm(ButtonType.Disabled, GetText(IsUpgrading ? "cannot_be_upgraded" : "cannot_be_built"));
                break;
        }
    }

    private void RefreshInstant()
    {
        // Too little premium currency still shows the offer and its price; other failures give the
        // disabled text without a price.
        if (ValidateBuild(instant: true) is StructureValidationResult.Success or StructureValidationResult.NotEnoughPremiumCurrency)
        {
            string offer = GetText(IsUpgrading ? "build_confirm_instant_upgrade_button" : "build_confirm_instant_build_button");
            // The price is that of the whole level, of which some time has passed.
            Panel!.ShowInstant(Structure?.IsUpgrading() != true, offer, GetPremiumCost());
        }
        else
        {
            Panel!.ShowInstant(false, GetText(IsUpgrading ? "cannot_be_upgraded" : "cannot_be_built"), null);
        }
    }

    private StructureValidationResult ValidateBuild(bool instant) => Structure == null
        ? SharedStructureUtils.ValidateBuild(city, subtype, slotIdentifier, instant)
        : SharedStructureUtils.ValidateUpgrade(city, Structure, instant);
}
