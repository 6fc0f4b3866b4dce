namespace Solvane.GameModel.Notifications;

/// <summary>The armies of a battle as reports show them: the troops of all players together, by tier.</summary>
public sealed class CombatResultDisplay(CombatResult result)
{
    public readonly CombatDisplayArmy attacker = new(result.attacker);
    public readonly CombatDisplayArmy defender = new(result.defender);

    public CombatDisplayArmy GetArmy(bool isAttacker) => isAttacker ? attacker : defender;
}

public sealed class CombatDisplayArmy(MarchArmy army)
{
    /// <summary>The lowest tier first; only those that took part.</summary>
    public readonly List<CombatDisplayUnitTier> tiers =
        [.. MergeUnits(army)
            .GroupBy(unit => unit.Tier)
            .OrderBy(tier => tier.Key)
            .Select(tier => new CombatDisplayUnitTier(tier.Key, [.. tier.Select(one => new CombatDisplayUnit(one, army.GetDeaths(one)))]))];

    public CombatDisplayUnitTier? GetTier(int tier) => tiers.Find(one => one.tier == tier);

    private static List<Unit> MergeUnits(MarchArmy army)
    {
        var merged = new List<Unit>();
        foreach (MarchTroopCombatData troops in army.troopData)
            MarchTroopCombatData.MergeIntoList(troops.units, merged);
        return merged;
    }
}

public sealed record CombatDisplayUnitTier(int tier, IReadOnlyList<CombatDisplayUnit> units);

/// <summary>All troops of one kind, and how many of them died.</summary>
public sealed record CombatDisplayUnit(Unit unit, long deathCount)
{
    public bool IsSurvivor => unit.Quantity > deathCount;
}
