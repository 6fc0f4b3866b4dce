namespace Solvane.Game.Heroes;

/// <summary>A piece of gear in a list: picture, name, what it gives, and how that compares with what the hero wears.</summary>
public sealed class GearSummary : Component
{
    /// <summary>More would not fit; the window with the details has them all.</summary>
    private const int MostAttributes = 2;

    [Wired] private GearIcon gearIcon = null!;
    [Wired] private Label gearName = null!;
    [Wired] private Label rarityAndLevel = null!;
    [Wired] private List<GearAttributeLine> stats = [];
    [Wired] private Label buffs = null!;

    public void Show(Item gear, string rarityLine, bool isLocked = false)
    {
        gearIcon.Show(gear, isLocked);
        gearName.Text = GearTexts.NameOf(gear);
        rarityAndLevel.Text = rarityLine;
        for (int index = 0; index < stats.Count; index++)
            stats[index].Show(gear, index);
        buffs.Text = gear.GetCurrentLevel()?.attributes.Count > MostAttributes ? "" : GearTexts.Buffs(gear.GetCurrentLevel());
        Colour colour = isLocked ? TextUtils.inactiveColor : TextUtils.mainColor;
        (gearName.Colour, buffs.Colour) = (colour, colour);
        stats.ForEach(line => line.Tint(colour));
    }

    public void Emphasise(bool isNew) => gearName.Bold = isNew;
}
