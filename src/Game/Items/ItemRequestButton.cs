/*
 * Sends a request for the item that Init names, as long as the player has an alliance and the
 * day's wait is over. Refresh picks the button's look from HasAlliance and SecondsLeft, and runs
 * on Init, on alliance events, each minute and from the request's callbacks. OnRequestItem checks
 * the same two values again and explains a refusal.
 */
namespace Solvane.Game.Items;

/// <summary>Asks the alliance for an item, once a day. In between, and without an alliance, it tells why it does not.</summary>
[LanguageKeys]
public sealed class ItemRequestButton : Component
{
    private const string CooldownMessage = "time_remaining_item_request_text";

    [Wired] private Button button = null!;
    [Wired] private SceneObject? spinner;

    private readonly RequestButton request;
    private string? subtype;

    public ItemRequestButton()
    {
        request = new RequestButton(this);
        // A request from one row closes the others too.
        this.Follow(hub => hub.AllianceEvent, Refresh);
        this.EachMinute(Refresh);
    }

    /// <summary>
    /// The wait ends one second after a full day: with the last request at 1000, a server time of
    /// 87400 still gives 1 and 87401 gives 0. Without a player it is 0 too, but then HasAlliance is
    /// false and holds the request back.
    /// </summary>
    private static long SecondsLeft =>
        Player.GetCurrentPlayer() is { } player
            ? Math.Max(0, player.ItemHelpTimeStamp + CommonTimeUtils.SecondsPerDay - TimerManager.GetServerTimeSeconds() + 1)
            : 0;

    private static bool HasAlliance => Player.GetCurrentPlayer()?.HasAlliance() == true;

    public void Init(string itemSubtype)
    {
        subtype = itemSubtype;
        Refresh();
    }

    private void Refresh() => ButtonUtils.ChangeButtonType(
        HasAlliance && SecondsLeft == 0 ? ButtonType.GreenActiveSmall : ButtonType.DisabledActiveSmall, button);

    private void OnRequestItem()
    {
        if (!HasAlliance)
            Notices.Show(NotificationBoxStyle.Attention, TextUtils.noAllianceNoitemsHeader, TextUtils.noAllianceNoitems);
        else if (SecondsLeft > 0)
            TellCooldown((int)SecondsLeft);
        else if (subtype != null && !request.Run(new RequestItemHelpTaskSLV(subtype), button, spinner, Refresh, _ => Refresh()))
            LogUtils.LogWarning("Alliance Help Failed");
    }

    private static void TellCooldown(int seconds) => NotificationBox.ShowCountdown(
        LanguageContext.GetText(TextUtils.itemRequestToolTipHeader),
        LanguageContext.GetText(CooldownMessage),
        null,
        seconds,
        NotificationBoxStyle.Attention,
        NotificationBoxDisplayType.PopupWindow,
        NotificationButtonStyle.DefaultButtonOk)?.EnableDetailedCountdown();
}
