namespace Solvane.Game.Buffs;

/// <summary>How a title of the realm is shown: the leader's, one that helps, or one that harms.</summary>
internal static class TitleLook
{
    public static (string Sprite, Colour Colour) Of(Title title) =>
        title.subtype == SharedTitleUtils.GetRealmLeaderTitle(null) ? ("icon_title_defender", TextUtils.orangeColor)
        : IsBuff(title) ? ("icon_title_buff", TextUtils.friendlyColor)
        : ("icon_title_debuff", TextUtils.enemyColor);

    public static bool IsBuff(Title title) => title.stats is not [{ Modifier: <= 0 }, ..];

    public static string GetName(Title title) => LanguageContext.GetServerLanguageEntry(title.Name) ?? "";

    /// <summary>What the title changes, a line for each.</summary>
    public static IEnumerable<string> GetEffects(Title title) => BuffUtils.ConcatenateStats(title.stats).Select(stat =>
        $"{FormatUtils.DisplayModifierAsSignedPercentage(stat.Modifier, 1)} {BuffUtils.GetStatName(stat)}");
}
