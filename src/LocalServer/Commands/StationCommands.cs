/*
 * Ends the stationing of troops from either side: CityRecall serves their owner, CityDismiss the
 * player whose city they defend. Each checks that the troops are there, puts Garrison.SendHome
 * into call.Later and then does its task.
 */
namespace Solvane.LocalServer.Commands;

/// <summary>Calls the player's troops back from an ally.</summary>
public sealed class CityRecall : PlayerCommand
{
    public override string Path => CommandInterface.City + WireWords.Recall;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        City city = FindCity(call, player);
        var (x, y) = (call.Parameters.Int(WireWords.X), call.Parameters.Int(WireWords.Y));
        StationedUnits stationed = Known(player.stationedUnits.Find(one => (one.X, one.Y) == (x, y)), "troops there");
        // The uid of the troops' owner comes first, then that of their host; CityDismiss passes
        // its own two the other way round. Journey.Now is called when the action runs, not when it
        // is added.
        call.Later.Add(() => Garrison.SendHome(Journey.Now(call, player), player.UniqueId, stationed.PlayerUid, x, y));
        return Do(new RecallStationedUnitsTask(city, x, y, stationed.PlayerUid));
    }
}

/// <summary>Sends an ally's troops home that defend one of the player's cities.</summary>
public sealed class CityDismiss : PlayerCommand
{
    public override string Path => CommandInterface.City + WireWords.Dismiss;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        City city = FindCity(call, player);
        long ally = call.Parameters.Long(WireWords.TargetUid);
        // The player's own uid is ruled out, so that only an ally's troops can be dismissed.
        if (ally == player.UniqueId || Garrison.Find(city, ally).Count == 0)
            return OutOfStep("The player has no troops here.");
        call.Later.Add(() => Garrison.SendHome(Journey.Now(call, player), ally, player.UniqueId, city.X, city.Y));
        return Do(new DismissStationedUnitsTask(city, ally));
    }
}
