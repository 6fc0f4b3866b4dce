namespace Solvane.GameModel.Data;

/// <summary>The game scene's plots, which follow the structures of the city.</summary>
public interface ISlotController
{
    void HandleStructureState(Structure structure);
}

public interface ISlotIdentifier
{
    int GetSlotPosition();

    string GetSlotSubtype();
}
