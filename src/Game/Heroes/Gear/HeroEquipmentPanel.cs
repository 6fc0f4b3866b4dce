namespace Solvane.Game.Heroes;

/// <summary>
/// What the hero wears, as four places to tap. It keeps itself up to date.
/// <code>&lt;Include file="HeroEquipmentPanel" id="heroEquipmentPanel"/></code>
/// </summary>
public sealed class HeroEquipmentPanel : Component
{
    /// <summary>In the order of <see cref="EnumUtils.GetSlotPosition"/>.</summary>
    [Wired] private List<EquippedItem> equipSlots = [];

    public HeroEquipmentPanel()
    {
        this.WhenHeroChanges(PopulatePanel);
        this.Follow(hub => hub.HeroEquipEvent, PopulatePanel);
    }

    public void PopulatePanel()
    {
        if (HeroContext.Shown is not { } hero)
            return;
        bool isCaptured = GearWearing.IsHeroCaptured;
        for (int position = 0; position < equipSlots.Count; position++)
        {
            Item? worn = hero.equipped.Find(item => item.Slot is { } slot && EnumUtils.GetSlotPosition(slot.subtype) == position);
            equipSlots[position].SetItem(worn, isCaptured, canOpen: !isCaptured || !hero.IsAway());
        }
    }

    /// <param name="slot">The subtype of a place on the hero.</param>
    public Button? GetButton(string slot) => equipSlots[EnumUtils.GetSlotPosition(slot)].Object.GetInChildren<Button>();

    public void OpenGearPanel(HeroArmoryCategoryType place) => EquipToHeroPanel.Open(place);

    protected override void HandleEnabled() => PopulatePanel();
}
