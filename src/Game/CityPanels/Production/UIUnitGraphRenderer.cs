namespace Solvane.Game.CityPanels;

/// <summary>
/// Draws what one of the troops can do, as a star. Its points reach as far out as the value comes near the best there is.
/// </summary>
public sealed class UIUnitGraphRenderer : MeshGraphic
{
    private static readonly UnitStatType[] troopStats =
        [UnitStatType.Attack, UnitStatType.Defense, UnitStatType.Health, UnitStatType.Speed, UnitStatType.Power, UnitStatType.Load];

    private static readonly UnitStatType[] defenseStats =
        [UnitStatType.Attack, UnitStatType.Defense, UnitStatType.Health, UnitStatType.Power];

    [Wired] private Sprite unitGraphTexture = null!;

    /// <summary>The length of a point that has the best value.</summary>
    [Wired] private float graphScale = 110;

    /// <summary>The width of the outline, to which the knots are in proportion.</summary>
    [Wired] private float nodeScale = 7;

    private Unit? unit;

    protected override Sprite Picture => unitGraphTexture;

    /// <summary>The values at the points, from the top clockwise.</summary>
    public static IReadOnlyList<UnitStatType> GetStats(Unit unit) => unit.IsDefenseUnit() ? defenseStats : troopStats;

    public void SetUnit(Unit shown)
    {
        unit = shown;
        MarkChanged();
    }

    protected override void Build(VertexBuilder into)
    {
        if (unit == null)
        {
            BuildRectangle(into);
            return;
        }

        bool isDefense = unit.IsDefenseUnit();
        UnitCache? all = SharedPlayerUtils.GetInstanceManager()?.UnitCache;
        (long Value, long Maximum)[] stats =
            [.. GetStats(unit).Select(stat => (unit.GetStatValue(stat), all?.GetMaxValue((int)stat, isDefense) ?? 0))];
        if (isDefense)
            MeshUtils.GenerateDefenseGraphComponent(into, Colour.White, graphScale, nodeScale, stats);
        else
            MeshUtils.GenerateUnitGraphComponent(into, Colour.White, graphScale, nodeScale, stats);
    }
}
