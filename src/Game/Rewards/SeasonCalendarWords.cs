namespace Solvane.Game.Rewards;

/// <summary>How the design documents speak of the season's calendar.</summary>
internal static class SeasonCalendarWords
{
    public const string Subtype = "objective_advent_calendar";
    public const string OpensAt = "server_time_gte";
    public const string ClosesAt = "server_time_lte";
}
