namespace Solvane.ClientCore.WorldMap;

/// <summary>What the client knows of one realm.</summary>
public partial class RealmCache
{
    /// <summary>The realm's own record; null until it arrives.</summary>
    public Realm? realm;
}
