namespace Solvane.GameModel.Tasks;

/// <summary>What collecting objectives has in common, one or many.</summary>
internal static class ObjectiveLevels
{
    /// <summary>The player's objective; one that the player has not begun is made from its template. Null for an unknown one.</summary>
    public static Objective? GetOrAdd(Player player, string subtype)
    {
        if (MoldManager.Get()?.FindMold<ObjectiveMold>(subtype) is not { } template)
            return null;
        Objective? known = template.temporary ? player.tempObjectives.Get(subtype) : player.GetObjective(subtype);
        if (known != null)
            return known;
        var added = (Objective)template;
        if (template.temporary)
            player.AddTempObjective(added);
        else
            player.AddObjective(added);
        return added;
    }

    /// <summary>What the level that was just reached is worth more than the one before.</summary>
    public static long GetPowerGain(Objective objective)
    {
        if (objective.GetLevelAt(objective.Level) is not { } reached)
            return 0;
        if (objective.Level < 2)
            return reached.GetPowerGain();
        if (objective.GetLevelAt(objective.Level - 1) is { } previous)
            return reached.GetPowerGain() - previous.GetPowerGain();
        LogUtils.LogWarning("Previous level was null for: " + objective.subtype);
        return 0;
    }
}
