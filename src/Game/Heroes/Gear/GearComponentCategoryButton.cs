namespace Solvane.Game.Heroes;

/// <summary>The button of a place on the hero, with a mark while there is new gear for it.</summary>
public sealed class GearComponentCategoryButton : Component
{
    [Wired] private SceneObject newItemIndicator = null!;

    [Wired] public HeroArmoryCategoryType ItemType { get; private set; }

    public void SetNew(bool isNew) => newItemIndicator.SetActive(isNew);
}
