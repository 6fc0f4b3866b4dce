/*
 * Breaks gear down for its rewards, either one piece from the inventory or the piece that a hero
 * wears. Both tasks change the local state in OnExecute and describe the same step to the server
 * in CreateNetCommand. A piece from the inventory is named there by subtype and level, a worn one
 * by the hero's id and its place among the equipped gear.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Takes a piece of gear from the inventory apart.</summary>
public sealed class DismantleItemTask(Item gear, ActionLocation location) : BaseTask
{
    /// <summary>
    /// Without a player or a matching stack the quantity is null, and null &gt; 0 is false.
    /// </summary>
    public override bool Validate() => Player.GetCurrentPlayer()?.Inventory.Get(gear.subtype, gear.Level)?.Quantity > 0;

    protected override bool OnExecute()
    {
        // The service is looked up before anything is given or taken, so a missing one changes
        // nothing.
        if (Player.GetCurrentPlayer() is not { } player || SharedPlayerUtils.GetService<IItemService>() is not { } service)
            return false;
        service.GiveDismantleRewards(gear);
        player.Inventory.TakeItem(gear.subtype, 1, ActionType.DismantleItem, location, player.GetHero(), gear.Level);
        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Player(WireWords.DestroyItem).Add(WireWords.ItemSubtype, gear.subtype).Add(WireWords.Level, gear.Level).Build();
}

/// <summary>Takes a piece of gear apart that the hero wears.</summary>
public sealed class DismantleEquippedItemTask(Hero? hero, Item gear) : BaseTask
{
    private int itemIndex;

    public override bool Validate() => Player.GetCurrentPlayer() != null && hero?.equipped.Contains(gear) == true;

    protected override bool OnExecute()
    {
        if (SharedPlayerUtils.GetService<IItemService>() is not { } service)
            return false;
        // Noted while the gear is still worn, because IndexOf gives -1 once it has left the list;
        // CreateNetCommand sends this place.
        itemIndex = hero!.equipped.IndexOf(gear);
        hero.UnequipItem(gear);
        service.GiveDismantleRewards(gear);
        SharedPlayerUtils.Raise(hub => hub.InvokeHeroEquipEvent(new HeroEquipEventArgs(hero, null, gear, HeroEquipEventType.Dismantle)));
        return true;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Hero(WireWords.DestroyItem)
        .Add(WireWords.HeroUid, hero!.UniqueIdObject.GetUniqueId())
        .Add(WireWords.Index, itemIndex)
        .Build();
}
