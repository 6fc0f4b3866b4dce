namespace Solvane.Game.CityPanels;

/// <summary>What one of the troops can do: a graph with its values around it.</summary>
public sealed class TroopStatsPanel : Component
{
    [Wired] private UIUnitGraphRenderer unitGraph = null!;

    /// <summary>One for each point of the graph, from the top clockwise.</summary>
    [Wired] private List<Label> statLabels = [];

    public void SetUnit(Unit unit)
    {
        foreach (var (label, stat) in statLabels.Zip(UIUnitGraphRenderer.GetStats(unit)))
        {
            string value = TextUtils.ColorTag(
                TextUtils.AddBoldTags(SharedCostUtils.LargeValueFormat(unit.GetStatValue(stat))), TextUtils.mainHex);
            label.Text = $"{UnitStatRow.NameOf(stat)}\n<size=38>{value}</size>";
        }

        unitGraph.SetUnit(unit);
    }
}
