/*
 * Joins a cell to its decoration so that a placed copy can be used as an IPositionalStructure;
 * name and subtype are read from the shared VanityStructure.
 */
namespace Solvane.GameModel.Data;

/// <summary>One placed copy of a decoration.</summary>
public sealed class VanityStructureInstance(VanityStructure vanityStructure, int x, int y) : IPositionalStructure
{
    public readonly VanityStructure vanityStructure = vanityStructure;
    public readonly int x = x;
    public readonly int y = y;

    public string? GetName() => vanityStructure.GetName();

    public string? GetSubtype() => vanityStructure.subtype;

    public int GetX() => x;

    public int GetY() => y;
}
