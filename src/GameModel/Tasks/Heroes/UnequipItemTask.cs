/*
 * Takes one piece of gear off the player's hero and puts it back into the inventory. Validate
 * demands that the hero belongs to the player and wears the piece. OnExecute keeps the hero and
 * the place of the gear, and CreateNetCommand sends both, so it can only come afterwards.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Takes a piece of gear off the hero.</summary>
public sealed class UnequipItemTask(Player? player, Item item) : BaseTask
{
    private Hero? hero;
    private int itemIndex;

    public UnequipItemTask(Item item)
        : this(Player.GetCurrentPlayer(), item)
    {
    }

    public override bool Validate() =>
        Player.GetCurrentPlayer() is { } current
        && current.GetHero() is { } wearer
        && wearer.OwnerUniqueId == current.UniqueId
        && wearer.equipped.Contains(item);

    protected override bool OnExecute()
    {
        hero = Player.GetCurrentHero();
        if (hero == null)
            return false;
        // Read before UnequipItem, because IndexOf gives -1 for gear that is no longer in the
        // list.
        itemIndex = hero.equipped.IndexOf(item);
        hero.UnequipItem(item);
        player!.Inventory.PutBack(item.subtype, 1, item.Level);
        SharedPlayerUtils.Raise(hub => hub.InvokeHeroEquipEvent(new HeroEquipEventArgs(hero, null, item, HeroEquipEventType.Unequip)));
        return true;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Hero(WireWords.Unequip)
        .Add(WireWords.HeroUid, hero!.UniqueIdObject.GetUniqueId())
        .Add(WireWords.Index, itemIndex)
        .Build();
}
