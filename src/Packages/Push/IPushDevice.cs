namespace Solvane.Packages.Push;

/// <summary>What the device has for messages that reach the player while the game is closed. It may answer from any thread.</summary>
public interface IPushDevice
{
    /// <summary>Asks the player, if the device wants that.</summary>
    /// <param name="started">Hears whether the game may send messages.</param>
    void Start(Action<bool>? started);

    /// <param name="received">Gets what the device is called by those who send; called again whenever that changes.</param>
    void RequestToken(Action<string> received);
}

/// <summary>Stands where the device has nothing of the kind, so it is never asked for a token.</summary>
public sealed class NoPushDevice() : StandInService("The service for messages to the closed game"), IPushDevice
{
    public void RequestToken(Action<string> received)
    {
    }
}
