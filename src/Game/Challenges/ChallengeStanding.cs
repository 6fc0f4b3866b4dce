namespace Solvane.Game.Challenges;

/// <summary>How far the player has come in a challenge, or their alliance where it competes as one.</summary>
/// <param name="Bracket">Those of the player's size, and what is asked of them; null where the design forgets somebody.</param>
/// <param name="Points">What counts for the tiers.</param>
/// <param name="Position">From 1; lower for no place.</param>
[LanguageKeys]
public sealed record ChallengeStanding(ChallengeBracket? Bracket, long Points, int Position)
{
    private const string Unranked = "unranked";

    private static readonly string[] tierTags = ["recruit", "bronze", "silver", "gold", "platinum"];

    /// <summary>The tier as players count them, from 0 for recruits; -1 before the first one.</summary>
    public int Tier => Bracket == null || Reached == 0 ? -1 : Reached - 1 + ChallengeUIUtils.GetFirstTier(Bracket);

    public string TierName => LanguageContext.GetText(GetTierTag(Tier));

    /// <summary>The points for the next tier; those of the last one when all are reached.</summary>
    public long NextGoal => Bracket is { tiers.Count: > 0 } ? Bracket.tiers[Math.Min(Reached, Bracket.tiers.Count - 1)].PointsRequired : 0;

    /// <summary>The share of the way from the last tier to the next.</summary>
    public float CurrentShare
    {
        get
        {
            if (Bracket is not { tiers.Count: > 0 })
                return 0;
            if (Reached == Bracket.tiers.Count)
                return 1;
            long last = Reached == 0 ? 0 : Bracket.tiers[Reached - 1].PointsRequired;
            return (Points - last) / (float)(NextGoal - last);
        }
    }

    /// <summary>The share of the way through all tiers, of which each takes the same room.</summary>
    public float WholeShare => Bracket is not { tiers.Count: > 0 and var count }
        ? 0
        : Reached == count ? 1
        : (Reached + CurrentShare) / count;

    private int Reached => Bracket!.tiers.FindLastIndex(tier => tier.PointsRequired <= Points) + 1;

    public static ChallengeStanding Of(Challenge challenge, Player player)
    {
        ChallengeContrib? own = player.GetChallengeContribution(challenge);
        ChallengePosition? together = challenge.RequireAlliance && player.HasAlliance()
            ? player.NetworkAlliance?.GetChallengePosition(challenge)
            : null;
        ChallengeBracket? bracket = challenge.brackets is [{ Combined: true } all, ..]
            ? all
            : challenge.GetChallengeBracket(own?.CoreLevel ?? player.GetHomeLevel());
        return new ChallengeStanding(
            bracket,
            (bracket?.Combined == true ? together?.Points : own?.Points) ?? 0,
            (challenge.RequireAlliance ? together?.Position : own?.Position) ?? 0);
    }

    public static string GetTierTag(int tier) => tier < 0 ? Unranked : tierTags.ElementAtOrDefault(tier) ?? tierTags[0];
}
