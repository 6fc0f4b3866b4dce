namespace Solvane.GameModel.Session;

/// <summary>Records and tables built once from the design templates, shared by everything that only reads them.</summary>
public interface IInstanceManager
{
    StructureCache StructureCache { get; }

    UnitCache UnitCache { get; }

    LocationCache LocationCache { get; }

    /// <summary>One research of each kind.</summary>
    GameInstanceCache<Research, ResearchMold> ResearchCache { get; }

    IPlayerDataCache PlayerDataCache { get; }

    /// <summary>The terrains of the world.</summary>
    WorldMapCacheManager WorldMapCacheManager { get; }

    IShop Shop { get; }

    IObjectiveCache? ObjectiveCache { get; }

    /// <summary>The levels of a structure, each built when it is first used.</summary>
    LevelTable<StructureLevel>? GetStructureLevels(string structureSubtype);

    LevelTable<CarrierLevel>? GetCarrierLevels(string carrierSubtype);

    IReadOnlyList<AllianceCacheLevel>? GetAllianceCacheLevels();

    /// <summary>The game starts over; nobody who listens to the old one may be called. What was built from the documents stays.</summary>
    void Reset();
}
