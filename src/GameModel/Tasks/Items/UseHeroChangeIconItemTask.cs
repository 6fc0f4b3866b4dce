/*
 * Sets a chosen icon on both the hero and the player and spends one item for it, at once and
 * without waiting for the server.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Gives the hero another portrait, by which others know the player, too.</summary>
public sealed class UseHeroChangeIconItemTask(string itemSubtype, Hero? hero, int iconId, ActionLocation location)
    : UseItemTask(itemSubtype, ActionType.ChangeHeroAvatar, location, hero)
{
    public UseHeroChangeIconItemTask(Item item, Hero? hero, int iconId, ActionLocation location)
        : this(item.subtype, hero, iconId, location)
    {
    }

    /// <summary>
    /// Valid icons run from 0 to one below the configured number: with 5 icons, 4 passes and 5 does
    /// not. Owning the item is checked in UseItem.
    /// </summary>
    public override bool Validate() =>
        Player.GetCurrentPlayer() != null && hero != null && iconId >= 0 && iconId < ServerConfigKeys.HeroIcons.OrWithoutConfig(0);

    protected override bool UseItem(Player player)
    {
        // Leaves before anything has changed, so OnExecute returns false and raises no event.
        if (!player.Inventory.HasItem(itemSubtype))
            return false;
        TakeItems(player);
        // Read before the next line overwrites it, because the event reports the old icon.
        int previous = hero!.Icon;
        player.PlayerIcon = hero.Icon = iconId;
        SharedPlayerUtils.Raise(hub => hub.InvokeHeroEvent(new HeroIconEventArgs(hero, previous)));
        return true;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Hero(WireWords.Item)
        .Uid(WireWords.HeroUid, hero!.UniqueIdObject)
        .Add(WireWords.ItemSubtype, itemSubtype)
        .Add(WireWords.HeroIcon, iconId)
        .Build();
}
