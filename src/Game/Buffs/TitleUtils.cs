namespace Solvane.Game.Buffs;

/// <summary>What windows tell of the realm's titles.</summary>
[LanguageKeys]
internal static class TitleUtils
{
    private const string GoesWithLead = "alliance_lead_title_warning";

    /// <summary>The title that comes with the capital.</summary>
    public static string GetMotherShipLeaderTitle() => ServerConfigKeys.MothershipLeaderTitle.Value;

    /// <summary>The leader's title looks different from one that helps, and that from one that harms.</summary>
    public static (string Sprite, Colour Colour) GetLook(Title title) =>
        title.subtype == GetMotherShipLeaderTitle() ? ("icon_title_defender", TextUtils.orangeColor)
        : IsBuff(title) ? ("icon_title_buff", TextUtils.friendlyColor)
        : ("icon_title_debuff", TextUtils.enemyColor);

    public static bool IsBuff(Title title) => title.stats is not [{ Modifier: < 0 }, ..];

    /// <summary>Whether the title comes with the capital, and goes with it.</summary>
    public static bool IsRulers(string? subtype) => subtype != null && subtype == SharedTitleUtils.GetRealmLeaderTitle(null);

    /// <summary>The title, if it harms whoever has it.</summary>
    public static Title? FindBurden(string? subtype) =>
        (Title?)MoldManager.Get()?.GetMold<TitleMold>(subtype ?? "") is { } title && !IsBuff(title) ? title : null;

    /// <summary>Tells the ruler that it is done: all windows close with it.</summary>
    public static void TellRuler(string heading, string info, Player target, string subtype)
    {
        string name = (Title?)MoldManager.Get()?.GetMold<TitleMold>(subtype) is { } title ? GetName(title) : "";
        GenericToastPanel.ShowToast(
            LanguageContext.GetText(heading), LanguageContext.GetText(info, PlayerTexts.GetName(target), name), ToastStyle.Success);
    }

    /// <summary>Tells a ruler also that the title goes to whoever leads the alliance next.</summary>
    public static string WarnRuler(string question, Player leader) => SharedTitleUtils.IsRealmLeader(leader)
        ? $"{question}\n{LanguageContext.GetText(GoesWithLead, GetName(leader.Title!))}"
        : question;

    public static string GetName(Title title) => LanguageContext.GetServerLanguageEntry(title.Name) ?? "";

    /// <summary>What the title changes, a line for each.</summary>
    public static IEnumerable<string> GetEffects(Title title) => BuffUtils.ConcatenateStats(title.stats).Select(stat =>
        TextUtils.Bonus(FormatUtils.DisplayModifierAsSignedPercentage(stat.Modifier, 1), BuffUtils.GetStatName(stat)));
}
