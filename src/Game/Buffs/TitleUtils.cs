namespace Solvane.Game.Buffs;

/// <summary>What windows tell of the realm's titles.</summary>
internal static class TitleUtils
{
    /// <summary>The title that comes with the capital.</summary>
    public static string GetMotherShipLeaderTitle() => ServerConfigKeys.MothershipLeaderTitle.Value;

    /// <summary>The leader's title looks different from one that helps, and that from one that harms.</summary>
    public static (string Sprite, Colour Colour) GetLook(Title title) =>
        title.subtype == GetMotherShipLeaderTitle() ? ("icon_title_defender", TextUtils.orangeColor)
        : IsBuff(title) ? ("icon_title_buff", TextUtils.friendlyColor)
        : ("icon_title_debuff", TextUtils.enemyColor);

    public static bool IsBuff(Title title) => title.stats is not [{ Modifier: < 0 }, ..];

    public static string GetName(Title title) => LanguageContext.GetServerLanguageEntry(title.Name) ?? "";

    /// <summary>What the title changes, a line for each.</summary>
    public static IEnumerable<string> GetEffects(Title title) => BuffUtils.ConcatenateStats(title.stats).Select(stat =>
        TextUtils.Amount(FormatUtils.DisplayModifierAsSignedPercentage(stat.Modifier, 1), BuffUtils.GetStatName(stat)));
}
