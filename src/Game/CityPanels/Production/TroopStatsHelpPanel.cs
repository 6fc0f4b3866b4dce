namespace Solvane.Game.CityPanels;

/// <summary>Shows which types of troops, or of defenses, beat which others.</summary>
public sealed class TroopStatsHelpPanel : WindowPanel
{
    [Wired] private ScrollElementUnitTypeBonus unitTypeBonusComponentTemplate = null!;
    [Wired] private UIRect unitTypesTransform = null!;
    [Wired] private ScrollView scrollViewArea = null!;

    private readonly RowList<ScrollElementUnitTypeBonus, UnitTypeMold> components = new();

    public void Init(bool defenses)
    {
        IEnumerable<UnitTypeMold> types = (MoldManager.Get()?.GetMolds<UnitTypeMold>() ?? [])
            .Where(type => !type.npc_only && UnitTypeGroup.Defenses.IsUnitTypeInGroup(type.subtype) == defenses);
        components.Fill(unitTypesTransform, unitTypeBonusComponentTemplate, types, (row, type) => row.Init(type));
        scrollViewArea.VerticalNormalizedPosition = 1;
    }
}
