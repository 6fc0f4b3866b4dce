namespace Solvane.Widgets;

/// <summary>The shelf of the shop on which a purchase stands.</summary>
public enum ShopShelf
{
    Bundles = 0,
    DailyOffers = 1,
    Shards = 2,
}
