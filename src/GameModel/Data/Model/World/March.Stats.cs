using System.Diagnostics.CodeAnalysis;

namespace Solvane.GameModel.Data;

/// <content>The owner's stats, and what the carriers add to them on this march.</content>
public partial class March
{
    /// <summary>The player's own carrier, or for others' marches one like it.</summary>
    public static bool TryGetCarrier(March? march, AssignedCarrier? assignedCarrier, [NotNullWhen(true)] out Carrier? carrier)
    {
        carrier = null;
        if (march == null)
            LogUtils.LogError("March is null.");
        else if (assignedCarrier == null)
            LogUtils.LogError("AssignedCarrier is null.");
        else
            carrier = (march.IsOwnedByCurrentPlayer() ? march.owner!.GetCarrier(assignedCarrier.id) : null) ?? assignedCarrier.GetCarrier();
        return carrier != null;
    }

    public double GetMarchStatValue(string statSubtype)
    {
        if (owner == null)
            return 0;
        if (carriers.Count == 0 || SharedPlayerUtils.GetServiceNoErrors<IMarchService>() == null)
            return owner.GetStatValue(statSubtype);
        return owner.CalculateStat(statSubtype) is { } stat ? AddCarriers(statSubtype, stat) : 0;
    }

    /// <summary>What the carriers alone make of the stat.</summary>
    public double GetMarchCarrierStatValue(string statSubtype)
    {
        if (MoldManager.Get()?.FindMold<StatMold>(statSubtype) is { } mold)
            return AddCarriers(statSubtype, new Stat(mold));
        LogUtils.LogError($"Stat {statSubtype} not defined for Player.");
        return 0;
    }

    /// <summary>A carrier helps with those of its stats that were switched on for the march.</summary>
    public void IncludeCarrierStat(AssignedCarrier assignedCarrier, string statSubtype, Stat stat)
    {
        if (!TryGetCarrier(this, assignedCarrier, out Carrier? carrier))
            LogUtils.LogError($"Carrier id: {assignedCarrier.id} but carrier cannot be retrieved.");
        else if (carrier.GetStat(statSubtype) is { } added && assignedCarrier.activeStats.GetByTargetSubtype(added.subtype) != null)
            stat.Add(added);
    }

    /// <summary>What the player's bonuses add to every fighting quality.</summary>
    public double GetCombatStatModifier() => owner == null ? 0 : GetMarchStatValue("march_combat_modifier");

    /// <summary>What the march's hero adds to a quality of the troops.</summary>
    public double GetUnitStatModifier(string attributeType) =>
        Hero == null ? 0 : GetMarchStatValue($"hero_march_unit_{attributeType}_modifier");

    /// <summary>What the march's carriers add to a quality of one race.</summary>
    public double GetUnitRaceCarrierStatModifier(string race, string attributeType) =>
        owner == null ? 0 : GetMarchCarrierStatValue($"{race}_{attributeType}_modifier");

    private double AddCarriers(string statSubtype, Stat stat)
    {
        foreach (AssignedCarrier assigned in carriers)
            IncludeCarrierStat(assigned, statSubtype, stat);
        return stat.CalculateValue();
    }
}
