namespace Solvane.GameModel.Tasks;

/// <summary>Spends an item on moving the home. Here it only sets out; it arrives when the server says so.</summary>
public abstract class MoveCityTask(string itemSubtype, ActionType itemAction)
    : UseItemTask(itemSubtype, itemAction, ActionLocation.Map, Player.GetCurrentHome())
{
    protected override bool CountsAtOnce => false;

    protected override bool UndoesTheLast => true;

    /// <summary>Wherever the city goes, it leaves the place that another move has paid for.</summary>
    protected override string Kind => nameof(MoveCityTask);

    protected override bool UseItem(Player player) => true;

    protected static bool CanSetOut(Player player, string item) =>
        player.Inventory.HasItem(item) && player.GetHome() is { Teleporting: false };

    /// <summary>Whether the home is large enough for the zone around a tile.</summary>
    protected static bool MeetsZone(Player player, string? realmSubtype, int x, int y) =>
        SharedWorldMapUtils.GetZone(realmSubtype, x, y) is not { IsLevelRestricted: true } zone
        || player.GetHomeLevel() >= zone.level_required;

    protected TaskCommand CommandTo(int x, int y) => TaskCommand.City(WireWords.Item)
        .Add(WireWords.CityUid, Player.GetCurrentHome()!.GetUniqueId())
        .Add(WireWords.ItemSubtype, itemSubtype)
        .Add(WireWords.X, x)
        .Add(WireWords.Y, y);

    protected static void SetOut(Player player, int x, int y, long realmUid)
    {
        if (player.GetHome() is { } home)
            CorePlayerController.BeginTeleport(home, x, y, realmUid, capturable: null);
    }
}
