using static Solvane.ClientCore.Localization.LanguageContext;

namespace Solvane.Game.CityPanels;

/// <summary>Begins researches through the confirmation window.</summary>
public sealed class ResearchConfirmController : Component, IConfirmPanelController
{
    private BaseConfirmPanel? panel;
    private City? city;
    private string subtype = "";
    private int level;

    public ResearchConfirmController() => this.Listen(hub => hub.ResearchEvent, (_, _) =>
    {
        if (panel?.Object.ActiveInHierarchy == true)
            RefreshUI();
    });

    private Research? Known => Player.GetCurrentPlayer()?.research.Get(subtype);

    /// <summary>Offers the next level of a research.</summary>
    public void InitResearch(City home, string researchSubtype)
    {
        (city, subtype) = (home, researchSubtype);
        RefreshUI();
    }

    public long GetPremiumCost() => SharedUpgradeUtils.GetPremiumCurrencyResearch(subtype, level);

    public void Attach(BaseConfirmPanel panel) => this.panel = panel;

    public void Detach() => panel = null;

    public void RefreshUI()
    {
        int levels = SharedResearchUtils.NumberOfLevelsInSkill(subtype);
        level = Math.Min(ResearchUtils.GetLevel(subtype) + 1, levels);
        if (panel == null || city == null || SharedUpgradeUtils.GetResearchLevel(subtype, level) is not { } target)
            return;
        ResearchType type = EnumUtils.GetResearchType(subtype);
        panel.Describe(
            GetText(level > 1 ? "research_level_param_text" : "research_with_param_text", LanguageContextHelper.GetResearchNameFromMold(subtype), level),
            GameScene.GetResearchDescription(type) ?? "",
            SpriteResourceUtils.GetBundleSprite(SpriteUtils.GetResearchSpriteName(type)));
        panel.ShowTime(TimeUtils.GetTimeDurationText(SharedUpgradeUtils.GetResearchUpgradeTimeSeconds(subtype, level, useStats: true)));
        RefreshConfirm();
        RefreshInstant();
        panel.PopulateRequirements(city, target.requirements, target.costs);
        panel.PopulateRewards(LevelGains.Of(subtype, target, SharedUpgradeUtils.GetResearchLevel(subtype, level - 1)));
    }

    public void OnConfirmClick()
    {
        switch (Validate(instant: false, playSounds: true))
        {
            case ResearchValidationResult.Success:
                Begin(instant: false);
                break;
            case ResearchValidationResult.ResearchersAreBusy:
                ShowSpeedUpPanel();
                break;
            case var other:
                FrameworkLogger.Warning($"Unable to research: {subtype} Reason: {other}");
                break;
        }
    }

    public void OnConfirmInstantClick() => PremiumPurchaseWarning.ShowPremiumPurchasingWarning(ConfirmResearch, GetPremiumCost);

    public void OnAssistClick()
    {
        Known?.GetUpgradeTimer().RequestHelp();
        RefreshConfirm();
    }

    public void ShowExtendedInfoPopup() => UIController.GetUIController()?.extendedInfoPanel?.Show(ResearchLevelGrids.Of(subtype));

    private void ConfirmResearch()
    {
        switch (Validate(instant: true, playSounds: true))
        {
            case ResearchValidationResult.Success:
                Begin(instant: true);
                break;
            case ResearchValidationResult.NotEnoughPremiumCurrency:
                Notices.Show(
                    NotificationBoxStyle.Attention,
                    "research_confirm_cannot_research_title",
                    "research_confirm_inadequate_currency_message",
                    LanguageContextHelper.GetCurrencyNameFromMold(SharedCurrencyDefines.PremiumCurrencySubtype));
                break;
            case var other:
                FrameworkLogger.Warning($"Unable to research: {subtype} Reason: {other}");
                break;
        }
    }

    private void Begin(bool instant)
    {
        if (new UpgradeResearchTask(subtype, instant, ActionLocation.Research, skipTime: false, timeRemaining: -1).Execute())
            ActivityManager.Back();
        else
            FrameworkLogger.Warning($"Failed to research: {subtype}");
    }

    private void RefreshConfirm()
    {
        switch (Validate(instant: false, playSounds: false))
        {
            case ResearchValidationResult.Success:
                panel!.ShowConfirm(ButtonType.PrimaryActive, GetText("research_text"));
                break;
            case ResearchValidationResult.NotEnoughCurrency:
                panel!.ShowConfirm(ButtonType.Disabled, GetText("research_text"));
                break;
            case ResearchValidationResult.ResearchersAreBusy when Known?.GetUpgradeTimer() is { } timer && TimerLists.CanAskForHelp(timer):
                panel!.ShowAssist(true);
                break;
            case ResearchValidationResult.ResearchersAreBusy:
                panel!.ShowConfirm(ButtonType.SecondaryActive, GetText("research_confirm_speed_up_research_button"));
                break;
            default:
                panel!.ShowConfirm(ButtonType.Disabled, GetText("research_confirm_cannot_research_button"));
                break;
        }
    }

    private void RefreshInstant()
    {
        if (Validate(instant: true, playSounds: false) is ResearchValidationResult.Success or ResearchValidationResult.NotEnoughPremiumCurrency)
        {
            // The price stands beside the text, with its currency.
            string offer = GetText("research_confirm_instant_research_button", "").Trim();
            panel!.ShowInstant(Known?.IsUpgrading() == true ? ButtonType.Disabled : ButtonType.GreenActive, offer, GetPremiumCost());
        }
        else
        {
            panel!.ShowInstant(ButtonType.Disabled, GetText("research_confirm_cannot_research_button"), null);
        }
    }

    private ResearchValidationResult Validate(bool instant, bool playSounds) =>
        SharedResearchUtils.ValidateUpgrade(subtype, instant, playSounds, isBoosting: false, timeSkip: false);

    /// <summary>For this research when it is under way, else for the one that keeps the researchers busy.</summary>
    private void ShowSpeedUpPanel()
    {
        Research? busy = Known?.IsUpgrading() == true ? Known : ResearchUtils.GetCurrentResearch();
        if (busy == null || UIController.GetUIController()?.speedUpPanel is not { } window)
            return;
        window.Init(busy);
        ActivityManager.Show(window, true);
    }
}
