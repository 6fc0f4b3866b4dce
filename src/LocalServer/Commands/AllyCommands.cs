/*
 * Three commands about help between allies: calling one's own troops back, sending an ally's
 * troops home, and paying for an ally's outpost. Each finds its subject in the game state first
 * and refuses when it is not there, then runs a task on the player's side. What concerns the ally
 * is put into call.Later, where a Happening carries it out after the command's own work.
 */
namespace Solvane.LocalServer.Commands;

/// <summary>Calls the player's troops back from an ally.</summary>
public sealed class CityRecall : PlayerCommand
{
    public override string Path => CommandInterface.City + WireWords.Recall;

    protected override bool CanGoOn(Error refusal) => true;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        City city = FindCity(call, player);
        var (x, y) = call.Parameters.Tile();
        // The tile alone picks the troops. Whose city they stand in comes from the player's own
        // record, stationed.PlayerUid, and not from the request.
        StationedUnits stationed = Known(player.stationedUnits.Find(station => (station.X, station.Y) == (x, y)), "troops there");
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
        // Only an ally who has units in this city's garrison can be dismissed, so a made-up uid
        // ends here.
        if (!Garrison.FindOwners(city).Contains(ally))
            return OutOfStep("The player has no troops here.");
        call.Later.Add(() => Garrison.SendHome(Happening.Now(call), new Guest(ally, player.UniqueId, city.X, city.Y)));
        return Grant(new DismissStationedUnitsTask(city, ally));
    }
}

/// <summary>Pays for the next level of an ally's outpost.</summary>
public sealed class AllianceInstantStructure : PlayerCommand
{
    public override string Path => CommandInterface.Alliance + "instant_structure";

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        Player? ally = call.World.OpenMap(call.Store).ReadPlayer(call.Parameters.Long(WireWords.TargetUid));
        long uid = call.Parameters.Long(WireWords.StructureUid);
        // An unknown uid leaves ally null: the first comparison then holds, but null == true does
        // not, so the result is null. The player's own uid and players who are not friendly end
        // the same way. Otherwise the ally's outposts are searched until one has the structure.
        Structure? outpost = ally?.UniqueId != player.UniqueId && ally?.IsFriendlyWith(player) == true
            ? ally.cities.Where(city => city.IsOutpost()).Select(city => city.GetStructureByUid(uid)).FirstOrDefault(one => one != null)
            : null;
        if (outpost == null)
            return ServerReply.Failure(Error.LookupNotFound, "No ally has such an outpost.");
        // Guards against paying for a level the client did not expect: if it names 3 and the
        // outpost is at 4 by now, the request is refused. Without the parameter the present level
        // stands in, and the check passes.
        if (call.Parameters.Int(WireWords.CurrentLevel, outpost.Level) != outpost.Level)
            return ServerReply.Failure(Error.LookupNotFound, $"The level is {outpost.Level}.");
        CheckPrice(call, WireWords.PremiumCost, SharedUpgradeUtils.GetPremiumCurrencyUpgradeCost(outpost));
        ServerReply reply = Grant(new UpgradeAllyStructureTask(outpost, ally!.UniqueId, ActionLocation.Structure));
        if (reply.IsSuccess)
            call.Later.Add(() => Raise(Happening.Now(call), player, ally.UniqueId, outpost));
        return reply;
    }

    /// <summary>
    /// Within the visit, player means the ally and giver the one who paid. The reports are filled
    /// when this runs, so Level is what the outpost object holds at that moment.
    /// </summary>
    private static void Raise(Happening happening, Player giver, long ally, Structure outpost) => happening.Visit(ally, player =>
    {
        happening.Tell(player, NotificationType.Social, NotificationSource.AllyUpgrade, Report.By(giver)
            .Add(NotificationWords.StructureUid, outpost.GetUniqueId())
            .Add(NotificationWords.StructureSubtype, outpost.subtype)
            .Add(NotificationWords.Level, outpost.Level));
        // The alliance's news adds whose outpost it is and where; without a city the coordinates
        // become 0 and 0.
        happening.TellAlliance(player, NotificationSource.AllyUpgrade, Report.By(giver)
            .Add(NotificationWords.TargetUid, player.UniqueId)
            .Add(NotificationWords.TargetName, player.Name)
            .Add(NotificationWords.StructureUid, outpost.GetUniqueId())
            .Add(NotificationWords.CityX, outpost.City?.X ?? 0)
            .Add(NotificationWords.CityY, outpost.City?.Y ?? 0));
    });
}
