namespace Solvane.Game.Challenges;

/// <summary>What a challenge's header shows of who competes: players or alliances, of one realm or of all.</summary>
[LanguageKeys]
public static class ChallengeUIUtils
{
    private const string Personal = "personal";
    private const string Alliance = "alliance";
    private const string Global = "global";
    private const string Legion = "legion";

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

    private static string GetKind(Challenge challenge) => (challenge.CrossRealm, challenge.RequireAlliance) switch
    {
        (true, true) => Legion,
        (true, false) => Global,
        (false, true) => Alliance,
        _ => Personal,
    };
}
