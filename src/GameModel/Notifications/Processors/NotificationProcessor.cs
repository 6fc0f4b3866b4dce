namespace Solvane.GameModel.Notifications;

/// <summary>
/// Takes the inbox entries of one family: each is put into its inbox, applied by what happened, and then announced to those who follow.
/// </summary>
/// <param name="unmapped">What to log of an entry that nothing is done for; null to say nothing.</param>
/// <example><code>On&lt;CityNukedMiscNotification&gt;(HandleCityNuked, NotificationSource.CityNuked);</code></example>
public abstract class NotificationProcessor<TNotification>(string? unmapped) : INotificationProcessor
    where TNotification : BaseNotification
{
    private readonly Dictionary<NotificationSource, Action<Player, TNotification>> handlers = [];

    /// <inheritdoc/>
    public EventSlot<AbstractNotificationEvent> OnNotificationProcessed { get; } = new();

    public virtual void AddNotification(Notification notification) => Player.GetCurrentPlayer()?.AddNotification(notification);

    public void HandleNotification(object? sender, AbstractNotificationEvent notificationEvent)
    {
        if (Player.GetCurrentPlayer() is not { Controller: not null } player)
            return;
        if (notificationEvent is not NetworkNotificationEvent { BaseNotification: TNotification notification })
        {
            LogUtils.LogError($"{GetType().Name} cannot apply a {notificationEvent.GetNotificationType()} notification.");
            return;
        }

        Handle(player, notification);
        OnNotificationProcessed.Post(sender, notificationEvent);
    }

    protected virtual void Handle(Player player, TNotification notification)
    {
        if (handlers.TryGetValue(notification.source, out Action<Player, TNotification>? handle))
            handle(player, notification);
        else if (unmapped != null)
            LogUtils.LogWarning(unmapped + notification.source);
    }

    /// <summary>Says what is done when one of these things has happened.</summary>
    protected void On<T>(Action<Player, T> handle, params ReadOnlySpan<NotificationSource> sources)
        where T : TNotification
    {
        foreach (NotificationSource source in sources)
            handlers[source] = (player, notification) => handle(player, (T)notification);
    }

    /// <summary>These things need nothing done.</summary>
    protected void Ignore(params ReadOnlySpan<NotificationSource> sources) => On<TNotification>((_, _) => { }, sources);
}
