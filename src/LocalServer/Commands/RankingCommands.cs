/*
 * Answers two questions about a realm's weekly rankings: how one ranking stands, with the player's
 * own position, and who leads each of them. Both views take the realm from RealmCommand.Handle,
 * which refuses an unknown one, and let RealmRankings do the work. Their CanAnswer adds to the
 * base check that the week is noted for the rankings in question.
 */
namespace Solvane.LocalServer.Commands;

/// <summary>A ranking of a realm, and where the player stands in it.</summary>
public sealed class RealmToplist() : RealmView(WireWords.Toplist)
{
    public override bool CanAnswer(CommandCall call) => base.CanAnswer(call)
        && RealmRankings.IsWeekNoted(call.Store, call.Parameters.Long(WireWords.RealmUid), [TypeOf(call)]);

    protected override JsonData Describe(CommandCall call, long realm, JsonData document)
    {
        var (position, results) = new RealmRankings(call.Store, realm).Describe(TypeOf(call), call.World.Profiles, call.Player);
        return new JsonData { [WireWords.Position] = position, [WireWords.Results] = results };
    }

    private static RealmTopListType TypeOf(CommandCall call)
    {
        // The cast accepts any number, so IsDefined has to catch those that name no ranking.
        // CanAnswer comes through here too and can therefore throw the same refusal.
        var type = (RealmTopListType)call.Parameters.Int(WireWords.Toplist);
        return Enum.IsDefined(type) ? type : throw new RefusedException(Error.LookupNotFound, $"There is no ranking {type}.");
    }
}

/// <summary>The first player of each ranking of a realm.</summary>
public sealed class RealmToplistFirsts() : RealmView(WireWords.ToplistFirsts)
{
    private static readonly RealmTopListType[] types = Enum.GetValues<RealmTopListType>();

    public override bool CanAnswer(CommandCall call) =>
        base.CanAnswer(call) && RealmRankings.IsWeekNoted(call.Store, call.Parameters.Long(WireWords.RealmUid), types);

    protected override JsonData Describe(CommandCall call, long realm, JsonData document)
    {
        var rankings = new RealmRankings(call.Store, realm);
        var leaders = JsonData.NewObject();
        foreach (RealmTopListType type in types)
        {
            JsonData first = rankings.Describe(type, call.World.Profiles, call.Player, most: 1).Results;
            // The key is the ranking's number as text, the number that RealmToplist reads from its
            // parameter.
            leaders[$"{(int)type}"] = new JsonData { [WireWords.Results] = first };
        }

        return leaders;
    }
}
