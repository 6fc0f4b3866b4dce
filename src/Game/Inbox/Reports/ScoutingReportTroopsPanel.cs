/*
 * Displays an army for both the scouting report and the radar, which hand each section its data
 * through the Show methods. Null or an empty sequence means that nothing is known: ShowTroops then
 * writes that the power is unknown, and the other Show methods hide their section. Callers should
 * therefore call them even with nothing to show, or rows of an earlier army could remain. Fact and
 * Lines turn reported values into the texts and rows that these methods take.
 */
namespace Solvane.Game.Inbox;

/// <summary>An army as far as scouts or the radar could tell: how many, how strong, who leads them, and what they fight with.</summary>
[LanguageKeys]
public sealed class ScoutingReportTroopsPanel : Component
{
    private const string Unknown = "unknown_text";
    private const string Level = "level_generic_text";

    [Wired] private Label troopsPresent = null!;
    [Wired] private Label troopPower = null!;
    [Wired] private UIRect heroPanel = null!;
    [Wired] private Image heroPortrait = null!;
    [Wired] private Label heroName = null!;
    [Wired] private Label heroLevel = null!;
    [Wired] private UIRect unitBreakdownPanel = null!;
    [Wired] private UIRect statsPanel = null!;
    [Wired] private ScoutingReportUnitComponent scrollingComponent = null!;
    [Wired] private UIRect assistingUnitsPanel = null!;
    [Wired] private ScoutingReportAssistingUnitsHeader assistingUnitsHeader = null!;

    private readonly RowList<ScoutingReportUnitComponent, ReportedTroops> units = new();
    private readonly RowList<ScoutingReportAssistingUnitsHeader, IGrouping<long, Unit>> helpers = new();
    private readonly RowList<ScoutingReportUnitComponent, Stat> stats = new();

    public static string Fact(string name, string? value) => TextUtils.Named(name, TextUtils.ColorTag(value, TextUtils.mainHex));

    /// <param name="count">How many, in words.</param>
    /// <param name="power">Null when that is not known.</param>
    public void ShowTroops(string count, long? power)
    {
        troopsPresent.Text = count;
        // Only null reads as unknown; a power of 0 is a known value and is shown as a number.
        troopPower.Text = Fact(
            LanguageContext.GetText("scout_report_troop_power"),
            power is { } known ? TextUtils.DisplayShortenedValue(known) : LanguageContext.GetText(Unknown));
    }

    /// <param name="name">Null when no hero is known of.</param>
    /// <param name="icon">The number of the portrait; null when nobody has seen the face.</param>
    /// <param name="level">Null when it is not known.</param>
    public void ShowHero(string? name, long? icon, long? level)
    {
        // The test is for null alone, so an empty name keeps the panel open. The radar relies on
        // this for a hero whose name it does not know.
        heroPanel.Object.SetActive(name != null);
        if (name == null)
            return;
        if (icon is { } portrait)
            SpriteResourceUtils.SetHeroThumbnailSprite((int)portrait, heroPortrait);
        else
            SpriteResourceUtils.SetBundleSprite("icon_hero", heroPortrait);
        heroName.Text = HeroContext.GetRankAndName(name, level);
        heroLevel.Text = $"{LanguageContext.GetText(Level)} {(level is { } number ? SharedTextUtils.ToString(number) : "?")}";
    }

    /// <summary>
    /// Filling and hiding are one step: the result of Fill is compared with 0, so an empty list
    /// closes the section.
    /// </summary>
    public void ShowUnits(IEnumerable<ReportedTroops> lines) => unitBreakdownPanel.Object.SetActive(
        units.Fill(unitBreakdownPanel, scrollingComponent, lines, (row, line) =>
            row.Init(line.Name, SharedCostUtils.LargeValueFormat(line.Count), line.Unit)) > 0);

    /// <summary>Troops that others have sent, under the name of each.</summary>
    public void ShowAssistingUnits(IEnumerable<Unit> sent) => assistingUnitsPanel.Object.SetActive(
        helpers.Fill(assistingUnitsPanel, assistingUnitsHeader, sent.GroupBy(unit => unit.Owner), (row, units) =>
        {
            // Each group is one helper and becomes one header. If owner 9 sent 100 of one kind and
            // 50 of another, the header says 150 and two lines unfold beneath it. Init also folds
            // the list up, so a refilled row starts closed.
            row.Init(units.Key);
            row.SetTroopQuantity(units.Sum(unit => unit.Quantity));
            row.ShowUnits(Lines(units));
        }) > 0);

    /// <summary>
    /// Bonuses use the same row as troops but pass no unit, which leaves the picture off.
    /// </summary>
    public void ShowStats(IEnumerable<Stat> bonuses) => statsPanel.Object.SetActive(
        stats.Fill(statsPanel, scrollingComponent, bonuses, (row, stat) =>
            row.Init(LanguageContextHelper.GetNameFromMold("stat", stat.subtype), GetBonus(stat))) > 0);

    public static IEnumerable<ReportedTroops> Lines(IEnumerable<Unit> army) =>
        army.Select(unit => new ReportedTroops(LanguageContext.GetServerLanguageEntry(unit.Name), unit.Quantity, unit.subtype));

    /// <summary>
    /// A class has no subtype to pass on, so Unit stays null and the row gets no picture.
    /// </summary>
    public static IEnumerable<ReportedTroops> Lines(Dictionary<UnitType, long> classes) =>
        classes.Select(pair => new ReportedTroops(LanguageContext.GetServerLanguageEntry(pair.Key.Name), pair.Value));

    /// <summary>
    /// The mold of the stat decides the format: with lock_value set it is a signed percentage,
    /// otherwise a whole number whose fraction is cut off, so 12.7 is passed on as 12. A missing
    /// mold fails the pattern and is treated as a whole number.
    /// </summary>
    private static string GetBonus(Stat stat) => MoldManager.Get()?.GetMold<StatMold>(stat.subtype) is { lock_value: true }
        ? FormatUtils.DisplayModifierAsSignedPercentage(stat.Value, 1)
        : SharedCostUtils.LargeValueFormat((long)stat.Value);
}
