/*
 * Fills two lists of rows, one with attributes read straight from the hero and one with the summed
 * bonuses from skills, gear and gear sets. Refresh does both, on enabling and on hero or equipment
 * events, and greys the rows unless the hero is free. SumStats adds the bonuses up and needs
 * nothing from the panel, so other code can call it for any hero.
 */
namespace Solvane.Game.Heroes;

/// <summary>The hero's attributes, and what its skills and its gear give. Both are grey while it cannot lead.</summary>
[LanguageKeys]
public sealed class HeroStatsPanel : Component
{
    /// <summary>
    /// Each entry pairs a text key with the getter of its value, so a further attribute takes only
    /// a further entry.
    /// </summary>
    private static readonly (string Key, Func<Hero, long> Value)[] attributes =
    [
        ("attack_stat_caps_text", hero => hero.GetAttack()),
        ("defense_stat_caps_text", hero => hero.GetDefense()),
        ("health_stat_caps_text", hero => hero.GetHealth()),
        ("speed_stat_caps_text", hero => hero.GetSpeed()),
        ("power_stat_caps_text", hero => hero.GetPower()),
        ("invader_attack_stat_caps_text", hero => hero.GetMonsterAttack()),
    ];

    [Wired] private ComponentPanelHeroStat templateComponent = null!;
    [Wired] private UIRect attributeRows = null!;
    [Wired] private UIRect statRows = null!;
    [Wired] private SceneObject noStatsNote = null!;
    [Wired] private SceneObject deadHeroInformationElement = null!;
    [Wired] private SceneObject capturedHeroInformationElement = null!;

    private readonly RowList<ComponentPanelHeroStat, (string Key, Func<Hero, long> Value)> attributeList = new();
    private readonly RowList<ComponentPanelHeroStat, Stat> statList = new();

    public HeroStatsPanel()
    {
        this.Follow(hub => hub.HeroEvent, Refresh);
        // Saved gear is put on in a popup, while the list stays in sight.
        this.Follow(hub => hub.HeroEquipEvent, Refresh);
    }

    /// <summary>What the skills, the gear and its sets give, each bonus once.</summary>
    public static IReadOnlyList<Stat> SumStats(Hero hero)
    {
        List<Stat> sums = [];
        // Skill stats are taken one by one, while those of gear and sets first pass through
        // ConcatenateStats, item by item and set by set. A skill without a current level adds
        // nothing.
        IEnumerable<Stat> skills = hero.skills.SelectMany(skill => skill.GetCurrentLevel()?.stats ?? []);
        IEnumerable<Stat> gear = hero.equipped.SelectMany(item => BuffUtils.ConcatenateStats(item.GetCurrentLevel()?.stats));
        IEnumerable<Stat> sets = hero.itemSetRecords.SelectMany(record => BuffUtils.ConcatenateStats(record.Bonus?.stats));
        // A bonus keeps the place where it first turns up: skills, then gear, then sets. If a
        // skill gives 2 of A, an item 5 of B and a set 3 of A, the list is A with 5, then B with
        // 5. The first of a kind is entered as a new Stat, so that Add works on the sum and not on
        // the object that the skill or item holds.
        foreach (Stat stat in skills.Concat(gear).Concat(sets))
        {
            // Merged ones share their subtype and differ by name alone.
            if (sums.Find(one => one.subtype == stat.subtype && one.Name == stat.Name) is { } sum)
                sum.Add(stat);
            else
                sums.Add(new Stat(stat));
        }

        return sums;
    }

    protected override void HandleEnabled() => Refresh();

    private void Refresh()
    {
        if (HeroContext.Shown is not { } hero)
            return;
        HeroSituation situation = HeroContext.Situation;
        deadHeroInformationElement.SetActive(situation == HeroSituation.Dead);
        capturedHeroInformationElement.SetActive(situation == HeroSituation.Captured);
        // Dead and captured heroes keep their full numbers; only the look of the rows changes.
        bool isGreyed = situation != HeroSituation.Free;
        attributeList.Fill(attributeRows, templateComponent, attributes, (row, attribute) => row.Init(
            StringUtils.FirstLetterUpperCase(LanguageContext.GetText(attribute.Key)) ?? "",
            SharedCostUtils.LargeValueFormat(attribute.Value(hero)), isGreyed));
        // Set before Fill, so that the list knows its note by the time it may turn out empty.
        statList.EmptyNote = noStatsNote;
        statList.Fill(statRows, templateComponent, SumStats(hero),
            (row, stat) => row.Init(BuffUtils.GetStatName(stat), StatTexts.OfGain(stat), isGreyed));
    }
}
