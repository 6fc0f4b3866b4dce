using static Solvane.ClientCore.Localization.LanguageContext;

namespace Solvane.Game.CityPanels;

/// <summary>Builds and upgrades structures through the confirmation window.</summary>
public sealed class BuildConfirmController : Component, IConfirmPanelController
{
    private const string NotEnoughCurrencyLabel = "build_confirm_not_enough_currency_label";
    private const string UpgradeStructureLevel = "upgrade_structure_level_text";
    private const string BuildNewStructure = "build_new_structure_text";

    private BaseConfirmPanel? panel;
    private City? city;
    private SlotInstance? slotIdentifier;
    private string subtype = "";

    /// <summary>What is upgraded; null while something new is built.</summary>
    private Structure? structure;
    private int level;

    public BuildConfirmController() => this.Listen(hub => hub.StructureEvent, (_, args) =>
    {
        if (args.EventType is StructureEventType.StructureConstructionStarted or StructureEventType.StructureConstructionCompleted && panel?.Object.ActiveInHierarchy == true)
            RefreshUI();
    });

    private bool IsUpgrading => level > 1;

    public void InitBuild(City city, StructureType type, int level, SlotInstance slot)
    {
        structure = null;
        Init(city, StructureTypeConverter.Get(type), level, slot);
    }

    public void InitUpgrade(City city, Structure structure, SlotInstance slot)
    {
        this.structure = structure;
        Init(city, structure.subtype, structure.Level + 1, slot);
    }

    public long GetPremiumCost() => SharedUpgradeUtils.GetStructurePremiumCurrencyUpgrade(subtype, level, -1);

    public void Attach(BaseConfirmPanel panel) => this.panel = panel;

    public void Detach() => panel = null;

    public void RefreshUI()
    {
        // An upgrade that has ended meanwhile leaves the next level to be shown.
        if (structure is { } own && own.Level >= level && !own.IsUpgradedToMax() && city != null && slotIdentifier != null)
            InitUpgrade(city, own, slotIdentifier);
        else
            RefreshAll();
    }

    public void OnConfirmClick()
    {
        switch (ValidateBuild(instant: false, playSounds: true))
        {
            case StructureValidationResult.Success:
                if (CreateBuildTask(instant: false).Execute())
                    ActivityManager.Close(true);
                else
                    FrameworkLogger.Warning($"Failed to build: {subtype} in slot: {slotIdentifier}");
                break;
            case StructureValidationResult.EngineersAreBusy or StructureValidationResult.AlreadyUpgrading:
                ShowSpeedUpPanel();
                break;
            case StructureValidationResult.NotEnoughCurrency:
                Notices.Show(NotificationBoxStyle.Attention, "unable_to_build_text", "insufficient_build_resources_text");
                break;
            case var other:
                FrameworkLogger.Warning($"Unable to build: {subtype} Reason: {other}");
                break;
        }
    }

    public void OnConfirmInstantClick() => PremiumPurchaseWarning.ShowPremiumPurchasingWarning(ConfirmBuild, GetPremiumCost);

    public void OnAssistClick()
    {
        structure?.GetUpgradeTimer().RequestHelp();
        RefreshConfirm();
    }

    public void ShowExtendedInfoPopup() =>
        UIController.GetUIController()?.extendedInfoPanel?.Show(StructureLevelGrids.Of(subtype, structure?.Level ?? 0));

    private void ConfirmBuild()
    {
        switch (ValidateBuild(instant: true, playSounds: true))
        {
            case StructureValidationResult.Success:
                if (CreateBuildTask(instant: true).Execute())
                    ActivityManager.Close(true);
                else
                    FrameworkLogger.Warning($"Failed to instant build: {subtype} in slot: {slotIdentifier}");
                break;
            case StructureValidationResult.EngineersAreBusy or StructureValidationResult.AlreadyUpgrading:
                ShowSpeedUpPanel();
                break;
            case StructureValidationResult.NotEnoughPremiumCurrency:
                Notices.Show(
                    NotificationBoxStyle.Attention,
                    "unable_to_build_text",
                    NotEnoughCurrencyLabel,
                    LanguageContextHelper.GetCurrencyNameFromMold(SharedCurrencyDefines.PremiumCurrencySubtype));
                break;
            case var other:
                FrameworkLogger.Warning($"{GetText("unable_to_build_text")}: {subtype} Reason: {other}");
                break;
        }
    }

    private void Init(City newCity, string newSubtype, int newLevel, SlotInstance slot)
    {
        (city, subtype, level, slotIdentifier) = (newCity, newSubtype, newLevel, slot);
        string? name = LanguageContextHelper.GetStructureNameFromMold(subtype);
        panel?.Describe(
            GetText(IsUpgrading ? UpgradeStructureLevel : BuildNewStructure, name, level),
            GameScene.GetStructureDescription(StructureTypeConverter.Get(subtype)) ?? "",
            StructurePictures.Find(subtype, level));
        RefreshAll();
    }

    private void RefreshAll()
    {
        if (panel == null || city == null)
            return;
        string time = TimeUtils.GetTimeDurationText(SharedUpgradeUtils.GetStructureUpgradeTimeSeconds(subtype, level, useStats: true));
        panel.ShowTime(time);
        RefreshConfirm();
        RefreshInstant();
        if (SharedUpgradeUtils.GetStructureLevel(subtype, level) is not { } target)
            return;
        panel.PopulateRequirements(city, target.requirements, target.costs);
        panel.PopulateRewards(LevelGains.Of(StructureTypeConverter.Get(subtype), target, SharedUpgradeUtils.GetStructureLevel(subtype, level - 1)));
    }

    private void RefreshConfirm()
    {
        switch (ValidateBuild(instant: false, playSounds: false))
        {
            case StructureValidationResult.Success or StructureValidationResult.NotEnoughPremiumCurrency or StructureValidationResult.NotEnoughCurrency:
                panel!.ShowConfirm(ButtonType.PrimaryActive, GetText(IsUpgrading ? "upgrade_text" : "build_text"));
                break;
            case StructureValidationResult.AlreadyUpgrading when structure?.GetUpgradeTimer() is { } timer && TimerLists.CanAskForHelp(timer):
                panel!.ShowAssist(true);
                break;
            case StructureValidationResult.EngineersAreBusy or StructureValidationResult.AlreadyUpgrading:
                panel!.ShowConfirm(ButtonType.SecondaryActive, GetText("speed_up_engineer_text"));
                break;
            default:
                panel!.ShowConfirm(ButtonType.Disabled, GetText(IsUpgrading ? "cannot_be_upgraded" : "cannot_be_built"));
                break;
        }
    }

    private void RefreshInstant()
    {
        StructureValidationResult result = ValidateBuild(instant: true, playSounds: false);
        string offer = GetText(IsUpgrading ? "build_confirm_instant_upgrade_button" : "build_confirm_instant_build_button");
        switch (result)
        {
            case StructureValidationResult.Success or StructureValidationResult.NotEnoughPremiumCurrency
                or StructureValidationResult.NotEnoughCurrency or StructureValidationResult.EngineersAreBusy:
                panel!.ShowInstant(ButtonType.GreenActive, offer, GetPremiumCost());
                break;
            case StructureValidationResult.AlreadyUpgrading:
                panel!.ShowInstant(ButtonType.Disabled, offer, GetPremiumCost());
                break;
            default:
                panel!.ShowInstant(ButtonType.Disabled, GetText(IsUpgrading ? "cannot_be_upgraded" : "cannot_be_built"), null);
                break;
        }
    }

    private StructureValidationResult ValidateBuild(bool instant, bool playSounds) => structure == null
        ? SharedStructureUtils.ValidateBuild(city, subtype, slotIdentifier, instant, playSounds)
        : SharedStructureUtils.ValidateUpgrade(city, structure, instant, playSounds, isBoosting: false, timeSkip: false);

    private BaseTask CreateBuildTask(bool instant) => structure == null
        ? new BuildStructureTaskSLV(subtype, slotIdentifier, instant, ActionLocation.Structure)
        : new UpgradeStructureTask(structure, instant, ActionLocation.Structure, skipTime: false, timeRemaining: -1);

    private void ShowSpeedUpPanel()
    {
        if (city?.structures.Find(one => one.IsUpgrading()) is not { } busy || UIController.GetUIController()?.speedUpPanel is not { } window)
            return;
        window.Init(busy);
        ActivityManager.Show(window, true);
    }
}
