using System.Globalization;

namespace Solvane.GameModel.Rules;

/// <content>Points for gaining currencies.</content>
public static partial class SharedChallengeUtils
{
    private const string NumberedCurrency = "currency";

    private static readonly ChallengePoint[] byCurrency =
    [
        ChallengePoint.GainCurrency3, ChallengePoint.GainCurrency4, ChallengePoint.GainCurrency5, ChallengePoint.GainCurrency6,
        ChallengePoint.GainCurrency7, ChallengePoint.GainCurrency8, ChallengePoint.GainCurrency9, ChallengePoint.GainCurrency10,
        ChallengePoint.GainCurrency11, ChallengePoint.GainCurrency12, ChallengePoint.GainCurrency13, ChallengePoint.GainCurrency14,
    ];

    private static readonly Dictionary<string, ChallengePoint> points = byCurrency
        .Select((point, index) => (Subtype: NumberedCurrency + (index + 3).ToString(CultureInfo.InvariantCulture), point))
        .ToDictionary(row => row.Subtype, row => row.point, StringComparer.Ordinal);

    /// <summary>Counts a gained currency, for itself and among all others.</summary>
    public static void AddCurrencyPoints(Player player, string? currencySubtype, long amount)
    {
        ChallengePoint point = GetChallengePointFromCurrency(currencySubtype);
        if (point < 0)
            return;
        player.AddChallengePoints(point, amount);
        if (IsGainCurrenciesChallengePoint(point))
            player.AddChallengePoints(ChallengePoint.GainCurrencies, amount);
    }

    /// <summary>What gaining the currency counts as; -1 for one that does not count.</summary>
    public static ChallengePoint GetChallengePointFromCurrency(string? currencySubtype) =>
        currencySubtype != null && points.TryGetValue(currencySubtype, out ChallengePoint point) ? point : (ChallengePoint)(-1);

    /// <summary>Whether the point also counts as gaining currencies of any kind.</summary>
    public static bool IsGainCurrenciesChallengePoint(ChallengePoint challengePoint) =>
        Challenge.GainCurrencySources.Contains(challengePoint);
}
