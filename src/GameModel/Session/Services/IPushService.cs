namespace Solvane.GameModel.Session;

/// <summary>Messages that reach the player while the game is closed.</summary>
public partial interface IPushService
{
    IPushNotificationManager? GetPushNotificationManager();
}

public partial interface IPushNotificationManager
{
    void OnSessionInit();

    void OnPlayerAvailable();

    void OnSessionEnd();
}
