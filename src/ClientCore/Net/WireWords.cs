namespace Solvane.ClientCore.Net;

/// <summary>
/// The words that client and server say to each other, each written once: verbs, parameter keys, reply keys and event types.
/// What the link itself needs stands in <see cref="LinkWords"/>, the first halves of command paths in <see cref="CommandInterface"/>.
/// </summary>
public static class WireWords
{
    // Verbs.
    public const string Acknowledge = "acknowledge";
    public const string Config = "config";
    public const string Load = "load";
    public const string Lookup = "lookup";
    public const string Version = "version";

    // Keys of the version reply.
    public const string Maintenance = "maintenance";

    // Parameter keys.
    public const string EventKeys = "event_keys[]";
    public const string Fields = "fields[]";
    public const string LookupUid = "lookup_uid";

    // Reply keys.
    public const string Results = "results";

    // Event types.
    public const string Kick = "kick";
    public const string Shutdown = "shutdown";

    // Document types.
    public const string Player = "player";

    // Lines of the link that get no reply.
    public const string Pause = "pause";
    public const string Unpause = "unpause";
    public const string Quit = "quit";
    public const string State = "state";
    public const string Watch = "watch";
    public const string Unwatch = "unwatch";
    public const string Subscribe = "subscribe";
    public const string Unsubscribe = "unsubscribe";
}
