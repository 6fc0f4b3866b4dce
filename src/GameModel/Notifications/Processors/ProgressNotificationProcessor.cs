namespace Solvane.GameModel.Notifications;

/// <summary>Progress is the client's own business, so its entries are for the inbox alone.</summary>
public sealed class ProgressNotificationProcessor() : NotificationProcessor<ProgressNotification>(unmapped: null);
