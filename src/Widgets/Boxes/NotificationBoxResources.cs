namespace Solvane.Widgets;

/// <summary>The templates and looks of message boxes.</summary>
public sealed class NotificationBoxResources : DataAsset
{
    /// <summary>Null while the game has no content.</summary>
    public static NotificationBoxResources? Instance => Resources.Load<NotificationBoxResources>(nameof(NotificationBoxResources));

    [Wired] public NotificationBox? NotificationTemplate { get; set; }

    /// <summary>For long messages.</summary>
    [Wired] public NotificationBox? ScrollableNotificationTemplate { get; set; }

    [Wired] public NotificationBoxButton? ButtonTemplate { get; set; }

    /// <summary>By <see cref="NotificationBoxStyle"/>, as icons and colours are.</summary>
    [Wired] public List<Sprite> NotificationBackgrounds { get; set; } = [];

    [Wired] public List<Sprite> NotificationIcons { get; set; } = [];

    /// <summary>Of the title.</summary>
    [Wired] public List<Colour> NotificationColors { get; set; } = [];

    /// <summary>The names of sprites, by <see cref="NotificationBoxButtonColor"/>.</summary>
    [Wired] public List<string> ButtonSprites { get; set; } = [];
}
