using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>
/// The past of an alliance that was here before all players. Its log tells who has founded it, who came, and whom its leader has raised;
/// all of it follows from how long its members have lived here.
/// </summary>
internal static class AllianceChronicle
{
    /// <summary>Everybody was on their own for the first tenth of their time.</summary>
    private const double ShareInAlliance = 0.9;
    private const double ShareWithRank = 0.4;

    /// <summary>The leader writes something new now and then.</summary>
    private const double ShareSinceMessage = 0.05;

    /// <summary>What becomes of those who came first, the leader among them.</summary>
    private static readonly string[] ranks = [AllianceRank.GetLeaderRankSubtype(), "officer", "veteran"];

    /// <param name="order">The place in which somebody has come, from 0.</param>
    public static string GetRank(int order) => ranks.ElementAtOrDefault(order) ?? "member";

    /// <summary>Writes the log of an alliance whose members have been settled.</summary>
    public static void Write(StoreChange store, JsonData alliance)
    {
        long uid = (long)alliance[WireWords.Uid];
        JsonData[] members = [.. AllianceRegister.FindMembers(store, uid).Select(one => one.Document)];
        JsonData leader = members[0];
        alliance["created_ts"] = Ago(leader, ShareInAlliance);
        alliance["motd_changed_ts"] = Ago(leader, ShareSinceMessage);
        List<(long Time, NotificationSource Source, Report Report)> news =
        [
            .. members.Select(one =>
                (Ago(one, ShareInAlliance), one == leader ? NotificationSource.Create : NotificationSource.Join, Report.By(one))),
            .. members.Take(ranks.Length).Skip(1).Select(one => (Ago(one, ShareWithRank), NotificationSource.Promote, Report.By(leader)
                .Add(TargetUid, (long)one[WireWords.Uid]).Add(TargetName, (string)one["name"])
                .Add(NewRank, (string)one["alliance_rank"]![WireWords.Subtype]))),
            (Ago(leader, ShareSinceMessage), NotificationSource.Edit, Report.By(leader)
                .Add(SettingNumber, (int)AllianceSetting.Motd).Add(Value, (string)alliance["motd"])),
        ];
        foreach ((long time, NotificationSource source, Report report) in news.OrderBy(one => one.Time))
            AllianceNews.Keep(store, uid, report.Write(NotificationType.Alliance, source, GameWorld.NextId(store), time));

        long Ago(JsonData member, double share) => store.Now - (long)((store.Now - (long)member["created_ts"]) * share);
    }
}
