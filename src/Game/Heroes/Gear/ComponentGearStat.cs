namespace Solvane.Game.Heroes;

/// <summary>One thing that gear gives: how much it is now, and at the next level.</summary>
public sealed class ComponentGearStat : Component
{
    [Wired] private Label statName = null!;
    [Wired] private Label statCurrentLvValue = null!;
    [Wired] private Label statNextLvValue = null!;

    /// <summary>All that a piece gives, in the order of its lines.</summary>
    /// <param name="gear">At its level.</param>
    /// <param name="next">The level to compare with; null for none.</param>
    /// <param name="setTitle">Names the set of the piece.</param>
    public static IEnumerable<Action<ComponentGearStat>> LinesOf(Item gear, ItemLevel? next, Func<ItemSet, string> setTitle) =>
        FindLines(gear, next, setTitle).Select(fill => (Action<ComponentGearStat>)(line =>
        {
            fill(line);
            line.statNextLvValue.Object.SetActive(next != null);
        }));

    public void SetStats(string name, string current, string next)
    {
        (statName.Text, statCurrentLvValue.Text, statNextLvValue.Text) = (name, current, next);
        statCurrentLvValue.Colour = TextUtils.highlightedColor;
    }

    public void InitAttribute(Attribute attribute, Attribute? next = null) =>
        SetStats(GearTexts.NameOf(attribute), GearTexts.Value(attribute), next == null ? "" : GearTexts.Value(next));

    public void InitStat(Stat stat, Stat? next = null) =>
        SetStats(BuffUtils.GetStatName(stat), GearTexts.Value(stat), next == null ? "" : GearTexts.Value(next));

    /// <summary>Room between two groups of lines.</summary>
    public void InitEmpty()
    {
        SetStats("", "", "");
        Object.Get<LayoutElement>()?.PreferredHeight = 16;
    }

    public void InitSetTitle(string title) => SetStats(title, "", "");

    public void InitSetBonusStat(string name, string value) => SetStats(name, value, "");

    private static IEnumerable<Action<ComponentGearStat>> FindLines(Item gear, ItemLevel? next, Func<ItemSet, string> setTitle)
    {
        if (gear.GetCurrentLevel() is not { } level)
            yield break;
        foreach (Attribute attribute in level.attributes)
            yield return line => line.InitAttribute(attribute, next?.attributes.Get(attribute.subtype));
        if (level.stats.Count > 0)
        {
            yield return line => line.InitEmpty();
            List<Stat> later = BuffUtils.ConcatenateStats(next?.stats);
            foreach (Stat stat in BuffUtils.ConcatenateStats(level.stats))
                yield return line => line.InitStat(stat,
                    later.Find(one => one.subtype == stat.subtype && (stat.subtype != SharedBuffUtils.Merged || one.Name == stat.Name)));
        }

        if (gear.ItemSet is not { } set)
            yield break;
        yield return line => line.InitEmpty();
        yield return line => line.InitSetTitle(setTitle(set));
        foreach ((string name, string value) in GearTexts.SetBonuses(set))
            yield return line => line.InitSetBonusStat(name, value);
    }
}
