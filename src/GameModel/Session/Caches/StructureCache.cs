namespace Solvane.GameModel.Session;

/// <summary>One structure of each kind, what may stand on each plot, and the level tables that all structures of a kind share.</summary>
public sealed class StructureCache : GameInstanceCache<Structure, StructureMold>
{
    private Dictionary<string, List<string>>? slotMap;
    private Dictionary<string, LevelTable<StructureLevel>>? structureLevelMap;

    public override void Init(MoldManager moldManager, MoldManager? clientMoldManager)
    {
        base.Init(moldManager, clientMoldManager);
        List<StructureMold> structures = moldManager.GetMolds<StructureMold>() ?? [];
        slotMap = structures.Where(one => one.slot != null)
            .GroupBy(one => one.slot!.subtype, one => one.subtype)
            .ToDictionary(plot => plot.Key, plot => plot.ToList(), StringComparer.Ordinal);
        structureLevelMap = new Dictionary<string, LevelTable<StructureLevel>>(StringComparer.Ordinal);
        foreach (StructureMold structure in structures)
        {
            if (structure.levels == null)
                LogUtils.LogWarning("Structure level molds was not set!");
            else
                structureLevelMap[structure.subtype] = LevelTable<StructureLevel>.From(structure.levels);
        }
    }

    /// <summary>The levels of a structure; none for an unknown one.</summary>
    public LevelTable<StructureLevel> GetStructureLevels(string structureSubtype) =>
        structureLevelMap?.GetValueOrDefault(structureSubtype) ?? LevelTable<StructureLevel>.Empty;

    /// <summary>What may be built on a plot; null for an unknown one.</summary>
    public List<string>? GetAllowedStructures(string slotSubtype) => slotMap?.GetValueOrDefault(slotSubtype);
}
