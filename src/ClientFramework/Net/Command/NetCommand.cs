using System.Globalization;

namespace Solvane.ClientFramework.Net;

/// <summary>
/// One wish of the player to the server: a path such as "/structure/upgrade" and form-encoded parameters.
/// A command is known by its object, so the same object is never in flight twice.
/// </summary>
public sealed class NetCommand(string command, string parameters = "", bool recoverableSyncError = false)
{
    /// <summary>The server did it. Raised on the main thread with the <see cref="NetCommandRequest"/> as sender.</summary>
    public event EventHandler? ResponseReceived;

    /// <summary>The server refused it, or it will be tried again: the request's error tells.</summary>
    public event EventHandler? ResponseFailed;

    public string Command { get; } = command;

    /// <summary>A prerequisite may rewrite them before the command is sent.</summary>
    public string Params { get; set; } = parameters;

    public IPrerequisite? Prerequisite { get; set; }

    /// <summary>What the player has asked for, where that is meant once until the answer comes.</summary>
    public string? Wish { get; set; }

    /// <summary>It only asks, and the player has the same afterwards.</summary>
    public bool IsQuestion { get; set; }

    /// <summary>Whether it goes before others, or they before it.</summary>
    public NetCommandHaste Haste { get; set; }

    /// <summary>How many that were queued later have gone out before it.</summary>
    internal int TimesPassed { get; set; }

    /// <summary>What the command is about, where it is to be taken back with that.</summary>
    public object? Subject { get; init; }

    /// <summary>Lets the sender deal with a refusal for being out of step, which otherwise reloads the game.</summary>
    public bool RecoverableSyncError { get; set; } = recoverableSyncError;

    public void AddParam(string key, long value) =>
        Params += string.Create(CultureInfo.InvariantCulture, $"{(Params.Length > 0 ? "&" : "")}{key}={value}");

    public void ClearEvents() => ResponseReceived = ResponseFailed = null;

    internal void PostReceived(NetCommandRequest request) => MessageQueue.InvokeAction(() => Raise(ResponseReceived, request));

    internal void PostFailed(NetCommandRequest request) => MessageQueue.InvokeAction(() => Raise(ResponseFailed, request));

    /// <summary>Until then the command counts as under way, and whoever has found it so and waits for the answer must hear it.</summary>
    private static void Raise(EventHandler? handlers, NetCommandRequest request)
    {
        if (handlers != null)
            new MessageEvent(handlers, request, eventArgs: null).Dispatch();
    }
}
