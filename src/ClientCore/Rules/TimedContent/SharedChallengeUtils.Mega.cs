namespace Solvane.ClientCore.Rules;

/// <content>Challenges that count actions of many kinds.</content>
public static partial class SharedChallengeUtils
{
    private static readonly Dictionary<ChallengePoint, int> megaMultipliers = new()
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

    /// <summary>How much a point of one kind weighs among the others; 0 when it does not count.</summary>
    public static int GetMegaChallengePointMultiplier(ChallengePoint challengePoint) => megaMultipliers.GetValueOrDefault(challengePoint);
}
