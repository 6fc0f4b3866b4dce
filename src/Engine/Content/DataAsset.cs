namespace Solvane.Engine;

/// <summary>The root of a data file of the content, such as a skin or a list of sprites.</summary>
public abstract class DataAsset
{
    public string Name { get; internal set; } = "";
}
