namespace Solvane.Game.Challenges;

/// <summary>What the windows about challenges share: who competes, what the tiers pay, and the colours of the ranks.</summary>
[LanguageKeys]
public static class ChallengeUIUtils
{
    private const string Personal = "personal";
    private const string Alliance = "alliance";
    private const string Global = "global";
    private const string Legion = "legion";
    private const string DoubleRewards = "double_rewards_exclamation";

    private const int FlashTiers = 3;

    private static readonly Colour notReached = new(1, 1, 1, 0.3f);

    public static string GetChallengeTypeText(Challenge challenge) => GetKind(challenge) switch
    {
        Legion => TextUtils.ColourTagLanguage(Legion, "#A7FF4E"),
        Global => TextUtils.ColourTagLanguage(Global, "#A55FFC"),
        Alliance => TextUtils.ColourTagLanguage(Alliance, "#50D8FF"),
        _ => TextUtils.ColourTagLanguage(Personal, "#FFAC4B"),
    };

    /// <summary>A sprite.</summary>
    public static string GetChallengeFlagName(Challenge challenge) => "challenge_flag_" + GetKind(challenge);

    /// <summary>Whether a place in the ranking earns this bonus.</summary>
    public static bool IsValidPositonBonusAtIndex(Challenge challenge, int index, int position) =>
        challenge.positionBonuses.ElementAtOrDefault(index)?.Holds(position) == true;

    /// <summary>The colour of the band in which a place lies; null for one that is in none.</summary>
    public static Colour? GetRankColour(Challenge challenge, int position)
    {
        if (position == 1)
            return TextUtils.Rank1Color;
        for (int band = 1; band < TextUtils.RankColours.Length; band++)
        {
            if (IsValidPositonBonusAtIndex(challenge, band, position))
                return TextUtils.RankColours[band];
        }

        return null;
    }

    /// <param name="tier">From 0 for recruits; lower for none yet, whose sign is only hinted at.</param>
    /// <param name="image">Gets its sign.</param>
    public static void ShowTier(int tier, Image image)
    {
        SpriteResourceUtils.SetEventSprite(Math.Max(0, tier), image);
        image.Colour = tier < 0 ? notReached : Colour.White;
    }

    /// <summary>Says so when everything counts twice.</summary>
    public static void SetSpecialBanner(Challenge challenge, UIRect banner, Label text)
    {
        banner.Object.SetActive(challenge.DoubleRewards);
        text.Text = LanguageContext.GetText(DoubleRewards);
    }

    /// <summary>Shows what each tier of the player's bracket pays.</summary>
    public static void PopulateTierRewardPanel(
        Challenge challenge, UIRect parent, EventRewardPanel template, RowList<EventRewardPanel, ChallengeTier> rows)
    {
        if (SharedChallengeUtils.GetChallengeBracket(challenge) is not { } bracket)
        {
            LogUtils.LogWarning("Challenge bracket is null.");
            return;
        }

        int first = GetFirstTier(bracket);
        rows.Fill(parent, template, bracket.tiers, (row, tier) => row.SetChallenge(first + bracket.tiers.IndexOf(tier), tier.Reward));
    }

    /// <summary>Short events have no tier for recruits.</summary>
    public static int GetFirstTier(ChallengeBracket bracket) => bracket.tiers.Count == FlashTiers ? 1 : 0;

    private static string GetKind(Challenge challenge) => (challenge.CrossRealm, challenge.RequireAlliance) switch
    {
        (true, true) => Legion,
        (true, false) => Global,
        (false, true) => Alliance,
        _ => Personal,
    };
}
