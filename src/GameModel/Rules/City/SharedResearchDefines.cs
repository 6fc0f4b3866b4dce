namespace Solvane.GameModel.Rules;

public static class SharedResearchDefines
{
    /// <summary>The seconds that one ally's help takes off, by the research's level.</summary>
    public static readonly long[] HelpBands = [60, 180, 300, 600, 1200, 2400, 3600, 5400, 7200, 14400];

    public static long GetHelpBandTime(int level) => BoostableWork.GetHelpBand(HelpBands, level, "Help bands < research target level");
}
