/*
 * Fills a pooled canvas with an alliance's headquarters and puts it on its tile, for nodes within
 * the camera's bounds.
 */
namespace Solvane.Game.WorldMap;

/// <content>The headquarters of alliances.</content>
public sealed partial class WorldMapController
{
    /// <inheritdoc cref="UpdateCity"/>
    public void UpdateTerritoryNode(TerritoryNode node, RealmVectorStruct cameraTile, bool spawn)
    {
        if (!IsWithinCameraTileBounds(node.X, node.Y))
            return;
        WorldMapObjectPool pool = pools.GetNodePool();
        if ((spawn ? pool.Activate(node.X, node.Y, cameraTile) : pool.GetObjectAt(node.X, node.Y)) is not TerritoryNodeCanvas canvas)
            return;
        canvas.SetTerritoryNode(node);
        // Placed on each update, where UpdateCity does so only for new ones.
        Place(canvas.Transform, node.X, node.Y, ObjectHeight);
    }
}
