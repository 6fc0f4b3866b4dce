namespace Solvane.ClientCore.Data;

/// <summary>The design templates of one molds file, by type and subtype.</summary>
public sealed class MoldManager
{
    public static MoldManager? Get() => null;

    public T? GetMold<T>(string? subtype)
        where T : JsonGameMold => null;

    public T? FindMold<T>(string? subtype)
        where T : JsonGameMold => null;
}
