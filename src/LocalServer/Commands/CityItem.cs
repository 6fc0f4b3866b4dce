namespace Solvane.LocalServer.Commands;

/// <summary>Speeds up a city's training or healing, protects the city, or moves it.</summary>
public sealed class CityItem : PlayerCommand
{
    public override string Path => CommandInterface.City + WireWords.Item;

    /// <summary>Players who move to another realm leave the alliance behind.</summary>
    public override bool SettlesChallenges(FormParameters parameters) => parameters.Has(WireWords.RealmUid);

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        City city = FindCity(call, player);
        if (call.Parameters.Text(WireWords.ProductionQueueSubtype, "") is { Length: > 0 } queue)
            return SpeedUp(call, Known(city.GetProductionQueue(queue), "production queue"));
        string subtype = call.Parameters.Text(WireWords.ItemSubtype);
        int quantity = ReadQuantity(call);
        Item item = Known(player.Inventory.Get(subtype, 0), "item");
        return item.Category?.subtype switch
        {
            "category_shielditems" => Shield(call, player, new UseShieldItemTaskSLV(item, ActionLocation.Inventory, quantity)),
            "category_radarjamming" => Do(new UseAntiScoutItemTask(item, ActionLocation.Inventory, quantity)),
            "category_fake_army" => Do(new UseFakeArmyItemTask(item, ActionLocation.Inventory, quantity)),
            "category_teleports" => Move(call, player, subtype),
            _ => ServerReply.Failure(Error.SecurityLimit, $"{subtype} is nothing for cities."),
        };
    }

    /// <summary>The shield calls back whoever is on the way to an enemy, and calls the player's rally off.</summary>
    private static ServerReply Shield(CommandCall call, Player player, UseShieldItemTaskSLV shield)
    {
        var outside = new MarchesOutside(call, player);
        ServerReply reply = Do(shield);
        if (!reply.IsSuccess)
            return reply;
        outside.Settle();
        // The rally would end the shield as soon as it leaves.
        call.Later.Add(RallyErrand.Disband(Happening.Now(call), player));
        return reply;
    }

    private static ServerReply Move(CommandCall call, Player player, string item)
    {
        var move = new CityMove(call.Store, call.World, player);
        // Where chance decides, the home stays in its realm, and marches from outposts go on.
        bool isRandom = item == UseRandomTeleportTask.ItemSubtype;
        long otherRealm = isRandom ? 0 : call.Parameters.Long(WireWords.RealmUid, 0);
        Departure? departure = player.NetworkAlliance is { } alliance && otherRealm > 0 && otherRealm != alliance.RealmUid
            ? new Departure(call, player, alliance)
            : null;
        if (departure?.Refusal is { } refusal)
            return refusal;
        // The move calls back those who are outside.
        var outside = new MarchesOutside(call, player);
        if (departure?.Others.Length > 0)
            outside.LeaveGround();
        if (otherRealm > 0)
        {
            ChallengeBoard.KeepPlaces(call.Store, player);
            outside.LeaveRealm();
        }

        ServerReply reply = isRandom
            ? Grant(new UseRandomTeleportTask(player.GetHome()!), move.ChooseTile)
            : Grant(move.To(item, call.Parameters.Int(WireWords.X), call.Parameters.Int(WireWords.Y), otherRealm));
        if (!reply.IsSuccess)
            return reply;
        (int, int) left = (player.GetHome()!.X, player.GetHome()!.Y);
        move.Arrive(item);
        if (otherRealm == 0)
            outside.Settle();
        call.Later.Add(RallyErrand.Disband(Happening.Now(call), player, left));
        // Only within their realm alliances stay together.
        if (!player.HasAlliance())
            departure?.Complete();
        if (otherRealm > 0)
            AllianceWithdrawApplication.Withdraw(call, player);
        return reply;
    }
}
