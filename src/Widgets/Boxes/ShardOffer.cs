namespace Solvane.Widgets;

/// <summary>Tells that something costs more shards than the player has, and where there are some.</summary>
[LanguageKeys]
public static class ShardOffer
{
    private const string GetShardsKey = "get_shards";

    public static bool Show(string title, string message)
    {
        NotificationBox? box = NotificationBox.Show(
            title, message, NotificationBoxStyle.Attention, NotificationBoxDisplayType.PopupWindow,
            NotificationButtonStyle.DefaultButtonCancel, new NotificationButtonStyle(GetShardsKey, NotificationBoxButtonColor.Green));
        box.OnOk(() => UIController.GetUIController()?.OpenShop(ShopShelf.Shards));
        return box != null;
    }
}
