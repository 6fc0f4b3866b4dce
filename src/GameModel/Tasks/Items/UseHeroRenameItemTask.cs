/*
 * Renames the hero in two steps: UseItem changes nothing, and OnRequestReceived takes the item,
 * sets the name and raises the hero event.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Gives the hero another name, once the server agrees.</summary>
public sealed class UseHeroRenameItemTask(string itemSubtype, Hero? hero, string? heroName, ActionLocation location)
    : UseItemTask(itemSubtype, ActionType.RenameHero, location, hero)
{
    public UseHeroRenameItemTask(Item item, Hero? hero, string? heroName, ActionLocation location)
        : this(item.subtype, hero, heroName, location)
    {
    }

    protected override bool CountsAtOnce => false;

    protected override bool UndoesTheLast => true;

    /// <summary>
    /// Without a current player the comparison with true fails, so the task is refused. The hero
    /// and the name are used later without further null checks and rely on this one.
    /// </summary>
    public override bool Validate() =>
        Player.GetCurrentPlayer()?.Inventory.HasItem(itemSubtype) == true
        && hero != null
        && Player.IsValidName(heroName);

    protected override bool UseItem(Player player) => true;

    protected override NetCommand CreateNetCommand() => TaskCommand.Hero(WireWords.Item)
        .Uid(WireWords.HeroUid, hero!.UniqueIdObject)
        .Add(WireWords.ItemSubtype, itemSubtype)
        .Add(WireWords.HeroName, heroName)
        .Build();

    /// <summary>
    /// Without a current player nothing is taken and the hero keeps its name.
    /// </summary>
    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        TakeItems(player);
        // Kept before the name is overwritten, because the event reports the old one.
        string previous = hero!.Name;
        hero.Name = heroName!;
        SharedPlayerUtils.Raise(hub => hub.InvokeHeroEvent(new HeroRenameEventArgs(hero, previous)));
    }
}
