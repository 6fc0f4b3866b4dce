namespace Solvane.Game.WorldMap;

public static class MapResources
{
    extension(ResourceManager)
    {
        /// <summary>What the world map is made of.</summary>
        public static TileSelectionResources GetTileInfoPanelResources() =>
            Resources.Load<TileSelectionResources>(nameof(TileSelectionResources))!;

        /// <summary>The templates of a missile's way.</summary>
        public static SiloWorldResources GetSiloResources() => Resources.Load<SiloWorldResources>(nameof(SiloWorldResources))!;
    }
}
