/*
 * Puts a blocking notice before the player and runs the caller's load step only from its answer.
 * In the lost state the choice is between beginning anew and quitting; any other state gets a
 * notice with a retry button, and its answer leads straight to load with the identity untouched.
 */
namespace Solvane.Game.Boot;

/// <summary>Asks whoever had a city before a new one begins in its place.</summary>
[LanguageKeys]
internal static class IdentityQuestion
{
    private const string HeldTitle = "city_held_title";
    private const string HeldMessage = "city_held_message";
    private const string RetryButton = "button_retry";
    private const string LostTitle = "city_lost_title";
    private const string LostMessage = "city_lost_message";
    private const string BeginButton = "city_lost_begin_button";
    private const string QuitButton = "city_lost_quit_button";

    public static void Ask(DeviceIdentity identity, IdentityState state, Action load)
    {
        bool isLost = state == IdentityState.Lost;
        BlockingNotice notice = isLost
            ? new BlockingNotice(Text(LostTitle), Text(LostMessage), NotificationBoxStyle.Attention, BeginButton) { CancelKey = QuitButton }
            : new BlockingNotice(Text(HeldTitle), Text(HeldMessage), NotificationBoxStyle.Attention, RetryButton);
        EngineNetworkStateHandler.Notices.Show(notice, result =>
        {
            // Only the lost state looks at the result, and there anything but Ok quits, so a new
            // beginning needs an express yes.
            if (isLost && result != NotificationBoxResult.Ok)
            {
                BaseInputController.QuitApplication();
                return;
            }

            if (isLost)
                identity.BeginAnew();

            load();
        });
    }

    private static string Text(string key) => LanguageContext.GetScriptLanguageEntry(key, key);
}
