namespace Solvane.GameModel.Rules;

public static class SharedEventUtils
{
    /// <summary>The game event that starts next, of those that this client knows. Changed prices are no event.</summary>
    public static Overwrite? GetNearestUpcomingEvent()
    {
        var service = SharedPlayerUtils.GetServiceNoErrors<IChallengeService>();
        long now = TimerManager.GetServerTimeSeconds();
        return (Player.GetCurrentPlayer()?.Overwrites ?? [])
            .Where(one => one.itemCostsOverrides.Count == 0 && service?.IsGameEventUndefined(one.Tag) != true)
            .SelectMany(one => one.activePeriods.Select(period => (Event: one, Start: period.StartTimeStamp)))
            .Where(one => one.Start > now)
            .OrderBy(one => one.Start)
            .FirstOrDefault().Event;
    }
}
