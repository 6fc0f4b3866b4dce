namespace Solvane.Game.Heroes;

/// <summary>A piece of gear to choose, with a tick on what the hero wears.</summary>
public sealed class EquipButtonSetUp : Component
{
    [Wired] private ButtonStateController buttonStateController = null!;
    [Wired] private GearIcon gearIcon = null!;
    [Wired] private SceneObject equippedTick = null!;

    public bool IsEquipped => buttonStateController.IsEquipped;

    public void Init(int index, Item piece)
    {
        (buttonStateController.ButtonIndex, buttonStateController.ButtonItem) = (index, piece);
        gearIcon.Show(piece);
        equippedTick.SetActive(buttonStateController.IsEquipped);
    }
}
