/*
 * Handles items outside of marches and heroes: speeding up or moving work, buying, using, and
 * dismantling or upgrading gear, and also the player's name. Commands read their parameters, look
 * up what these name through Known or a Find method, and hand a task to Do or Grant, which gives
 * the reply. Only the check of a name changes nothing and answers directly.
 */
namespace Solvane.LocalServer.Commands;

/// <summary>Speeds up the work on a structure, or moves it to another plot.</summary>
public sealed class StructureItem : PlayerCommand
{
    public override string Path => CommandInterface.Structure + WireWords.Item;

    protected override bool CanGoOn(Error refusal) => true;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        Structure structure = FindStructure(call, player);
        // Only the item for moving is told apart here. All others go to SpeedUp, which gets the
        // call and so reads the item itself.
        if (call.Parameters.Text(WireWords.ItemSubtype) != MoveStructureItemTask.ItemSubtype)
            return SpeedUp(call, structure);
        Item crane = Known(player.Inventory.Get(MoveStructureItemTask.ItemSubtype, 0), "item");
        return Grant(new MoveStructureItemTask(crane, structure, call.Parameters.Int(WireWords.Position), ActionLocation.Structure));
    }
}

/// <summary>Speeds up a research.</summary>
public sealed class ResearchItem : PlayerCommand
{
    public override string Path => CommandInterface.Research + WireWords.Item;

    protected override bool CanGoOn(Error refusal) => true;

    /// <summary>
    /// The same SpeedUp as for structures, with the research in place of the structure.
    /// </summary>
    protected override ServerReply Handle(CommandCall call, Player player) => SpeedUp(call, FindResearch(call, player));
}

/// <summary>Buys items.</summary>
public sealed class PlayerBuy : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.Buy;

    protected override bool CanGoOn(Error refusal) => true;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        string subtype = call.Parameters.Text(WireWords.ItemSubtype);
        int quantity = call.Parameters.Int(WireWords.Quantity);
        // The target's presence alone tells the two shops apart. Gear materials are refused only
        // in this branch; a subtype without a mold passes the test, as its category is null, and
        // is left to the task.
        if (!call.Parameters.Has(WireWords.SupplyShopTargetSubtype))
        {
            // What gear is made of stands on no shelf. Its price only tells what chests and packs are worth.
            return MoldManager.Get()?.FindMold<ItemMold>(subtype)?.category?.subtype == SharedItemDefines.GearMaterials
                ? ServerReply.Failure(Error.SecurityLimit, $"Nobody sells {subtype}.")
                : Do(new BuyItemTask(subtype, quantity, call.Parameters.Int(WireWords.ItemCostsId), ActionLocation.Shop, ActionType.Buy));
        }

        // Here the item is bought as part of an offer, so target and bundle have to be named as
        // well.
        return Do(new BuySupplyShopItemTask(
            subtype,
            call.Parameters.Text(WireWords.SupplyShopTargetSubtype),
            call.Parameters.Text(WireWords.SupplyShopBundleSubtype),
            quantity,
            ActionLocation.SupplyShop,
            ActionType.Buy));
    }
}

/// <summary>Uses items whose effect is on the player as a whole, and draws what they hold by chance.</summary>
public sealed class PlayerItem : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.Item;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        // Renaming shares its path with the use of items. A player name in the call selects it,
        // and then no item is read from the call.
        if (call.Parameters.Has(WireWords.PlayerName))
            return Rename(call, player);
        int quantity = ReadQuantity(call);
        Item item = Known(player.Inventory.Get(call.Parameters.Text(WireWords.ItemSubtype), 0), "item");
        // Items that hold nothing by chance give an empty list, and the reply then has no rewards
        // entry at all.
        RandomRewardMold[] chances = item.containsRandom ?? [];
        // Null stands for an item that brings no missions, and the board is left alone.
        if (SharedItemDefines.GetNewMissions(item.subtype) is { } category)
            MissionBoard.Offer(player, category);
        // A single draw covers the whole quantity, so the reply carries one rewards entry however
        // many items are used.
        return Do(
            new UsePlayerItemTaskSLV(item, ActionType.Default, ActionLocation.Inventory, quantity),
            () => chances.Length == 0 ? JsonData.NewObject() : new JsonData { [WireWords.Rewards] = Luck.Draw(chances, quantity) });
    }

    private static ServerReply Rename(CommandCall call, Player player)
    {
        string name = call.Parameters.Text(WireWords.PlayerName);
        call.World.Design.Unwanted.Refuse(name);
        // The same question that PlayerCheckName answers, asked again because someone may have
        // taken the name in between.
        if (call.Store.People.IsTaken(name, call.Player))
            return ServerReply.Failure(Error.PlayerNameTaken, "Someone else has this name.");
        // Has to be read before the task changes it, as the alliance is told the old name. A
        // rename that fails is not announced.
        string? before = player.GetDisplayName();
        ServerReply reply = Grant(new PlayerRenameTask(name, ActionLocation.PlayerProfile));
        if (reply.IsSuccess && player.HasAlliance())
            AllianceNews.Tell(call.Store, player, NotificationSource.NameChange, Report.By(player).Add(NotificationWords.OldName, before));
        return reply;
    }
}

/// <summary>Tells whether a player's name is taken.</summary>
public sealed class PlayerCheckName : CommandHandler
{
    public override string Path => CommandInterface.Player + WireWords.CheckName;

    public override bool IsQuestion => true;

    /// <summary>
    /// Works from the call alone and gets no Player, since nothing is changed or spent.
    /// </summary>
    public override ServerReply Handle(CommandCall call)
    {
        string wanted = call.Parameters.Text(WireWords.PlayerName);
        // An unwanted name ends here with a refusal, so the answer below is only about whether
        // someone has it.
        call.World.Design.Unwanted.Refuse(wanted);
        return ServerReply.Success(new JsonData { [WireWords.Exists] = call.Store.People.IsTaken(wanted, call.Player) });
    }
}

public sealed class PlayerDestroyItem : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.DestroyItem;

    protected override bool CanGoOn(Error refusal) => true;

    /// <summary>
    /// Finds the piece as HeroEquip does. Gear that a hero wears is named by its slot and goes
    /// through HeroDestroyItem.
    /// </summary>
    protected override ServerReply Handle(CommandCall call, Player player) =>
        Do(new DismantleItemTask(FindGear(call, player), ActionLocation.Forge));
}

public sealed class PlayerUpgradeItem : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.UpgradeItem;

    protected override bool CanGoOn(Error refusal) => true;

    /// <summary>
    /// The counterpart for worn gear is HeroUpgradeItem, which needs the hero and the slot.
    /// </summary>
    protected override ServerReply Handle(CommandCall call, Player player) =>
        Do(new ItemUpgradeGearTask(FindGear(call, player), ActionLocation.Forge));
}
