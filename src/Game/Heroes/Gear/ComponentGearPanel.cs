/*
 * Shows one piece of gear, either pinned as what the hero wears or as an entry in a list, with
 * buttons to view and equip it. SetGear stores its arguments and sets the whole display from them,
 * and a change of the hero runs it again with the stored values. EquipGear hands the work to
 * GearWearing, then updates the buttons and raises EquipClicked.
 */
namespace Solvane.Game.Heroes;

/// <summary>A piece of gear that the player has. It can be looked at closely, and put on the hero.</summary>
public sealed class ComponentGearPanel : Component
{
    [Wired] private GearSummary summary = null!;
    [Wired] private SceneObject newItemIndicator = null!;
    [Wired] private SceneObject topEquippedText = null!;
    [Wired] private SceneObject bottomDivider = null!;
    [Wired] private SceneObject equippedHolder = null!;
    [Wired] private Button viewButton = null!;
    [Wired] private Button equipButton = null!;

    /// <summary>
    /// Kept so that a refresh after a hero change leaves the piece in the same place, pinned or
    /// listed.
    /// </summary>
    private bool showTopEquip;

    public ComponentGearPanel() => this.WhenHeroChanges(() => SetGear(Gear, showTopEquip));

    /// <summary>The hero wears it now.</summary>
    public Signal EquipClicked { get; } = new();

    public Item Gear { get; private set; } = null!;

    /// <param name="gear">Held, or worn by the hero.</param>
    /// <param name="isPinned">It stands above a list, as what the hero wears.</param>
    public void SetGear(Item gear, bool isPinned)
    {
        (Gear, showTopEquip) = (gear, isPinned);
        summary.Show(gear, GearTexts.RarityAndLevel(gear));
        // With no hero shown the comparison is false, so the piece counts as not worn.
        bool isWorn = HeroContext.Shown?.equipped.Contains(gear) == true;
        // A worn piece is marked once: pinned, by the top text; in a list, by the holder.
        topEquippedText.SetActive(isWorn && isPinned);
        bottomDivider.SetActive(!isPinned);
        equippedHolder.SetActive(isWorn && !isPinned);
        equipButton.Object.SetActive(!isWorn);
        // Without a command post both buttons are greyed with the same note, and the return keeps
        // the lines below from restyling the equip button.
        if (Player.GetCurrentHome()?.GetStructureByBuildingType(StructureType.CommandPost) == null)
        {
            DisableButtons();
            return;
        }

        ButtonUtils.ChangeButtonType(GearWearing.IsHeroCaptured ? ButtonType.DisabledSmall : ButtonType.PrimaryActiveSmall, equipButton);
        OffNote.Set(equipButton, GearWearing.Obstacle);
    }

    public void SetNewItem(bool isNew)
    {
        newItemIndicator.SetActive(isNew);
        summary.Emphasise(isNew);
    }

    public void DisableButtons()
    {
        ButtonUtils.ChangeButtonType(ButtonType.DisabledSmall, viewButton);
        ButtonUtils.ChangeButtonType(ButtonType.DisabledSmall, equipButton);
        OffNote.Set(viewButton, LanguageContext.GetText("panel_message_hero"));
        OffNote.Set(equipButton, LanguageContext.GetText("panel_message_hero"));
    }

    public void ViewGear() => ViewGearPanel.Open(Gear, isCrafting: false);

    public void EquipGear()
    {
        // On false nothing was put on, so the display stays and no signal is raised.
        if (!GearWearing.Wear(this, Gear, task => this.Try(task)))
            return;
        // Switches the display at once, without waiting for the hero change that runs SetGear.
        equipButton.Object.SetActive(false);
        equippedHolder.SetActive(true);
        EquipClicked.Raise();
    }
}
