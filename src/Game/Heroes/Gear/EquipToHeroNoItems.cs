using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Heroes;

/// <summary>There is no gear for this place yet: the way to the armory, or to the plot where it can stand.</summary>
[LanguageKeys]
public sealed class EquipToHeroNoItems : Component
{
    private const string EquipToHeroMessageNoArmory = "equip_to_hero_no_items_no_armory_message";
    private const string EquipToHeroMessageGoCraft = "equip_to_hero_no_items_go_craft_message";
    private const string EquipToHeroButtonBuildArmory = "equip_to_hero_build_armory";
    private const string EquipToHeroButtonCraftGear = "equip_to_hero_craft_gear";

    [Wired] private Label panelMessage = null!;
    [Wired] private Button armoryButton = null!;
    [Wired] private Label buttonLabel = null!;

    private bool hasArmory;

    private static bool HasArmory => Player.GetCurrentHome()?.GetStructureByBuildingType(StructureType.HeroArmory) != null;

    /// <summary>Which headquarters allows an armory; null when there is one, or it can be built.</summary>
    private static string? Missing => HasArmory ? null : StructurePanel.FindMissingAllowance(StructureType.HeroArmory);

    /// <summary>Where gear would come from.</summary>
    public static string Describe() => GetText(HasArmory ? EquipToHeroMessageGoCraft : EquipToHeroMessageNoArmory)
        + (Missing is { } missing ? $"\n{TextUtils.ColorTag(missing, TextUtils.secondary2Hex)}" : "");

    protected override void HandleEnabled()
    {
        hasArmory = HasArmory;
        panelMessage.Text = Describe();
        armoryButton.Object.SetActive(Missing == null);
        buttonLabel.Text = GetText(hasArmory ? EquipToHeroButtonCraftGear : EquipToHeroButtonBuildArmory);
    }

    private void OnButtonClick()
    {
        if (!hasArmory)
            CityUtils.InCity(GoToArmoryPlot);
        else
            UIController.ShowAlone<HeroArmoryPanelController>();
    }

    private static void GoToArmoryPlot()
    {
        if (Player.GetCurrentHome() is { } home)
            CityUtils.SelectEmptySlot(home, StructureType.HeroArmory);
    }
}
