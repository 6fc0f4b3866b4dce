/*
 * Fills the confirmation window for the next level of one research, and supplies what the
 * inherited button handling needs. InitResearch stores the subject and calls RefreshUI, which
 * works out the level that the texts, price, time and rewards are based on. The validation result
 * then decides how both buttons look, and Explain asks for it again when a start is refused.
 * RefreshUI does nothing visible until a panel is attached and a city is set.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.CityPanels;

/// <summary>Begins researches through the confirmation window.</summary>
public sealed class ResearchConfirmController : ConfirmController
{
    private City? city;
    private string subtype = "";
    private int level;

    /// <summary>What is to be researched.</summary>
    public string Subtype => subtype;

    /// <summary>
    /// Looked up anew at each use, so it follows the player's present state. Null without a current
    /// player, and callers also allow for a research that has no entry yet.
    /// </summary>
    private Research? Known => Player.GetCurrentPlayer()?.research.Get(subtype);

    /// <summary>Offers the next level of a research.</summary>
    public void InitResearch(City home, string researchSubtype)
    {
        (city, subtype) = (home, researchSubtype);
        RefreshUI();
    }

    /// <summary>
    /// Uses the level found by the latest RefreshUI, so the price is only as fresh as that refresh.
    /// </summary>
    public override long GetPremiumCost() => SharedUpgradeUtils.GetPremiumCurrencyResearch(subtype, level);

    /// <summary>
    /// Copies city and subtype into locals first. The returned action therefore brings back this
    /// research even if the controller has been given another one in between.
    /// </summary>
    public override Action KeepSubject()
    {
        (City? home, string shown) = (city, subtype);
        return () => InitResearch(home!, shown);
    }

    public override void RefreshUI()
    {
        int levels = SharedResearchUtils.NumberOfLevelsInSkill(subtype);
        // The level on offer is one above the present one, capped at the last. With 5 levels, a
        // research at 3 offers 4, and one at 5 stays at 5.
        level = Math.Min(ResearchUtils.GetLevel(subtype) + 1, levels);
        // The level is already stored at this point, so GetPremiumCost can use it even when
        // nothing is drawn.
        if (Panel == null || city == null || SharedUpgradeUtils.GetResearchLevel(subtype, level) is not { } target)
            return;
        ResearchType type = EnumUtils.GetResearchType(subtype);
        Panel.Describe(
            GetText(level > 1 ? "research_level_param_text" : "research_with_param_text",
                LanguageContextHelper.GetResearchNameFromMold(subtype), level),
            GameScene.GetResearchDescription(type) ?? "",
            SpriteResourceUtils.GetBundleSprite(SpriteUtils.GetResearchSpriteName(type)));
        Panel.ShowLevels(ResearchLevelGrids.Exists(subtype));
        Panel.ShowTime(TimeUtils.GetTimeDurationText(SharedUpgradeUtils.GetResearchUpgradeTimeSeconds(subtype, level, useStats: true)));
        RefreshConfirm();
        RefreshInstant();
        Panel.PopulateRequirements(city, target.requirements, target.costs);
        // Rewards are the difference to the level before. For level 1 that asks for level 0, and
        // LevelGains counts a missing level as nothing gained so far.
        Panel.PopulateRewards(LevelGains.Of(subtype, target, SharedUpgradeUtils.GetResearchLevel(subtype, level - 1)));
    }

    public override void OnAssistClick()
    {
        // Needs an attached panel, as does the refresh after it, which lets the button reflect the
        // request just made.
        Known?.GetUpgradeTimer().RequestHelp(Panel!);
        RefreshConfirm();
    }

    public override void ShowExtendedInfoPopup() => ExtendedInfoPanel.Open(() => ResearchLevelGrids.Of(subtype));

    protected override BaseTask CreateTask(bool instant) =>
        new UpgradeResearchTask(subtype, instant);

    protected override void Leave() => ActivityManager.Back();

    /// <summary>
    /// Returns false for every result without a case of its own, after logging it. Sounds are asked
    /// for only on the instant path.
    /// </summary>
    protected override bool Explain(bool instant)
    {
        // Whoever is led to the speed-ups need not hear what else is missing.
        switch (SharedResearchUtils.ValidateUpgrade(subtype, instant, playSounds: instant))
        {
            // For this research when it is under way, else for the one that keeps the researchers busy.
            case ResearchValidationResult.ResearchersAreBusy:
                return SpeedUpPanel.Open(Known?.IsUpgrading() == true ? Known : ResearchUtils.GetCurrentResearch());
            case ResearchValidationResult.NotEnoughPremiumCurrency:
                return ExplainPremium("research_confirm_cannot_research_title", "research_confirm_inadequate_currency_message");
            case var other:
                LogUtils.LogWarning($"Unable to research: {subtype} Reason: {other}");
                return false;
        }
    }

    private void RefreshConfirm()
    {
        // Missing currency and unmet conditions both disable the button, but the former keeps the
        // ordinary caption.
        switch (Validate(instant: false))
        {
            case ResearchValidationResult.Success:
                Panel!.ShowConfirm(ButtonType.PrimaryActive, GetText("research_text"));
                break;
            case ResearchValidationResult.NotEnoughCurrency:
                Panel!.ShowConfirm(ButtonType.Disabled, GetText("research_text"));
                break;
            // Tried before the plain busy case, so asking for help takes precedence over speeding
            // up. It looks at this research's own timer only; when another research occupies the
            // researchers, the speed-up button appears.
            case ResearchValidationResult.ResearchersAreBusy when Known?.GetUpgradeTimer() is { } timer && TimerLists.CanAskForHelp(timer):
                Panel!.ShowAssist(true);
                break;
            case ResearchValidationResult.ResearchersAreBusy:
                Panel!.ShowConfirm(ButtonType.SecondaryActive, GetText("research_confirm_speed_up_research_button"));
                break;
            default:
                Panel!.ShowConfirm(ButtonType.Disabled, GetText("research_confirm_cannot_research_button"));
                break;
        }
    }

    private void RefreshInstant()
    {
        // Too little premium currency still counts as an offer: the price stays visible, and a
        // click can reach the explanation in Explain.
        if (Validate(instant: true) is ResearchValidationResult.Success or ResearchValidationResult.NotEnoughPremiumCurrency)
        {
            // The price stands beside the text, with its currency.
            string offer = GetText("research_confirm_instant_research_button", "").Trim();
            // The first argument is false while this very research is under way, though text and
            // price are still passed.
            Panel!.ShowInstant(Known?.IsUpgrading() != true, offer, GetPremiumCost());
        }
        else
        {
            Panel!.ShowInstant(false, GetText("research_confirm_cannot_research_button"), null);
        }
    }

    private ResearchValidationResult Validate(bool instant) =>
        SharedResearchUtils.ValidateUpgrade(subtype, instant);
}
