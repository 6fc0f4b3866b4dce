namespace Solvane.ClientCore.WorldMap;

/// <summary>A loadout that has its place among the others of its kind.</summary>
public abstract class IndexedLoadout : Loadout
{
    private const string IndexKey = "index";

    /// <summary>-1 while it has no place.</summary>
    public int index { get; set; } = -1;

    public override bool IsValid() => index >= 0;

    public override void ParseKey(MoldManager? registry, string key, JsonData? value)
    {
        if (key == IndexKey)
            index = value.GetInt(warn: false);
        else
            base.ParseKey(registry, key, value);
    }

    public sealed override void WriteLoadoutObject(JsonData entry)
    {
        WriteContent(entry);
        WriteName(entry);
        entry[IndexKey] = index;
    }

    protected abstract void WriteContent(JsonData entry);
}
