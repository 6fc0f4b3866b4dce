/*
 * Answers questions about alliances: what one is like, who is in it, which ones match a search or
 * suit the player, and whether a name or tag is taken. All but AllianceLoad work on stored
 * documents through AllianceRegister and need no loaded player. Searching and recommending share
 * AllianceRegister.Search and differ in the realm, the filter and the cap that they hand to it.
 */
namespace Solvane.LocalServer.Commands;

/// <summary>Tells about an alliance: its members everything, and others what everyone may know.</summary>
public sealed class AllianceLookup : CommandHandler
{
    public override string Path => CommandInterface.Alliance + WireWords.Lookup;

    public override ServerReply Handle(CommandCall call)
    {
        long uid = call.Parameters.Long(WireWords.LookupUid);
        JsonData? player = call.Store.Documents.Read(WireWords.Player, call.Player);
        // Membership comes from the player's own document and decides how much Describe tells.
        // Without a document, or without an alliance in it, the caller counts as an outsider.
        bool isMember = player?["alliance"] is { } own && (long)own == uid;
        if (AllianceRegister.Describe(call.Store, uid, isMember) is not { } alliance)
            return ServerReply.Failure(Error.LookupNotFound, $"There is no alliance {uid}.");
        ServerReply reply = ServerReply.Result(AllianceWords.Translate(call.Store, call.World.Design, alliance, call.Player));
        // These two depend on who asks, not on the alliance alone, so they are added to the reply
        // here.
        reply.Data[WireWords.Invited] = AllianceJoin.IsInvited(call, uid);
        reply.Data[WireWords.Applied] = AllianceRegister.IsAsked(call.Store.Documents.Read(AllianceRegister.Kind, uid), call.Player);
        return reply;
    }
}

public sealed class AllianceLookupMembers : CommandHandler
{
    public override string Path => CommandInterface.Alliance + WireWords.LookupMembers;

    public override ServerReply Handle(CommandCall call) => ServerReply.Success(new JsonData
    {
        [WireWords.Results] = JsonData.NewArray(AllianceRegister.ListMembers(call.Store, call.Parameters.Long(WireWords.LookupUid))
            .Select(uid => FullProfile.OfMember(call, uid))),
    });
}

/// <summary>Finds the alliances of a realm by a part of their names or tags.</summary>
public sealed class AllianceSearch : CommandHandler
{
    private const int MostResults = 20;

    public override string Path => CommandInterface.Alliance + WireWords.Search;

    public override ServerReply Handle(CommandCall call)
    {
        string wanted = call.Parameters.Text(WireWords.AllianceNameTagSearch);
        return ServerReply.Success(new JsonData
        {
            [WireWords.Results] = AllianceRegister.Search(
                call, call.Parameters.Long(WireWords.RealmUid), json => Has(json, "name") || Has(json, "tag"), MostResults),
        });

        // Reads a missing name or tag without a warning; one match in either of them is enough for
        // the alliance to be listed.
        bool Has(JsonData alliance, string member) => StringUtils.HasPart(alliance[member].GetString(warn: false), wanted);
    }
}

/// <summary>Names alliances that the player could join, at once or when they ask for an invitation.</summary>
public sealed class AllianceRecommend : CommandHandler
{
    private const int MostResults = 10;

    public override string Path => CommandInterface.Alliance + WireWords.Recommend;

    public override ServerReply Handle(CommandCall call)
    {
        // May be null. The search then runs with realm 0 and power 0, and the level rules nothing
        // out.
        JsonData? player = call.Store.Documents.Read(WireWords.Player, call.Player);
        return ServerReply.Success(new JsonData
        {
            [WireWords.Results] = AllianceRegister.Search(
                call, player?.GetHomeRealm() ?? 0, IsOfUse, MostResults),
        });

        // The comparison is negated because comparing with null gives false: an unknown level
        // passes, while a minimum of 10 leaves out a player of level 8. Open alliances are then
        // listed, those by invitation only if Neighbours would invite someone of this power, and
        // others not at all.
        bool IsOfUse(JsonData alliance) => !(alliance["min_core_level"].GetInt(warn: false) > player?.GetCoreLevel())
            && (AllianceStatus)alliance["status"].GetInt(warn: false) switch
        {
            AllianceStatus.Open => true,
            AllianceStatus.InviteOnly => Neighbours.WouldInvite(call.Store, (long)alliance[WireWords.Uid], player?.GetPower() ?? 0),
            _ => false,
        };
    }
}

/// <summary>Tells whether a name or a tag is taken, and refuses unwanted words.</summary>
public abstract class AllianceCheck(string verb, string parameter, string member) : CommandHandler
{
    public sealed override string Path => CommandInterface.Alliance + verb;

    public sealed override ServerReply Handle(CommandCall call)
    {
        string wanted = call.Parameters.Text(parameter);
        // Nothing is returned from here, so a refusal has to leave the method as an exception,
        // before the name is looked up.
        call.World.Design.Unwanted.Refuse(wanted);
        // Passed on so that the name or tag of the player's own alliance does not count as taken.
        long own = AllianceRegister.FindOwn(call.Store, call.Player);
        return ServerReply.Success(new JsonData { [WireWords.Exists] = AllianceRegister.IsTaken(call.Store, member, wanted, own) });
    }
}

public sealed class AllianceCheckName() : AllianceCheck(WireWords.CheckName, WireWords.AllianceName, "name");

public sealed class AllianceCheckTag() : AllianceCheck(WireWords.CheckTag, WireWords.AllianceTag, "tag");

/// <summary>Tells how far the alliance has come with its caches.</summary>
public sealed class AllianceLoad() : AllianceCommand(CommandInterface.Alliance + WireWords.Load)
{
    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance) =>
        ServerReply.Result(new JsonData { ["cache_xp"] = alliance.CacheXp });
}
