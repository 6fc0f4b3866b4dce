namespace Solvane.ClientCore.WorldMap;

/// <summary>What the camera sees of the ground.</summary>
public static class WorldMapCameraUtils
{
    extension(SharedWorldMapUtils)
    {
        /// <summary>Looks at the tiles again when the view has moved.</summary>
        public static void UpdateVisibleTiles(
            WorldMapCulling culling, IWorldBuilder worldBuilder, ICameraController? cameraController, int padding)
        {
            if (cameraController?.GetCamera() is not { } camera)
                return;
            culling.SetCorners(
                GetCameraTile(worldBuilder, camera, 0, 1) + new RealmVectorStruct(0, padding),
                GetCameraTile(worldBuilder, camera, 0, 0) - new RealmVectorStruct(padding, 0),
                GetCameraTile(worldBuilder, camera, 1, 1) + new RealmVectorStruct(padding, 0),
                GetCameraTile(worldBuilder, camera, 1, 0) - new RealmVectorStruct(0, padding));
        }

        /// <summary>The tile that is seen at a point of the view, from 0 to 1 in both directions.</summary>
        public static RealmVectorStruct GetCameraTile(IWorldBuilder worldBuilder, Camera camera, float viewportX, float viewportY)
        {
            var point = new Vector2(viewportX, viewportY);
            Vector3 start = camera.ViewportToWorld(point);
            Vector3 direction = camera.ViewportToWorld(point, 1) - start;
            const float Level = 1e-6f;
            float distance = Math.Abs(direction.Y) < Level ? 0 : -start.Y / direction.Y;
            Vector3 hit = distance > 0 ? start + (direction * distance) : Vector3.Zero;
            return worldBuilder.GetTilePosition(hit.X, hit.Z);
        }
    }
}
