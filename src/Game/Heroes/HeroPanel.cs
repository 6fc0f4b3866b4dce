/*
 * Hands the current hero to the overview and main panels and opens the windows for editing,
 * experience, energy, skills and revival. It redraws in two ways: RefreshPanelInfo also goes back
 * to the first tab, while ShowHero leaves the tab alone and serves hero events. CheckEntry decides
 * whether the player may come in at all.
 */
namespace Solvane.Game.Heroes;

/// <summary>The player's hero: who and where it is, what it can do, and what makes it stronger.</summary>
[LanguageKeys]
public sealed class HeroPanel : WindowPanel, IGuardedWindow
{
    private const string TitleTag = "panel_title_hero";
    private const string MessageTag = "panel_message_hero";

    [Wired] private HeroOverviewPanel overviewPanel = null!;
    [Wired] private HeroMainPanel mainPanel = null!;
    [Wired] private TabSet tabs = null!;
    [Wired] private Button savedGearButton = null!;

    public HeroPanel()
    {
        this.WhenHeroChanges(RefreshPanelInfo);
        // Heroes also learn, set out and come home, which is no reason to leave the page.
        this.Follow(hub => hub.HeroEvent, ShowHero);
    }

    public HeroEditPanel? heroEditPanel => UIController.Window<HeroEditPanel>();

    public HeroAddXPPanel? heroAddXPPanel => UIController.Window<HeroAddXPPanel>();

    public HeroAddEnergyPanel? heroAddEnergyPanel => UIController.Window<HeroAddEnergyPanel>();

    public HeroSkillPanel? heroSkillPanel => UIController.Window<HeroSkillPanel>();

    /// <summary>
    /// Looked up by name, because HeroSkillPanel serves both trees and its type alone would not
    /// tell the two windows apart. The cast gives null if the window is of another type.
    /// </summary>
    public HeroSkillPanel? heroInvaderSkillPanel => UIController.Window("HeroInvaderSkillPanel") as HeroSkillPanel;

    public HeroRevivePanel? heroRevivePanel => UIController.Window<HeroRevivePanel>();

    public override bool BlockInput => true;

    /// <summary>
    /// Refuses when the location is NoHero or null, which it also is without a player; any other
    /// location lets the player in. A refusal shows an error notice, so this is more than a silent
    /// question.
    /// </summary>
    public bool CheckEntry()
    {
        if (Player.GetCurrentPlayer()?.GetHeroLocation() is not (null or HeroLocationType.NoHero))
            return true;
        Notices.Show(NotificationBoxStyle.Error, TitleTag, MessageTag);
        return false;
    }

    /// <summary>Begins anew with the hero as it is now.</summary>
    public void RefreshPanelInfo()
    {
        tabs.Select(0);
        ShowHero();
    }

    protected override void HandleEnabled()
    {
        // Only an opening resets the tab. When the window is merely enabled again, the player
        // finds the tab that was left.
        if (IsOpening)
            RefreshPanelInfo();
        else
            ShowHero();
    }

    private void ShowHero()
    {
        overviewPanel.Init(Player.GetCurrentHero());
        mainPanel.Init(Player.GetCurrentHero());
        // What an enemy holds cannot be changed.
        savedGearButton.Object.SetActive(Player.GetCurrentHero() != null);
    }

    private static void Show(WindowPanel? window)
    {
        if (window != null)
            ActivityManager.Show(window, false);
    }

    private void OnEditButton() => Show(heroEditPanel);

    private void OnSavedGearButton() => GearLoadouts.Open(this);

    private void AddXPButton() => Show(heroAddXPPanel);

    private void AddEnergyButton() => Show(heroAddEnergyPanel);

    private void HeroSkillsOnClick() => Show(heroSkillPanel);

    private void InvaderSkillsOnClick() => Show(heroInvaderSkillPanel);

    private void OnHeroReviveSpeedUpClick()
    {
        // Init has to come before Show, since HeroRevivePanel starts its countdown on being
        // enabled and only if it has a hero by then.
        if (Player.GetCurrentHero() is not { } fallen || heroRevivePanel is not { } window)
            return;
        window.Init(fallen);
        ActivityManager.Show(window, PanelType.Popup, false);
    }
}
