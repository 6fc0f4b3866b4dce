namespace Solvane.ClientCore.WorldMap;

public partial class RealmCache
{
    /// <summary>One tile has another owner; -1 for nobody.</summary>
    public void UpdateTerritory(int x, int y, long allianceUid) => throw new NotImplementedException();

    /// <summary>The ground around a city or node has another owner; -1 for nobody.</summary>
    public void UpdateSurroundingTerritory(int tileX, int tileY, long allianceUid, bool onlyStampCenter) => throw new NotImplementedException();
}
