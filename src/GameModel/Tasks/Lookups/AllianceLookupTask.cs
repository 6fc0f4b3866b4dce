namespace Solvane.GameModel.Tasks;

/// <summary>Fetches what others may know of an alliance.</summary>
public sealed class AllianceLookupTask(long allianceUid) : QueryTask<Alliance>
{
    private readonly Question question = new();

    /// <summary>The alliance is both sender and argument; null when there is none.</summary>
    public EventSlot<Alliance?> AllianceReceived => Answered;

    protected override bool AnswersFailure => true;

    protected override bool AnswersAtOnce => true;

    public override bool Validate() => base.Validate() && allianceUid > 0;

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Alliance(WireWords.Lookup).Add(WireWords.LookupUid, allianceUid).Build();

    protected override void Read(JsonData? data)
    {
        Alliance? alliance = data.Get(LinkWords.Result) is { IsObject: true } result
            ? (Alliance?)MoldManager.Get()?.MergeWithMold<AllianceMold>(result)
            : null;
        if (alliance != null)
        {
            alliance.InvitedPlayer = data.Get("_invited") is { } invited ? invited.GetBoolean() : alliance.InvitedPlayer;
            alliance.Applied = data.Get("_applied") is { } applied ? applied.GetBoolean() : alliance.Applied;
            if (Player.GetCurrentPlayer() is { } own && own.HasAlliance() && own.GetAllianceUid() == allianceUid)
                alliance = Replace(own, alliance);
        }

        Answer(alliance);
    }

    /// <summary>What they know has to do until an answer comes that is not older.</summary>
    private Alliance Replace(Player own, Alliance alliance)
    {
        if (own.NetworkAlliance is { } known && question.IsAnswerOld)
        {
            Question.AskAnew(() => SharedAllianceUtils.GetAllianceContainer(allianceUid)?.ForceAllianceRefresh());
            return known;
        }

        own.NetworkAlliance = alliance;
        // The caller may not wait for it any more.
        SharedAllianceUtils.GetAllianceContainer(allianceUid)?.SetAlliance(alliance);
        return alliance;
    }
}

/// <summary>Fetches the members of an alliance.</summary>
public sealed class AllianceLookupMembersTask(long allianceUid) : QueryTask<List<Player>>
{
    /// <summary>The list is both sender and argument; null when there is none.</summary>
    public EventSlot<List<Player>?> AllianceMembersReceived => Answered;

    protected override bool AnswersAtOnce => true;

    public override bool Validate() => base.Validate() && allianceUid > 0;

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Alliance("lookup_members").Add(WireWords.LookupUid, allianceUid).Build();

    protected override void Read(JsonData? data)
    {
        List<Player>? members = this.GetList<Player, PlayerMold>(data.Get(WireWords.Results));
        if (members != null && Player.GetCurrentPlayer() is { } own)
        {
            // What was known of them is older. The signed-in player is one and the same object everywhere.
            members.ForEach(player => Forget(player, own));
            int index = members.FindIndex(player => player.UniqueId == own.UniqueId);
            if (index >= 0)
            {
                // The player may have become the leader just before.
                if (own.GetAllianceUid() == allianceUid)
                    own.AllianceRank = members[index].AllianceRank;
                members[index] = own;
            }
        }

        Answer(members);
    }

    private static void Forget(Player member, Player own)
    {
        if (member.UniqueId != own.UniqueId)
            GameClient.Session?.GetPlayerCache().RemoveFromCache(member.UniqueId);
    }
}
