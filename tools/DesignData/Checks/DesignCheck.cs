namespace Solvane.DesignData.Checks;

/// <summary>
/// Finds what the game could not use although it reads well: a program without a fault looks broken when its data lack a stat,
/// a price or a level.
/// </summary>
public static class DesignCheck
{
    /// <summary>What is wrong, a line each; nothing for sound data.</summary>
    /// <param name="molds">The templates as the game reads them.</param>
    /// <param name="configuration">What the server tells every client at the start.</param>
    /// <param name="texts">The keys of the server's language file.</param>
    public static IReadOnlyList<string> FindFaults(MoldManager molds, JsonData configuration, IReadOnlySet<string> texts)
    {
        var faults = new Faults();
        VocabularyCheck.Run(molds, faults);
        TextCheck.Run(molds, texts, faults);
        StatCheck.Run(molds, faults);
        CounterCheck.Run(molds, faults);
        PriceCheck.Run(molds, faults);
        LevelCheck.Run(molds, faults);
        PlayerCheck.Run(molds, faults);
        RewardCheck.Run(molds, faults);
        ChallengeCheck.Run(molds, faults);
        SaleCheck.Run(molds, faults);
        ValueCheck.Run(molds, faults);
        LocationCheck.Run(molds, faults);
        ReachCheck.Run(molds, faults);
        StorageCheck.Run(molds, faults);
        ConfigurationCheck.Run(configuration, molds, faults);
        return faults.All;
    }
}
