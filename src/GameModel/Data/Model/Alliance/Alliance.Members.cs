namespace Solvane.GameModel.Data;

/// <content>Who is asked in, and whom the alliance leaves in peace.</content>
public partial class Alliance
{
    /// <summary>What the server allows as text in one of an alliance's fields; null, and logged, when it says nothing about it.</summary>
    public static StringConstraint? GetConstraint(string name)
    {
        var constraint = MoldManager.Get()?.GetSchema()?.GetDocument("alliance")?.GetConstraintSet(name)?.constraint as StringConstraint;
        if (constraint == null)
            LogUtils.LogError($"Failed to find constraint [{name}]");
        return constraint;
    }

    public static bool IsValidMotd(string? value) => SharedAllianceUtils.HasValidLength(value, "motd");

    /// <summary>Notes an invitation, and forgets those that are too old to be answered.</summary>
    public void AddInvite(AllianceInvite allianceInvite)
    {
        invites.RemoveAll(invite => invite.IsExpired());
        invites.Add(allianceInvite);
    }

    public AllianceInvite? GetInvite(IPlayer player) => invites.Find(invite => invite.TargetUniqueId == player.GetUniqueId());

    public void RemoveInvite(IPlayer player) => RemoveInvite(player.GetUniqueId());

    public void RemoveInvite(long playerUid)
    {
        if (invites.FindIndex(invite => invite.TargetUniqueId == playerUid) is var index and >= 0)
            invites.RemoveAt(index);
    }

    public bool HasNapAlliance(long allianceUid) => napAlliances.Exists(alliance => alliance.Alliance == allianceUid);

    public bool AddNapAlliance(long allianceUid, string? name, string? tag, long realmUid, int faction, int icon) =>
        AddNapAlliance(new NapAlliance(allianceUid, TimerManager.GetServerTimeSeconds(), name, tag, realmUid, faction, icon));

    /// <summary>Notes a pact; false when there is one with that alliance.</summary>
    public bool AddNapAlliance(NapAlliance napAlliance)
    {
        if (HasNapAlliance(napAlliance.Alliance))
            return false;
        napAlliances.Add(napAlliance);
        InvokeAllianceEvent(new AllianceRelationEventArgs(this, AllianceEventType.NapAdded, napAlliance.Alliance));
        return true;
    }

    /// <summary>Notes a pact as it stands now: its partner may have another name, or be no more.</summary>
    public void SetNapAlliance(NapAlliance pact)
    {
        if (AddNapAlliance(pact))
            return;
        napAlliances[napAlliances.FindIndex(one => one.Alliance == pact.Alliance)] = pact;
        InvokeAllianceEvent(new AllianceRelationEventArgs(this, AllianceEventType.NapAdded, pact.Alliance));
    }

    public bool RemoveNapAlliance(long allianceUid)
    {
        int index = napAlliances.FindIndex(alliance => alliance.Alliance == allianceUid);
        if (index < 0)
            return false;
        napAlliances.RemoveAt(index);
        SharedPlayerUtils.Raise(hub =>
            hub.InvokeAllianceEvent(new AllianceRelationEventArgs(this, AllianceEventType.NapRemoved, allianceUid)));
        return true;
    }

    public void InvokeAllianceEvent(AllianceEventArgs eventArgs)
    {
        if (SharedPlayerUtils.GetPlayerEvents() is { } hub)
            hub.InvokeAllianceEvent(eventArgs);
        else
            LogUtils.LogError($"Failed to find IPlayerEvents, cannot fire event [event={eventArgs}]");
    }
}
