namespace Solvane.Game.Realms;

/// <summary>
/// Asks before something is spent to move the home. If it falls meanwhile, it stands in a safer place already, and nothing is spent.
/// </summary>
[LanguageKeys]
internal static class MoveQuestion
{
    private const string HasMoved = "home_moved_meanwhile";

    private static (int X, int Y)? Place => Player.GetCurrentHome() is { } home ? (home.X, home.Y) : null;

    public static void Ask(string titleKey, string messageKey, Action move)
    {
        (int X, int Y)? left = Place;
        Notices.Ask(titleKey, messageKey, () =>
        {
            if (Place == left)
                move();
            else
                Notices.Error(HasMoved);
        });
    }
}
