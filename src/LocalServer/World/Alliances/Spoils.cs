namespace Solvane.LocalServer.World;

/// <summary>Lets a player's allies have a share in what the player has won or bought: caches, which they open for themselves.</summary>
public static class Spoils
{
    private static readonly PlayerCacheEventProcessor processor = new();

    /// <param name="call">The command by which the player got them; the allies are visited once it is done.</param>
    /// <param name="player">Whom the allies will thank.</param>
    /// <param name="caches">What each of them gets.</param>
    public static void Share(CommandCall call, Player player, IEnumerable<Cache> caches)
    {
        if (!player.HasAlliance())
            return;
        long[] allies = [.. AllianceRegister.FindListeners(call.Store, player.GetAllianceUid()).Where(one => one != player.UniqueId)];
        foreach (Cache cache in caches)
        {
            JsonData found = call.World.Design.Writer.Write(cache);
            found["source_player"] = player.UniqueId;
            found["_source_player_name"] = player.Name;
            found["_source_player_icon"] = player.PlayerIcon;
            found["created_ts"] = call.Store.Now;
            var data = new JsonData { ["cache_received"] = found };
            foreach (long ally in allies)
            {
                call.VisitLater(ally, _ =>
                {
                    call.Store.Events.Add(ally, "player_cache", data);
                    var news = new NetworkEventData(MoldManager.Get()!, new JsonData { ["data"] = data });
                    processor.HandleEvent(null, new NetworkPlayerCacheEvent(news));
                });
            }
        }
    }
}
