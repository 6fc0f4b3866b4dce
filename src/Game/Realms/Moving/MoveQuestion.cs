namespace Solvane.Game.Realms;

/// <summary>
/// Asks before something is spent to move the home. If it falls meanwhile, it stands in a safer place already, and nothing is spent.
/// </summary>
[LanguageKeys]
internal static class MoveQuestion
{
    private const string HasMoved = "home_moved_meanwhile";
    private const string LeavesLandmark = "move_leaves_landmark";

    private static (int X, int Y)? Place => Player.GetCurrentHome() is { } home ? (home.X, home.Y) : null;

    public static void Ask(string titleKey, string messageKey, Action move)
    {
        (int X, int Y)? left = Place;
        string message = $"{DescribeLandmark()} {LanguageContext.GetText(messageKey)}".TrimStart();
        Notices.Ask(LanguageContext.GetText(titleKey), message,
            NotificationButtonStyle.DefaultButtonCancel, NotificationButtonStyle.DefaultButtonOk, OnAgreed);

        void OnAgreed()
        {
            if (Place == left)
                move();
            else
                Notices.Error(HasMoved);
        }
    }

    /// <summary>What a player loses whose home stands on a landmark; null for all others.</summary>
    public static string? DescribeLandmark() =>
        Player.GetCurrentHome()?.Capturable is { } held && Location.Create(held) is { } landmark
            ? LanguageContext.GetText(LeavesLandmark, LanguageContext.GetServerLanguageEntry(landmark.Name),
                string.Join(", ", BuffUtils.GetEffects(landmark)))
            : null;

    /// <summary>
    /// Declared in the constructor of a window in which a move is prepared. It makes room for the one that tells where the home stands now.
    /// </summary>
    public static void CloseWhenHomeFalls(this WindowPanel window) => window.Listen(hub => hub.CityEvent, (_, args) =>
    {
        if (args.EventType == CityEventType.DestroyedHome)
            ActivityManager.Close(false);
    });
}
