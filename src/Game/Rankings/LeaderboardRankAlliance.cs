/*
 * Fills a ranking row from an alliance, choosing territory or power by the ranking's type, and
 * keeps the alliance's id for View.
 */
namespace Solvane.Game.Rankings;

/// <summary>An alliance's place in a ranking. A tap shows all of it.</summary>
public sealed class LeaderboardRankAlliance : LeaderboardRank
{
    private long allianceUid;

    public void Init(int rank, Alliance alliance, RealmTopListType type)
    {
        allianceUid = alliance.GetUniqueId();
        // Last week's place is matched by the type's number; without a match ShowRank gets null
        // and the row counts as new.
        ShowRank(rank, alliance.weeklyPositions.Find(one => one.Toplist == (int)type));
        ShowName(Label.Escape(alliance.Name), alliance.Tag, allianceUid);
        long value = type == RealmTopListType.AllianceTerritory ? alliance.Territory : alliance.NetworkPower;
        ShowValue(RankingValues.Write(value, type), RankingValues.IsOfPower(type));
    }

    protected override void View() => AllianceJoinPanel.Open(allianceUid);
}
