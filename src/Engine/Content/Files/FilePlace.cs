namespace Solvane.Engine;

/// <summary>Where something stands in a content file.</summary>
internal readonly record struct FilePlace(string File, int Line, int Column)
{
    public override string ToString() => Line == 0 ? File : $"{File}({Line},{Column})";
}
