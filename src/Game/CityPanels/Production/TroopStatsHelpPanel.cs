namespace Solvane.Game.CityPanels;

/// <summary>Explains the values of troops or of defenses, and shows which types beat which others.</summary>
public sealed class TroopStatsHelpPanel : WindowPanel
{
    [Wired] private ScrollElementUnitTypeBonus unitTypeBonusComponentTemplate = null!;
    [Wired] private UIRect unitTypesTransform = null!;
    [Wired] private ScrollView scrollViewArea = null!;

    /// <summary>Defenses never leave the city.</summary>
    [Wired] private SceneObject marchStats = null!;

    private readonly RowList<ScrollElementUnitTypeBonus, UnitTypeMold> components = new();

    public void Init(bool defenses)
    {
        IEnumerable<UnitTypeMold> types = (MoldManager.Get()?.GetMolds<UnitTypeMold>() ?? [])
            .Where(type => !type.npc_only && UnitTypeGroup.Defenses.IsUnitTypeInGroup(type.subtype) == defenses);
        components.Fill(unitTypesTransform, unitTypeBonusComponentTemplate, types, (row, type) => row.Init(type));
        marchStats.SetActive(!defenses);
        scrollViewArea.VerticalNormalizedPosition = 1;
    }
}
