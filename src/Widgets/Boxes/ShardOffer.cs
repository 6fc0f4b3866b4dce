namespace Solvane.Widgets;

/// <summary>The window where shards are sold.</summary>
public interface IShardStore
{
    void OpenShards();
}

/// <summary>Tells that something costs more shards than the player has, and where there are some.</summary>
[LanguageKeys]
public static class ShardOffer
{
    private const string GetShardsKey = "get_shards";
    private const string Store = "ShopPanel";

    public static bool Show(string title, string message)
    {
        NotificationBox? box = NotificationBox.Show(
            title, message, NotificationBoxStyle.Attention, NotificationBoxDisplayType.PopupWindow,
            NotificationButtonStyle.DefaultButtonCancel, new NotificationButtonStyle(GetShardsKey, NotificationBoxButtonColor.Green));
        box.OnOk(() => (UIController.Window(Store) as IShardStore)?.OpenShards());
        return box != null;
    }
}
