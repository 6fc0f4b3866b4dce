/*
 * Raises gear by one level for the costs of that next level, whether it lies in the inventory or
 * is worn by a hero. Both routes use CanUpgrade as their test and pay before the old piece gives
 * way to the new one. In the inventory one piece leaves the old level and one is added at the
 * next; on the hero the new piece replaces the old among the equipped gear. The abstract task
 * leaves its event to a subclass.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Raises a piece of gear in the inventory by one level.</summary>
public abstract class ItemUpgradeTask(Item? item, ActionLocation location) : BaseTask
{
    protected readonly Item? item = item;
    /// <summary>
    /// Null until OnExecute has added the raised piece; it is what the inventory returned, so a
    /// subclass has to test it for null.
    /// </summary>
    protected Item? upgradedItem;

    /// <summary>
    /// CanUpgrade is asked about the stack that the inventory holds, not about the item passed in,
    /// which only supplies subtype and level.
    /// </summary>
    public override bool Validate() =>
        item != null && Player.GetCurrentPlayer() is { } player
        && player.Inventory.Get(item.subtype, item.Level) is { Quantity: > 0 } held && CanUpgrade(player, held);

    /// <summary>Whether there is a next level that the player may have and can pay for.</summary>
    internal static bool CanUpgrade(Player player, Item gear) =>
        gear.Level < gear.GetMaxLevel()
        && gear.GetLevelAt(gear.Level + 1) is { } next
        && RequirementUtils.CheckRequirementsMet(next.requirements)
        && SharedUpgradeUtils.ValidateCosts(player, next.costs, fireEvents: false);

    /// <summary>
    /// Called at the end of OnExecute, when the costs are paid and upgradedItem has been assigned.
    /// </summary>
    protected abstract void FireUpgradeEvents();

    protected override bool OnExecute()
    {
        Player player = Player.GetCurrentPlayer()!;
        // The price stands at the level to be reached: gear of level 4 pays the costs of level 5.
        // Validate has made sure that this level exists.
        SharedUpgradeUtils.DeductCosts(player, item!.GetLevelAt(item.Level + 1)!.costs, ActionType.UpgradeItem, location, player, 1);
        player.Inventory.TakeItem(item.subtype, 1, ActionType.UpgradeItem, location, player, item.Level);
        // By now the old piece and the costs are gone, so the raised piece is added with the
        // maximum ignored.
        upgradedItem = player.Inventory.AddItem(item.subtype, 1, item.Level + 1, ignoreMax: true);
        player.AdjustCounter("items_upgraded", 1);
        FireUpgradeEvents();
        return true;
    }

    /// <summary>
    /// The level sent is the old one: a rise from 4 to 5 sends 4, because the item passed in is not
    /// itself raised.
    /// </summary>
    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Player(WireWords.UpgradeItem).Add(WireWords.ItemSubtype, item!.subtype).Add(WireWords.Level, item.Level).Build();
}

/// <summary>Raises a hero's gear.</summary>
public sealed class ItemUpgradeGearTask(Item? item, ActionLocation location) : ItemUpgradeTask(item, location)
{
    protected override void FireUpgradeEvents()
    {
        if (upgradedItem != null)
            SharedPlayerUtils.Raise(hub => hub.InvokeHeroEquipEvent(new HeroEquipEventArgs(item, upgradedItem)));
    }
}

/// <summary>Raises a piece of gear that the hero wears; it stays in its place.</summary>
public sealed class EquippedItemUpgradeTask(Hero? hero, Item? item, ActionLocation location) : BaseTask
{
    private Item? newItem;

    public override bool Validate() =>
        item != null && hero?.equipped.Contains(item) == true
        && Player.GetCurrentPlayer() is { } player && ItemUpgradeTask.CanUpgrade(player, item);

    protected override bool OnExecute()
    {
        Player player = Player.GetCurrentPlayer()!;
        // Made before the costs are deducted, so that a failed creation returns false with nothing
        // paid.
        newItem = Item.Create(item!.subtype, 1, item.Level + 1);
        if (newItem == null)
            return false;
        SharedUpgradeUtils.DeductCosts(
            player, item.GetLevelAt(item.Level + 1)!.costs, ActionType.UpgradeItem, location, player.GetHero(), 1);
        hero!.ReplaceEquipped(item, newItem);
        player.AdjustCounter("items_upgraded", 1);
        SharedPlayerUtils.Raise(hub => hub.InvokeHeroEquipEvent(new HeroEquipEventArgs(hero, item, newItem)));
        return true;
    }

    /// <summary>
    /// The place is looked up by the new piece, since ReplaceEquipped has already put it where the
    /// old one was. OnExecute must therefore have run.
    /// </summary>
    protected override NetCommand CreateNetCommand() => TaskCommand.Hero(WireWords.UpgradeItem)
        .Add(WireWords.HeroUid, hero!.UniqueIdObject.GetUniqueId())
        .Add(WireWords.Index, hero.equipped.IndexOf(newItem!))
        .Build();
}
