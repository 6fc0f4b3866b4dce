/*
 * Moves one piece of gear from the inventory to the current player's hero. It derives from
 * UseItemTask but overrides OnExecute, which does the work itself and never calls UseItem.
 * OnExecute also remembers the hero for CreateNetCommand, so the command can be built only after
 * it has succeeded.
 */
namespace Solvane.ClientCore.Tasks;

/// <summary>Puts a piece of gear on the hero.</summary>
public sealed class EquipItemTask(Item item, ActionLocation location)
    : UseItemTask(item, ActionType.EquipItem, location, Player.GetCurrentPlayer()?.GetHero())
{
    /// <summary>
    /// Null until OnExecute has succeeded; CreateNetCommand uses it without a test.
    /// </summary>
    private Hero? hero;

    /// <summary>
    /// The slot needs a free place: with a Quantity of 2, a hero who wears 1 piece passes and one
    /// who wears 2 is refused. A RequiredLevel below 1 means no level limit.
    /// </summary>
    public override bool Validate() =>
        Player.GetCurrentPlayer() is { } player
        && player.Inventory.Get(item!.subtype, item.Level) != null
        && player.GetHero() is { } wearer
        && wearer.OwnerUniqueId == player.UniqueId
        && item.Slot is { } slot
        && wearer.slots.Get(slot.subtype) is { } place
        && wearer.GetEquipCount(slot) < place.Quantity
        && (item.RequiredLevel < 1 || wearer.Level >= item.RequiredLevel);

    protected override bool UseItem(Player player) => throw new NotSupportedException("Gear is worn, not used.");

    protected override bool OnExecute()
    {
        // The worn copy is created before anything is taken, so a failure here costs the player no
        // item.
        if (Player.GetCurrentPlayer() is not { } player || player.GetHero() is not { } wearer
            || Item.Create(item!.subtype, 1, item.Level) is not { } worn)
            return false;
        player.Inventory.TakeItem(item.subtype, 1, itemAction, location, usingObject, item.Level);
        hero = wearer;
        hero.EquipItem(worn);
        SharedPlayerUtils.Raise(hub => hub.InvokeHeroEquipEvent(new HeroEquipEventArgs(hero, item, worn, HeroEquipEventType.Equip)));
        return true;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Hero(WireWords.Equip)
        .Add(WireWords.HeroUid, hero!.UniqueIdObject.GetUniqueId())
        .Add(WireWords.ItemSubtype, itemSubtype)
        .Add(WireWords.Level, item!.Level)
        .Build();
}
