namespace Solvane.GameModel.Tasks;

/// <summary>Keeps enemies out of the home, once the server agrees.</summary>
public abstract class UseShieldItemTask : UseCityItemTask
{
    private int shieldEnds;

    protected UseShieldItemTask(Item item, int quantity, ActionLocation location)
        : base(item.subtype, ActionType.CityShield, Player.GetCurrentHome(), location, quantity)
    {
    }

    protected UseShieldItemTask(string itemSubtype, City? city, ActionLocation location)
        : base(itemSubtype, ActionType.CityShield, city, location, 1)
    {
    }

    protected override bool CountsAtOnce => false;

    /// <summary>What else a new shield means in this game.</summary>
    protected abstract void OnRequestReceivedCustom(Player player);

    protected override bool UseItem(Player player)
    {
        shieldEnds = city!.EarlyShieldEnds;
        return true;
    }

    protected override void Protect(City home) => home.ApplyShield(Duration);

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        base.OnRequestReceived(request);
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        TakeItems(player);
        // A later order has ended this shield as well. What the server has told since happened there before it.
        if (city!.EarlyShieldEnds == shieldEnds)
            Protect(city);
        if (player.realmUID.HasUniqueId())
        {
            SharedPlayerUtils.GetRealmController()?.GetRealmCache(player.GetRealmUid(), autoRequestRealm: true)
                ?.UpdateSurroundingTerritory(city.X, city.Y, -1, onlyStampCenter: true);
        }

        OnRequestReceivedCustom(player);
    }
}

/// <summary>Raises a shield, behind which the player attacks nobody.</summary>
public sealed class UseShieldItemTaskSLV : UseShieldItemTask
{
    public UseShieldItemTaskSLV(Item item, ActionLocation location, int quantity = 1)
        : base(item, quantity, location)
    {
    }

    public UseShieldItemTaskSLV(string itemSubtype, City? city, ActionLocation location)
        : base(itemSubtype, city, location)
    {
    }

    protected override void OnRequestReceivedCustom(Player player) => player.RecallHostileMarches();
}
