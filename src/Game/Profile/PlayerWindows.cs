namespace Solvane.Game.Profile;

/// <summary>
/// The windows of other areas that are opened for a player. Each takes the player as an <see cref="IPlayerPanel"/>; as long as there is no
/// such window, what opens it is not offered.
/// </summary>
public static class PlayerWindows
{
    public const string Alliance = nameof(AllianceJoinPanel);
    public const string Kick = nameof(AllianceKickConfirmationPanel);
    public const string GrantTitle = nameof(WonderTitleApplicationPanel);

    public static IReadOnlyList<string> Names { get; } = [Alliance, Kick, GrantTitle];

    /// <summary>False when there is no such window.</summary>
    public static bool Open(string name, Player player, PanelType type, bool animate)
    {
        if (UIController.Window(name) is not { } window)
            return false;
        (window as IPlayerPanel)?.SetPlayer(player);
        ActivityManager.Show(window, type, animate);
        return true;
    }
}
