/*
 * Offers handlers that each force one awkward situation, through the network handler or by opening
 * and destroying windows. Apart from them, HandleFrame recalculates the player's power while the
 * space bar is held.
 */
namespace Solvane.Game.Developer;

/// <summary>Brings about what otherwise happens by chance: a lost link, the end of a session, windows that open over each other.</summary>
public sealed class ConnectionDebug : WindowPanel
{
    private const int ShownHeroLevel = 5;

    public override bool BlockInput => false;

    public override bool DisableBlur => true;

    private static NetworkHandler Network => GameManager.Instance.GetNetworkHandler();

    protected override void HandleFrame()
    {
        // This runs in every frame in which the key is down, so holding it writes a stream of log
        // lines.
        if (!Input.Held(KeyCode.Space) || Player.GetCurrentPlayer() is not { } player)
            return;
        player.Controller?.CalculatePower(PowerChangeSource.Default);
        LogUtils.LogWarning($"Power: {player.Power}");
    }

    private void OnDisconnect() => Network.TcpHandler.Connection.Disconnect(TcpDisconnectReason.ConnectionDropped);

    private void OnDesync() => Network.ThrowDesync(Error.CallHistoryLost, instantReload: true);

    private void OnError() => Network.ThrowDesync(Error.FatalSyncError);

    private void OnKick() => GameManager.Instance.GetNetworkStateReporter().SendNetworkReport();

    /// <summary>
    /// Two windows are requested directly after each other, without waiting for the first to close.
    /// </summary>
    private void LevelUpHeroTest()
    {
        UIController.Show<HeroLevelUpPanel>(window => window.Init(ShownHeroLevel));
        UIController.Show<MissionPanel>();
    }

    /// <summary>One of the windows below the open one goes away without having been closed.</summary>
    private void ActivityTest()
    {
        // Kept in a variable because it is needed twice: as the middle one of the three
        // activities, and then to be destroyed behind the stack's back. OfType drops windows that
        // do not exist, so the list may be shorter.
        WindowPanel? lost = UIController.Window<ActiveMissileSilosPanel>();
        ActivityManager.NewActivity([.. new IPanel?[] { UIController.Window(nameof(ContainmentPanel)),
            lost, UIController.Window<CasinoPanel>() }.OfType<IPanel>()], true);
        SceneObject.Destroy(lost?.Object);
    }

    /// <summary>
    /// The second box is hooked up only if the first was really shown.
    /// </summary>
    private void LinkedBoxTest() =>
        NotificationBox.Show("Linked boxes", "The answer to this one opens the next.")?.ResultEvent += OnKickResult;

    /// <summary>
    /// The result is not looked at, so any answer leads to the second box.
    /// </summary>
    private void OnKickResult(AbstractNotificationBox box, NotificationBoxResult result) =>
        NotificationBox.Show("Success", "Testing linked notification panels!");
}
