namespace Solvane.Game.WorldMap;

public enum WorldLoadStage
{
    Unloaded = 0,

    /// <summary>The terrain is being read.</summary>
    Loading = 1,

    /// <summary>All chunks are being built.</summary>
    Init = 2,

    Loaded = 3,
}
