namespace Solvane.Game.CityScene;

/// <summary>A window that is about one structure of the city.</summary>
public interface IStructurePanel
{
    /// <summary>Called before the window opens.</summary>
    void SetStructure(Structure structure);
}

/// <summary>A window that is about a plot, such as what can be built there.</summary>
public interface ISlotPanel
{
    /// <summary>Called before the window opens.</summary>
    void SetSlot(City city, SlotInstance slot);
}
