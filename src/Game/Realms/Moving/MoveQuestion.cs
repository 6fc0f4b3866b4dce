namespace Solvane.Game.Realms;

/// <summary>
/// Asks before something is spent to move the home. If it falls meanwhile, it stands in a safer place already, and nothing is spent.
/// </summary>
[LanguageKeys]
internal static class MoveQuestion
{
    private const string HasMoved = "home_moved_meanwhile";
    private const string LeavesLandmark = "move_leaves_landmark";
    private const string LosesTax = "move_loses_trade_tax";

    private static (int X, int Y)? Place => Player.GetCurrentHome() is { } home ? (home.X, home.Y) : null;

    public static void Ask(string titleKey, string messageKey, Action move)
    {
        (int X, int Y)? left = Place;
        string message = string.Join(" ", [.. ListLosses(leavesRegion: false), LanguageContext.GetText(messageKey)]);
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

    /// <summary>What not everybody loses by a move.</summary>
    /// <param name="leavesRegion">Whether outposts stay behind, so that what has set out from there comes back, too.</param>
    public static IEnumerable<string> ListLosses(bool leavesRegion)
    {
        if (Player.GetCurrentPlayer() is not { } player || player.GetHome() is not { } home)
            yield break;
        if (home.Capturable is { } held && Location.Create(held) is { } landmark)
            yield return LanguageContext.GetText(LeavesLandmark, LanguageContext.GetServerLanguageEntry(landmark.Name),
                string.Join(", ", BuffUtils.GetEffects(landmark)));
        if (player.marches.Exists(march => march is { Intent: MarchIntent.Delivery, Stage: MarchStage.Marching }
            && (leavesRegion || (march.StartX, march.StartY) == (home.X, home.Y))))
            yield return LanguageContext.GetText(LosesTax);
    }

    /// <summary>
    /// Declared in the constructor of a window in which a move is prepared. It makes room for the one that tells where the home stands now.
    /// </summary>
    public static void CloseWhenHomeFalls(this WindowPanel window) => window.Listen(hub => hub.CityEvent, (_, args) =>
    {
        if (args.EventType == CityEventType.DestroyedHome)
            ActivityManager.Close(false);
    });
}
