/*
 * Moves one piece of gear from the inventory onto the player's hero. It derives from the task for
 * using items but brings its own OnExecute, and its UseItem only throws. IsWearable tests
 * everything except free room, Validate adds the room, and OnExecute keeps the hero whose id
 * CreateNetCommand sends.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Puts a piece of gear on the hero.</summary>
public sealed class EquipItemTask(Item item, ActionLocation location)
    : UseItemTask(item, ActionType.EquipItem, location, Player.GetCurrentHero())
{
    /// <summary>
    /// Null until OnExecute has found the wearer; CreateNetCommand uses it unchecked and so has to
    /// come later.
    /// </summary>
    private Hero? hero;

    /// <summary>Whether the hero could wear it, once there is room for it.</summary>
    public static bool IsWearable(Item gear) =>
        Player.GetCurrentPlayer() is { } player
        && player.Inventory.Get(gear.subtype, gear.Level) != null
        && player.GetHero() is { } wearer
        && wearer.OwnerUniqueId == player.UniqueId
        && gear.Slot is { } slot
        && wearer.slots.Get(slot.subtype)?.Quantity > 0
        && (gear.RequiredLevel < 1 || wearer.Level >= gear.RequiredLevel);

    /// <summary>
    /// IsWearable comes first, since only its success shows that there is a hero to ask for room.
    /// </summary>
    public override bool Validate() => IsWearable(item!) && Player.GetCurrentHero()!.HasRoomFor(item!);

    protected override bool UseItem(Player player) => throw new NotSupportedException("Gear is worn, not used.");

    protected override bool OnExecute()
    {
        // The worn copy, a single piece of the same level, is made before the inventory is
        // touched, so a failure here costs the player nothing.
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
