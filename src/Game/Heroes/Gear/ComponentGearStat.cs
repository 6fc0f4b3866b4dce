/*
 * Turns a piece of gear into lines of text, one component for each. LinesOf hands out actions
 * instead of finished lines: the caller adds a component for each action and runs it on that
 * component. FindLines sets the order: attributes, bonuses, then the set with its title and
 * bonuses. Without a worn piece the third column holds the value at the next level; with one it
 * holds the difference, and what would be lost gets lines of its own. The Init methods write their
 * texts through SetStats and tint afterwards.
 */
namespace Solvane.Game.Heroes;

/// <summary>One thing that gear gives: how much it is now, and at the next level.</summary>
public sealed class ComponentGearStat : Component
{
    [Wired] private Label statName = null!;
    [Wired] private Label statCurrentLvValue = null!;
    [Wired] private Label statNextLvValue = null!;

    private Colour? nameColour;

    /// <summary>All that a piece gives, in the order of its lines.</summary>
    /// <param name="gear">At its level.</param>
    /// <param name="next">The level to compare with; null for none.</param>
    /// <param name="setTitle">Names the set of the piece.</param>
    /// <param name="worn">What the piece would replace; null to compare with nothing.</param>
    public static IEnumerable<Action<ComponentGearStat>> LinesOf(
        Item gear, ItemLevel? next, Func<ItemSet, string> setTitle, Item? worn = null) =>
        FindLines(gear, next, setTitle, worn?.GetCurrentLevel()).Select(fill => (Action<ComponentGearStat>)(line =>
        {
            fill(line);
            // The third column is hidden when there is nothing to compare with, whatever fill has
            // put in it.
            line.statNextLvValue.Object.SetActive(next != null || worn != null);
        }));

    public void SetStats(string name, string current, string next)
    {
        (statName.Text, statCurrentLvValue.Text, statNextLvValue.Text) = (name, current, next);
        // Read once, before any tint, so a line that was greyed gets its own colour back when it
        // is filled again.
        nameColour ??= statName.Colour;
        (statName.Colour, statCurrentLvValue.Colour) = (nameColour.Value, TextUtils.highlightedColor);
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

    /// <param name="name">With the number of pieces.</param>
    /// <param name="value">What it is.</param>
    /// <param name="counts">Grey is what the hero does not have from the set now.</param>
    public void InitSetBonusStat(string name, string value, bool counts)
    {
        // SetStats resets both colours, so the grey has to come after it.
        SetStats(name, value, "");
        if (!counts)
            (statName.Colour, statCurrentLvValue.Colour) = (TextUtils.inactiveColor, TextUtils.inactiveColor);
    }

    private void InitCompared(string name, int value, int before)
    {
        // 120 against 100 gives 20 in the third column; a lost attribute of 40 comes in as 0
        // against 40 and gives -40. Equal values leave it blank.
        SetStats(name, GearTexts.Difference(value), value == before ? "" : GearTexts.Difference(value - before));
        statNextLvValue.Colour = value > before ? TextUtils.increaseColor : TextUtils.decreaseColor;
    }

    private void InitCompared(Stat bonus, double share, double before)
    {
        // Sizes are compared without their signs, so -0.15 against -0.1 is a gain of 0.05.
        // Rounding drops floating-point remainders, which would otherwise show up as a difference.
        double difference = Math.Round(Math.Abs(share) - Math.Abs(before), 4);
        SetStats(BuffUtils.GetStatName(bonus), FormatUtils.DisplayModifierAsPositiveDecimalPercentage(share),
            difference == 0 ? "" : FormatUtils.DisplayModifierAsSignedPercentage(difference, 2));
        statNextLvValue.Colour = difference > 0 ? TextUtils.increaseColor : TextUtils.decreaseColor;
    }

    /// <summary>
    /// Merged bonuses can share the subtype, so their names must agree as well.
    /// </summary>
    private static Stat? FindSame(List<Stat> stats, Stat stat) =>
        stats.Find(one => one.subtype == stat.subtype && (stat.subtype != SharedBuffUtils.Merged || one.Name == stat.Name));

    private static IEnumerable<Action<ComponentGearStat>> FindLines(
        Item gear, ItemLevel? next, Func<ItemSet, string> setTitle, ItemLevel? worn)
    {
        // Without a level there are no lines at all, not even those of the set.
        if (gear.GetCurrentLevel() is not { } level)
            yield break;
        foreach (Attribute attribute in level.attributes)
        {
            // What the worn piece lacks counts as 0, so the whole value shows as a gain.
            yield return worn == null
                ? line => line.InitAttribute(attribute, next?.attributes.Get(attribute.subtype))
                : line => line.InitCompared(
                    GearTexts.NameOf(attribute), attribute.Value, worn.attributes.Get(attribute.subtype)?.Value ?? 0);
        }

        foreach (Attribute lost in worn?.attributes.FindAll(one => level.attributes.Get(one.subtype) == null) ?? [])
            yield return line => line.InitCompared(GearTexts.NameOf(lost), 0, lost.Value);
        List<Stat> bonuses = BuffUtils.ConcatenateStats(level.stats), later = BuffUtils.ConcatenateStats(next?.stats);
        List<Stat> before = BuffUtils.ConcatenateStats(worn?.stats);
        // The gap is needed as soon as either piece has bonuses, since lost ones are listed below
        // it too.
        if (bonuses.Count + before.Count > 0)
            yield return line => line.InitEmpty();
        foreach (Stat stat in bonuses)
        {
            yield return worn == null
                ? line => line.InitStat(stat, FindSame(later, stat))
                : line => line.InitCompared(stat, stat.Modifier, FindSame(before, stat)?.Modifier ?? 0);
        }

        foreach (Stat lost in before.FindAll(one => FindSame(bonuses, one) == null))
            yield return line => line.InitCompared(lost, 0, lost.Modifier);

        if (gear.ItemSet is not { } set)
            yield break;
        yield return line => line.InitEmpty();
        // setTitle runs when the line is filled, not when the list is made.
        yield return line => line.InitSetTitle(setTitle(set));
        foreach ((string name, string value, bool counts) in GearTexts.SetBonuses(set, HeroContext.Shown?.GetRecord(set.subtype)?.Bonus))
            yield return line => line.InitSetBonusStat(name, value, counts);
    }
}
