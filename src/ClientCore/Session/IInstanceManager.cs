namespace Solvane.ClientCore.Session;

/// <summary>Records and tables built once from the design templates, shared by everything that only reads them.</summary>
public interface IInstanceManager
{
    IPlayerDataCache PlayerDataCache { get; }

    IShop Shop { get; }

    /// <summary>The levels of a structure, each built when it is first used.</summary>
    IReadOnlyList<LazyInstance<StructureLevel, StructureLevelMold>>? GetStructureLevels(string structureSubtype);

    IReadOnlyList<LazyInstance<CarrierLevel, CarrierLevelMold>>? GetCarrierLevels(string carrierSubtype);

    IReadOnlyList<AllianceCacheLevel>? GetAllianceCacheLevels();
}
