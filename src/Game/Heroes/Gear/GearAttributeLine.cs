namespace Solvane.Game.Heroes;

/// <summary>How well gear fights, and whether that is more or less than what the hero wears in its place.</summary>
public sealed class GearAttributeLine : Component
{
    private const float HalfTurn = 180;

    [Wired] private Label statText = null!;
    [Wired] private Image arrowStat = null!;

    /// <param name="gear">Compared with what the hero wears.</param>
    /// <param name="index">Which of its attributes; the line is hidden when there are fewer.</param>
    public void Show(Item gear, int index)
    {
        Attribute? attribute = gear.GetCurrentLevel()?.attributes.At(index);
        Object.SetActive(attribute != null);
        if (attribute == null)
            return;
        statText.Text = $"{GearTexts.NameOf(attribute)} {GearTexts.Value(attribute)}";
        int difference = CompareStats(attribute, gear.Slot?.subtype);
        arrowStat.Object.SetActive(difference != 0);
        arrowStat.Colour = difference > 0 ? TextUtils.increaseColor : TextUtils.decreaseColor;
        arrowStat.Transform.LocalAngles = arrowStat.Transform.LocalAngles with { Z = difference > 0 ? 0 : HalfTurn };
    }

    public void Tint(Colour colour) => statText.Colour = colour;

    /// <summary>Above 0 when it is more than the hero wears there; 0 when it is the same, or cannot be compared.</summary>
    public static int CompareStats(Attribute attribute, string? slotSubtype)
    {
        if (Player.GetCurrentHome()?.GetStructureByBuildingType(StructureType.HeroArmory) == null || HeroContext.Shown is not { } hero)
            return 0;
        List<Item> worn = hero.equipped.FindAll(item => item.Slot?.subtype == slotSubtype);
        if (worn.Count == 0)
            return 1;
        Attribute? known = worn.Select(one => one.GetCurrentLevel()?.attributes.Get(attribute.subtype)).FirstOrDefault(one => one != null);
        return known == null ? 0 : attribute.Value.CompareTo(known.Value);
    }
}
