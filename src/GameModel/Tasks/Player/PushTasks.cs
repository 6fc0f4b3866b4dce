/*
 * Each task here finds the player's active device, checks in Validate whether the order makes
 * sense for it, and builds one player command. The tasks that switch push or choose preferences
 * also write the new state to that device in OnExecute, while registering changes nothing locally.
 * When the answer comes, PushTask posts Answered, which RegisterPushTask shows to callers under
 * its own name.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Tells the server something about the push messages of the device in use, and then those who listen.</summary>
public abstract class PushTask : BaseTask
{
    protected EventSlot<EventArgs?> Answered { get; } = new();

    public override void ClearEvents()
    {
        // The base clears its own events; Answered belongs to this class and has to be cleared
        // here as well.
        base.ClearEvents();
        Answered.Clear();
    }

    /// <summary>
    /// Null means that there is no player or no active device, and either case is logged as an
    /// error with the prefix in front.
    /// </summary>
    protected static Device? FindDevice(string prefix = "")
    {
        if (Player.GetCurrentPlayer() is not { } player)
        {
            LogUtils.LogError(prefix + "Player is null");
            return null;
        }

        if (player.GetActiveDevice() is { } device)
            return device;
        LogUtils.LogError(prefix + "No active device found");
        return null;
    }

    protected override void OnRequestReceived(NetCommandRequest request) => Answered.Post(this, null);
}

/// <summary>Tells by what this device can be reached. The same address is not told twice.</summary>
public sealed class RegisterPushTask(PushRegistrationData data) : PushTask
{
    private const string Push = "Push: ";

    /// <summary>
    /// Copied when the task is made, so Validate and the command use the same values even if data
    /// changes later.
    /// </summary>
    private readonly string? snsEndpointArn = data.snsEndpointArn;
    private readonly string? pushToken = data.pushToken;
    private readonly string? swrveId = data.swrveId;
    private readonly string? leanplumId = data.leanplumId;

    public EventSlot<EventArgs?> RegisterPushResultEvent => Answered;

    public override bool Validate()
    {
        if (FindDevice(Push) is not { } device)
            return false;
        // Only a known, equal endpoint stops the task. With "a" on the device, "a" is refused and
        // "b" is sent; an empty one is sent too, but the command then leaves the endpoint out.
        if (string.IsNullOrEmpty(snsEndpointArn) || snsEndpointArn != device.SnsEndpointArn)
            return true;
        LogUtils.Log(Push + "Endpoint has not changed");
        return false;
    }

    protected override bool OnExecute() => true;

    protected override NetCommand CreateNetCommand() => TaskCommand.Player(WireWords.RegisterPush)
        .Add(WireWords.PushToken, pushToken)
        .Optional(WireWords.SnsEndpointArn, snsEndpointArn, !string.IsNullOrEmpty(snsEndpointArn))
        .Optional(WireWords.SwrveId, swrveId, !string.IsNullOrEmpty(swrveId))
        .Optional(WireWords.LeanplumId, leanplumId, !string.IsNullOrEmpty(leanplumId))
        .Build();
}

public sealed class EnablePushTask : PushTask
{
    /// <summary>
    /// The pattern also fails on null, so a missing device refuses the task just as one with push
    /// already on.
    /// </summary>
    public override bool Validate() => FindDevice() is { PushEnabled: false };

    protected override bool OnExecute()
    {
        FindDevice()?.PushEnabled = true;
        return true;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Player(WireWords.EnablePush).Build();
}

public sealed class DisablePushTask : PushTask
{
    public override bool Validate() => FindDevice() is { PushEnabled: true };

    protected override bool OnExecute()
    {
        FindDevice()?.PushEnabled = false;
        return true;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Player(WireWords.DisablePush).Build();
}

/// <summary>Chooses what the player wants to be told of; each kind of message is one bit.</summary>
public sealed class SetPushPreferencesTask(long pushPreferences, long pushPreferencesExtra) : PushTask
{
    /// <summary>
    /// Preferences can be set only while push is on for the device.
    /// </summary>
    public override bool Validate() => FindDevice() is { PushEnabled: true };

    protected override bool OnExecute()
    {
        if (FindDevice() is { } device)
            (device.PushPreferences, device.PushPreferencesExtra) = (pushPreferences, pushPreferencesExtra);
        return true;
    }

    /// <summary>
    /// Sends the values given to the constructor, both of them, even if only one differs from the
    /// device.
    /// </summary>
    protected override NetCommand CreateNetCommand() => TaskCommand.Player(WireWords.SetPushPreferences)
        .Add(WireWords.PushPreferences, pushPreferences).Add(WireWords.PushPreferencesExtra, pushPreferencesExtra).Build();
}
