namespace Solvane.Game.Heroes;

/// <summary>A piece of gear to choose, with a tick on what the hero wears.</summary>
public sealed class EquipButtonSetUp : Component
{
    [Wired] private ButtonStateController buttonStateController = null!;
    [Wired] private GearIcon gearIcon = null!;
    [Wired] private SceneObject equippedTick = null!;

    /// <param name="index">The place in the list.</param>
    /// <param name="piece">The gear.</param>
    /// <param name="isChosen">The list begins with it.</param>
    public void Init(int index, Item piece, bool isChosen)
    {
        (buttonStateController.ButtonIndex, buttonStateController.ButtonItem, buttonStateController.IsChosenFirst) =
            (index, piece, isChosen);
        gearIcon.Show(piece);
        equippedTick.SetActive(buttonStateController.IsEquipped);
    }
}
