namespace Solvane.GameModel.Data;

/// <content>What the points of challenges weigh.</content>
public partial class Challenge
{
    private const int AssaultPoints = 15;

    /// <summary>What counts in challenges of all kinds, and how much.</summary>
    public static readonly IReadOnlyDictionary<ChallengePoint, int> MegaPointMultiplier = new Dictionary<ChallengePoint, int>
    {
        [ChallengePoint.GainCurrencies] = 4,
        [ChallengePoint.GainPower] = 40,
        [ChallengePoint.SpinCurrency] = 120,
        [ChallengePoint.HeroXp] = 30,
        [ChallengePoint.KillLocationUnits] = 5,
        [ChallengePoint.DamageCities] = 400,
        [ChallengePoint.DestroyCities] = 300_000,
        [ChallengePoint.KillPlayerUnits] = 6,
        [ChallengePoint.CollectMissions] = 200,
        [ChallengePoint.HuntLocation] = 3_000,
        [ChallengePoint.HeroExecute] = 80_000,
    };

    /// <summary>The currencies whose gain also counts as gaining currencies of any kind.</summary>
    public static readonly IReadOnlyList<ChallengePoint> GainCurrencySources =
    [
        ChallengePoint.GainCurrency3, ChallengePoint.GainCurrency4, ChallengePoint.GainCurrency5, ChallengePoint.GainCurrency6,
        ChallengePoint.GainCurrency7,
    ];

    /// <summary>The locations whose assault earns points of its own.</summary>
    public static readonly IReadOnlyDictionary<string, int> AssaultEventLocations =
        (from enemy in (string[])["skullcrawler", "warbat"]
         from rank in (int[])[1, 3, 5, 8, 10]
         select $"swarm_{enemy}_rank_{rank}").ToDictionary(one => one, _ => AssaultPoints, StringComparer.Ordinal);

    /// <summary>The bracket for a level of the headquarters; of those that overlap the last one holds.</summary>
    public ChallengeBracket? GetChallengeBracket(int headquartersLevel) =>
        brackets.FindLast(one => one.MinCoreLevel <= headquartersLevel && headquartersLevel <= one.MaxCoreLevel);

    public ChallengePositionBonus? GetChallengePositionBonus(int position) => positionBonuses.Find(bonus => bonus.Holds(position));
}
