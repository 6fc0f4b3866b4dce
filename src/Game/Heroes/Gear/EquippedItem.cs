namespace Solvane.Game.Heroes;

/// <summary>One place on the hero: the gear in it, or the sign that there is room.</summary>
public sealed class EquippedItem : Component
{
    private const string EmptyPlace = "iconbg_general";
    private const string FilledPlace = "iconbg_general_light";

    [Wired] private Image slotBackgroundImage = null!;
    [Wired] private Button slotButton = null!;
    [Wired] private SceneObject unequippedHolder = null!;
    [Wired] private GearIcon gearIcon = null!;

    public Item? Gear { get; private set; }

    /// <param name="worn">Null while the place is empty.</param>
    /// <param name="isOutOfReach">An enemy holds the hero.</param>
    /// <param name="canOpen">Whether a tap leads to other gear for the place.</param>
    public void SetItem(Item? worn, bool isOutOfReach, bool canOpen)
    {
        Gear = worn;
        SpriteResourceUtils.SetGearIconSprite(worn == null ? EmptyPlace : FilledPlace, slotBackgroundImage);
        unequippedHolder.SetActive(worn == null);
        gearIcon.Object.SetActive(worn != null);
        if (worn != null)
            gearIcon.Show(worn, isOutOfReach);
        slotButton.Interactable = canOpen;
    }
}
