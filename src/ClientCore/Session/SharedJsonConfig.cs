namespace Solvane.ClientCore.Session;

/// <summary>Typed values by section and key; filled once, then only read.</summary>
public partial class SharedJsonConfig
{
    public object? GetValue(string section, string key) => throw new NotImplementedException();
}
