namespace Solvane.GameModel.Notifications;

/// <summary>One player's troops on one side of a battle.</summary>
/// <param name="playerUid">-1 for troops that belong to nobody.</param>
public sealed class MarchTroopCombatData(long playerUid)
{
    public readonly long playerUid = playerUid;

    /// <summary>All troops that went into the battle.</summary>
    public readonly List<Unit> units = [];

    public readonly List<Unit> deadUnits = [];

    /// <summary>Troops that went to the hospital instead of dying, and defenses that were repaired at once.</summary>
    public readonly List<Unit> savedUnits = [];

    public string? playerName;
    public int playerIcon;

    /// <summary>Whom the hospital has taken does not count.</summary>
    public long GetTotalUnits()
    {
        long total = units.GetTotalCount();
        return total < 1 ? total : total - GetSavedTroops();
    }

    public long GetDeaths(string unitSubtype) => deadUnits.GetCount(unitSubtype);

    public long GetTotalDeaths() => deadUnits.GetTotalCount();

    /// <summary>The dead and the wounded. Defenses that stand again are neither.</summary>
    public long GetLosses() => GetTotalDeaths() - (GetSavedTroops() - savedUnits.CountTroops());

    public long GetSavedTroops() => savedUnits.GetTotalCount();

    public long GetSurvivors(string unitSubtype) => units.GetCount(unitSubtype) - GetDeaths(unitSubtype);

    public long GetPowerLoss() => deadUnits.GetCurrentPower();

    /// <summary>The troops that went into the battle, one entry for each kind.</summary>
    public List<Unit> GetMergedUnits()
    {
        var merged = new List<Unit>();
        MergeIntoList(units, merged);
        return merged;
    }

    public static void MergeIntoList(IReadOnlyList<Unit> source, List<Unit> output)
    {
        foreach (Unit unit in source)
            output.AddStack(one => one.subtype == unit.subtype, unit.Quantity, () => Unit.Create(unit.subtype, -1, 0)!);
    }
}
