/*
 * Applies pushed alliance events to the player's NetworkAlliance and tells listeners what has
 * changed. NetProcessor picks a processor by event type, and the typed event reaches Apply
 * together with the player. Apply checks the alliance and any pushed record before it changes the
 * model, and where it raises an event, it does so last, so that listeners find the new state.
 * Without an alliance nothing is changed; some processors log that, others return silently.
 */
namespace Solvane.GameModel.Notifications;

public sealed class AllianceCacheExpEventProcessor : PlayerEventProcessor<NetworkAllianceCacheExpEvent>
{
    /// <summary>
    /// The pushed xp is a gain and not a new total: with 500 held and 20 pushed, 520 is set.
    /// Applied twice it would count twice, so it matters here that NetProcessor leaves out held
    /// events which the player's snapshot already covers.
    /// </summary>
    protected override void Apply(Player player, NetworkAllianceCacheExpEvent pushed)
    {
        if (player.NetworkAlliance is { } alliance)
            alliance.SetCacheXp(alliance.CacheXp + pushed.xp);
        else
            LogUtils.LogWarning("Player does not have an alliance for cache xp");
    }
}

/// <summary>A member asks for help.</summary>
public sealed class AllianceHelpEventProcessor : PlayerEventProcessor<NetworkAllianceHelpEvent>
{
    private const string AskedForHelp = "alliance_demands_counter";

    protected override void Apply(Player player, NetworkAllianceHelpEvent pushed)
    {
        // Checked before the alliance, so that a missing record is logged even for a player
        // without one.
        if (pushed.request is not { } request)
        {
            LogUtils.LogError("Help request missing");
            return;
        }
        if (player.NetworkAlliance is not { } alliance)
            return;
        alliance.AddHelpRequest(request);
        // Counted only once the request has been added; the early returns above leave the counter
        // as it is.
        SessionCounterUtils.Adjust(AskedForHelp, 1);
        CorePlayerEvents.FireAllianceEvent(new AllianceHelpRequestEventArgs(alliance, AllianceEventType.HelpAdded, request));
    }
}

/// <summary>A request for help is answered or no longer needed.</summary>
public sealed class AllianceHelpRemoveEventProcessor : PlayerEventProcessor<NetworkAllianceHelpRemoveEvent>
{
    protected override void Apply(Player player, NetworkAllianceHelpRemoveEvent pushed)
    {
        if (player.NetworkAlliance is not { } alliance)
            return;
        alliance.RemoveHelpRequest(pushed.helpRequestID);
        // Raised without asking whether the request was still held, so a listener may hear of an
        // ID it does not know.
        CorePlayerEvents.FireAllianceEvent(new AllianceNumberEventArgs(alliance, AllianceEventType.HelpRemove, pushed.helpRequestID));
    }
}

public sealed class AllianceActivityLogEventProcessor : PlayerEventProcessor<NetworkAllianceActivityLogEvent>
{
    protected override void Apply(Player player, NetworkAllianceActivityLogEvent pushed)
    {
        // Nothing is stored here: the log goes only to those who listen on the hub, and an event
        // without a log passes silently.
        if (!player.HasAlliance())
            LogUtils.LogWarning("Player does not have an alliance for an activity log");
        else if (pushed.activityLog is { } log)
            SharedPlayerUtils.Raise(hub => hub.InvokeActivityLogEvent(new ActivityLogEventArgs(log)));
    }
}

/// <summary>Another alliance has become a friend of the player's, or is no more what it was when it did.</summary>
public sealed class AllianceNapEventProcessor : PlayerEventProcessor<NetworkAllianceNapAllianceEvent>
{
    protected override void Apply(Player player, NetworkAllianceNapAllianceEvent pushed)
    {
        if (!player.HasAlliance())
            LogUtils.LogWarning("Player does not have an alliance for a non-aggression pact");
        // The warning above does not end the method; this check does, and it also ends it silently
        // when no pact was read.
        if (player.NetworkAlliance is not { } alliance || pushed.napAlliance is not { } pact)
            return;
        alliance.SetNapAlliance(pact);
        // The map event follows the pact, so a listener that reads the alliance then finds it
        // there.
        CorePlayerEvents.FireWorldMapEvent(new WorldMapEventArgs(WorldMapEventType.TriggerUpdate));
    }
}

public sealed class AllianceTrialProgressEventProcessor : PlayerEventProcessor<NetworkAllianceTrialProgressEvent>
{
    protected override void Apply(Player player, NetworkAllianceTrialProgressEvent pushed)
    {
        if (player.NetworkAlliance is { } alliance)
        {
            alliance.AddTrialProgress(
                (TrialSource)pushed.source, pushed.progress, pushed.inPrimaryRealm, pushed.targetRace, null, pushed.targetSubtype);
        }
        else
        {
            LogUtils.LogWarning("Player does not have an alliance");
        }
    }
}

/// <summary>Somebody wants to join.</summary>
public sealed class AllianceApplicationEventProcessor : PlayerEventProcessor<NetworkAllianceApplicationEvent>
{
    protected override void Apply(Player player, NetworkAllianceApplicationEvent pushed)
    {
        if (pushed.application is not { } application)
        {
            LogUtils.LogError("Alliance application is missing");
            return;
        }
        if (player.NetworkAlliance is not { } alliance)
            return;
        alliance.applications.Add(application);
        // They may have come from another alliance, or from a region whose players cannot be invited.
        GameClient.Session?.GetPlayerCache().Forget(application.Sender);
        // A player who has declined an invitation and asks for another one can have it.
        alliance.RemoveInvite(application.Sender);
        // Raised last, when the application is listed, the sender's cache entry forgotten and the
        // invitation gone.
        CorePlayerEvents.FireAllianceEvent(new AllianceApplicationEventArgs(alliance, application, AllianceApplicationEventType.Submitted));
    }
}

/// <summary>Another member has turned somebody away.</summary>
public sealed class AllianceApplicationDeclineEventProcessor : PlayerEventProcessor<NetworkAllianceApplicationEvent>
{
    protected override void Apply(Player player, NetworkAllianceApplicationEvent pushed)
    {
        if (pushed.application is not { } application)
        {
            LogUtils.LogError("Alliance application is missing");
            return;
        }
        // The entry already held is marked, found by its sender, and stays in the list; if none is
        // held, no event is raised.
        if (player.NetworkAlliance is not { } alliance
            || alliance.applications.Find(one => one.Sender == application.Sender) is not { } declined)
            return;
        (declined.Declined, declined.DeclinedBy) = (true, application.DeclinedBy);
        CorePlayerEvents.FireAllianceEvent(new AllianceApplicationEventArgs(alliance, application, AllianceApplicationEventType.Declined));
    }
}

/// <summary>Somebody no longer wants to join.</summary>
public sealed class AllianceApplicationWithdrawEventProcessor : PlayerEventProcessor<NetworkAllianceApplicationEvent>
{
    protected override void Apply(Player player, NetworkAllianceApplicationEvent pushed)
    {
        // The event carries what RemoveApplications returned and not the pushed record, which
        // serves only to name the sender; when null is returned, nobody is told.
        if (pushed.application is { } application
            && AllianceNotificationUtils.RemoveApplications(player, application.Sender) is { } withdrawn)
            CorePlayerEvents.FireAllianceEvent(
                new AllianceApplicationEventArgs(player.NetworkAlliance, withdrawn, AllianceApplicationEventType.Remove));
    }
}
