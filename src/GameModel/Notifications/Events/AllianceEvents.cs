/*
 * Gives the data of pushed alliance events typed, read-only fields, filled once when the event is
 * constructed. The alliance processors work with these fields and not with the raw data. Records
 * may be null, so a processor checks them before it uses them.
 */
namespace Solvane.GameModel.Notifications;

public sealed class NetworkAllianceActivityLogEvent(NetworkEventData data) : AbstractNetworkEvent(data)
{
    public readonly ActivityLog? activityLog = data.Record<ActivityLog, ActivityLogMold>("activity_log");
}

/// <summary>A player wants to join, or no longer may.</summary>
public sealed class NetworkAllianceApplicationEvent(NetworkEventData data) : AbstractNetworkEvent(data)
{
    /// <summary>The server names it after the event's type, whichever of the two that is.</summary>
    public readonly AllianceApplication? application =
        data.Record<AllianceApplication, AllianceApplicationMold>("alliance_application")
        ?? data.Record<AllianceApplication, AllianceApplicationMold>("alliance_application_decline");
}

public sealed class NetworkAllianceCacheExpEvent(NetworkEventData data) : AbstractNetworkEvent(data)
{
    /// <summary>What was gained.</summary>
    public readonly int xp = data.StrictInt("xp");
}

public sealed class NetworkAllianceHelpEvent(NetworkEventData data) : AbstractNetworkEvent(data)
{
    /// <summary>
    /// When null, AllianceHelpEventProcessor logs an error and leaves the alliance unchanged.
    /// </summary>
    public readonly AllianceHelpRequest? request = data.Record<AllianceHelpRequest, AllianceHelpRequestMold>("help_request");
}

public sealed class NetworkAllianceHelpRemoveEvent(NetworkEventData data) : AbstractNetworkEvent(data)
{
    /// <summary>
    /// Goes both to RemoveHelpRequest and to the listeners, as the ID of what is gone.
    /// </summary>
    public readonly long helpRequestID = data.Long("help_request_id");
}

public sealed class NetworkAllianceNapAllianceEvent(NetworkEventData data) : AbstractNetworkEvent(data)
{
    /// <summary>
    /// When null, the processor leaves the alliance as it is and raises nothing.
    /// </summary>
    public readonly NapAlliance? napAlliance = data.Record<NapAlliance, NapAllianceMold>("nap_alliance");
}

public sealed class NetworkAllianceTrialProgressEvent(NetworkEventData data) : AbstractNetworkEvent(data)
{
    /// <summary>
    /// AllianceTrialProgressEventProcessor casts it to TrialSource, so its numbers must agree with
    /// that enum.
    /// </summary>
    public readonly int source = data.Int("source");
    public readonly string? targetRace = data.Text("target_race");
    public readonly string? targetSubtype = data.Text("target_subtype");
    public readonly int progress = data.Int("progress");
    public readonly bool inPrimaryRealm = data.Flag("in_primary_realm", warn: false);
}
