namespace Solvane.GameModel.Data;

public interface IPreviewStructure : INameable
{
    string? GetSubtype();
}

/// <summary>A structure with a place on the city grid.</summary>
public interface IPositionalStructure : IPreviewStructure
{
    int GetX();

    int GetY();
}
