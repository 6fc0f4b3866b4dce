namespace Solvane.Game.Challenges;

/// <summary>The places of a challenge, each band of them under a header that tells what it pays.</summary>
[LanguageKeys]
public sealed class ChallengeRanking : Component
{
    private const string Rank = "rank_text";

    /// <summary>The server ranks no more.</summary>
    private const int LastPlace = 100;

    [Wired] private ComponentPanelEventRankHeader headerTemplate = null!;
    [Wired] private ComponentPanelEventRankPlayer playerTemplate = null!;
    [Wired] private ComponentPanelEventRankAlliance allianceTemplate = null!;

    private readonly List<Component> rows = [];

    /// <param name="challenge">Has the bands.</param>
    /// <param name="answer">Who is where.</param>
    /// <param name="parent">Gets the rows in place of the former ones.</param>
    /// <param name="bands">How many bands are shown at most.</param>
    /// <returns>The number of rows.</returns>
    public int Show(Challenge challenge, LeaderboardEventArgs answer, UIRect parent, int bands = int.MaxValue)
    {
        EngineUtils.ClearComponentList(rows);
        List<ChallengePositionBonus> bonuses = challenge.positionBonuses;
        foreach (var (index, bonus) in bonuses.Take(bands).Index())
        {
            string places = bonus.MinPosition == bonus.MaxPosition ? $"{bonus.MinPosition}" : $"{bonus.MinPosition} - {bonus.MaxPosition}";
            AddHeader(parent, header => header.Init(challenge, bonus, index, GetLabel(places), noBonus: false));
            AddPlaces(challenge, answer, parent, bonus.MinPosition, bonus.MaxPosition);
        }

        // Among all regions there are many more who want to find themselves.
        if (challenge.CrossRealm && bands >= bonuses.Count && bonuses is [.., { MaxPosition: < LastPlace } last])
        {
            int next = last.MaxPosition + 1;
            AddHeader(parent, header => header.Init(challenge, last, bonuses.Count - 1, GetLabel($"{next} - {LastPlace}"), noBonus: true));
            AddPlaces(challenge, answer, parent, next, LastPlace);
        }

        return rows.Count;
    }

    private static string GetLabel(string places) => $"{LanguageContext.GetText(Rank)} {places}";

    private void AddHeader(UIRect parent, Action<ComponentPanelEventRankHeader> init) => Add(headerTemplate, parent, init);

    private void AddPlaces(Challenge challenge, LeaderboardEventArgs answer, UIRect parent, int from, int to)
    {
        for (int place = from; place <= to; place++)
        {
            bool isShaded = (place - from) % 2 == 1;
            if (challenge.RequireAlliance && answer.Alliance.At(place - 1) is { } alliance)
                Add(allianceTemplate, parent, row => row.SetAllianceWithTag(alliance, place, isShaded));
            else if (!challenge.RequireAlliance && answer.Players.At(place - 1) is { } player)
                Add(playerTemplate, parent, row => row.SetPlayerWithAlliance(player, place, isShaded, challenge.CrossRealm));
            else
                return;
        }
    }

    private void Add<T>(T template, UIRect parent, Action<T> init)
        where T : Component
    {
        T row = EngineUtils.InstantiateFromTemplate(template, parent);
        rows.Add(row);
        init(row);
    }
}
