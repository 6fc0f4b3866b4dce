/*
 * Looks up two kinds of text: a challenge's description and a reward tier's head. The tier table
 * is written out here, while the static constructor copies the challenge keys from
 * ChallengeVocabulary, so a challenge added there needs no edit here. Both tables are shared and
 * filled before the first lookup.
 */
namespace Solvane.Widgets.Localization;

/// <summary>What a challenge asks for, and the heads of its reward tiers.</summary>
public sealed class ChallengeDescriptions
{
    private static readonly TextKeys<ChallengeType> challenges = new();

    /// <summary>
    /// Recruit, Bronze and Silver keep one text before and after they are reached; Gold and
    /// Platinum change theirs.
    /// </summary>
    private static readonly TextKeys<RewardTiers> tiers = new()
    {
        { [RewardTiers.Recruit, RewardTiers.RecruitAchieved], "recruit_text" },
        { [RewardTiers.Bronze, RewardTiers.BronzeAchieved], "bronze_text" },
        { [RewardTiers.Silver, RewardTiers.SilverAchieved], "silver_text" },
        { RewardTiers.Gold, "gold_text" },
        { RewardTiers.GoldAchieved, "gold_achieved_text" },
        { RewardTiers.Platinum, "platinum_text" },
        { RewardTiers.PlatinumAchieved, "platinum_achieved_text" },
    };

    static ChallengeDescriptions()
    {
        foreach (ChallengeKind one in ChallengeVocabulary.Challenges.Values)
            challenges.Add(one.Type, one.Description);
    }

    /// <summary>The five tiers, and the same five once reached: a tier's number plus 5.</summary>
    public enum RewardTiers
    {
        /// <summary>
        /// Position sets the number, as with Silver at 2 and SilverAchieved at 7; a tier put into
        /// the first half alone would widen the gap to 6.
        /// </summary>
        Recruit, Bronze, Silver, Gold, Platinum, RecruitAchieved, BronzeAchieved, SilverAchieved, GoldAchieved, PlatinumAchieved,
    }

    public static ChallengeDescriptions Instance { get; } = new();

    public string? GetChallengeType(ChallengeType challenge) => challenges.Text(challenge);

    public string? GetRewardType(RewardTiers tier) => tiers.Text(tier);
}
