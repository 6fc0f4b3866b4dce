namespace Solvane.Game.WorldMap;

/// <content>
/// Where tiles are. They are diamonds: a step in x leads right and up, a step in z left and up. Their points count from the builder's
/// place; world positions are those of the scene.
/// </content>
public sealed partial class WorldMapBuilder
{
    public Vector3 GetTileBottom(int x, int z) => Point(x - z, x + z);

    public Vector3 GetTileTop(int x, int z) => Point(x - z, x + z + 2);

    public Vector3 GetTileCenter(int x, int z) => Point(x - z, x + z + 1);

    public override Vector3 GetWorldPosition(int tileX, int tileY) => GetBuilderPosition() + GetTileBottom(tileX, tileY);

    public override Vector3 GetWorldPositionCenter(int tileX, int tileY) => GetBuilderPosition() + GetTileCenter(tileX, tileY);

    public override RealmVectorStruct GetTilePosition(float worldX, float worldZ)
    {
        Vector3 origin = GetBuilderPosition();
        (float across, float up) = ((worldX - origin.X) / tileWidth, (worldZ - origin.Z) / tileHeight);
        return new RealmVectorStruct((int)MathF.Floor((across + up) * 0.5f), (int)MathF.Floor((up - across) * 0.5f));
    }

    private Vector3 Point(int across, int up) => new(tileWidth * across, 0, tileHeight * up);
}
