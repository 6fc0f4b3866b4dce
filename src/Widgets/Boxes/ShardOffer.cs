namespace Solvane.Widgets;

/// <summary>Tells that something costs more shards than the player has, and where there are some.</summary>
[LanguageKeys]
public static class ShardOffer
{
    private const string GetShardsKey = "get_shards";

    public static bool Show(string title, string message)
    {
        var getShards = new NotificationButtonStyle(GetShardsKey, NotificationBoxButtonColor.Green);
        return Notices.Ask(title, message, NotificationButtonStyle.DefaultButtonCancel, getShards,
            () => UIController.GetUIController()?.OpenShop(ShopShelf.Shards)) != null;
    }
}
