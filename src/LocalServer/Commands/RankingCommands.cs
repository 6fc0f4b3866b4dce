namespace Solvane.LocalServer.Commands;

/// <summary>A ranking of a realm, and where the player stands in it.</summary>
public sealed class RealmToplist() : RealmCommand(WireWords.Toplist)
{
    protected override JsonData Describe(CommandCall call, long realm, JsonData document)
    {
        var type = (RealmTopListType)call.Parameters.Int(WireWords.Toplist);
        var (position, results) = new RealmRankings(call.Store, realm).Describe(type, call.Player);
        return new JsonData { [WireWords.Position] = position, [WireWords.Results] = results };
    }
}

/// <summary>Who leads each ranking of a realm.</summary>
public sealed class RealmToplistFirsts() : RealmCommand(WireWords.ToplistFirsts)
{
    protected override JsonData Describe(CommandCall call, long realm, JsonData document)
    {
        var rankings = new RealmRankings(call.Store, realm);
        var leaders = JsonData.NewObject();
        foreach (RealmTopListType type in Enum.GetValues<RealmTopListType>())
            leaders[$"{(int)type}"] = new JsonData { [WireWords.Results] = rankings.Describe(type, call.Player, most: 1).Results };
        return leaders;
    }
}
