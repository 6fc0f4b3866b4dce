using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>Takes outposts down when their time has come.</summary>
internal static class DemolitionCrew
{
    /// <summary>The ends of what is being taken down.</summary>
    public static IEnumerable<long> FindEnds(Player player) =>
        player.cities.Where(city => city.IsDemolishing()).Select(city => city.DemolitionCompleteTime);

    /// <param name="player">Whose outposts they are; the player is visited.</param>
    /// <param name="now">The second in which the player is.</param>
    /// <param name="tell">Takes an event for the player's client: its type and its data.</param>
    /// <param name="lookOutside">Sees who is outside at a second. Those who have left from there are called back.</param>
    public static void Finish(Player player, long now, TellClient tell, Func<long, MarchesOutside> lookOutside)
    {
        foreach (City city in player.cities.FindAll(one => one.IsDemolishing() && one.DemolitionCompleteTime <= now))
        {
            Report report = new Report().Add(Uid, city.GetUniqueId()).Add(Subtype, city.subtype).Add(X, city.X).Add(Y, city.Y)
                .Add(CoreSubtype, city.GetCoreStructure()?.subtype).Add(CoreLevel, city.GetLevel());
            MarchesOutside outside = lookOutside(now);
            Inbox.Tell(player, NotificationType.Misc, NotificationSource.CityDemolished, report, tell);
            outside.Settle();
        }
    }
}
