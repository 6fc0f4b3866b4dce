namespace Solvane.GameModel.Data;

/// <summary>A record that points at a template by its subtype.</summary>
public interface IDataTarget
{
    string? GetTargetSubtype();
}
