/*
 * Compares the currency costs of structures and research with what a city could store at that
 * time. Time is counted in stages, which are headquarters levels: a stage gives the allowed number
 * of each structure, and those are taken at the level equal to the stage. Run works out the stage
 * of each cost, and Compare adds up the room and reports a cost above it.
 */
namespace Solvane.DesignData.Checks;

/// <summary>A price that no city of its time can store is never paid.</summary>
internal static class StorageCheck
{
    private const string Headquarters = "headquarters";

    public static void Run(MoldManager molds, Faults faults)
    {
        List<StructureMold> structures = molds.GetMolds<StructureMold>() ?? [];
        // Without a headquarters and its levels there are no stages to measure by, so nothing is
        // tested.
        if (molds.FindMold<StructureMold>(Headquarters) is not { levels: { } stages })
            return;
        // Structures that no stage allows are left out, since a city cannot build them.
        foreach (StructureMold structure in structures.Where(one =>
            stages.Any(stage => stage.structure_allowances.GetByTargetSubtype(one.subtype) != null)))
        {
            // A structure that names no headquarters level is judged at the stage equal to its own
            // level. The first level of the headquarters gives stage 0, which Compare passes over.
            for (int level = 1; level <= structure.GetStructureMaxLevel(); level++)
            {
                // The headquarters is paid for by the city that it leaves behind.
                int stage = structure.subtype == Headquarters ? level - 1
                    : structure.levels![level].requirements.GetByTargetSubtype(Headquarters)?.level ?? level;
                Compare(structure, level, structure.levels![level].costs, stage);
            }
        }
        foreach (ResearchMold research in molds.GetMolds<ResearchMold>() ?? [])
        {
            // For research the required level of the lab serves as the stage, and 1 where none is
            // named.
            for (int level = 1; level <= research.GetMaxLevel(); level++)
                Compare(research, level, research.levels![level].costs,
                    research.levels[level].requirements.GetByTargetSubtype("researchlab")?.level ?? 1);
        }

        void Compare(JsonGameMold owner, int level, CostMold[]? costs, int stage)
        {
            foreach (CostMold cost in (costs ?? []).Where(cost => stage > 0 && stage < stages.Length && cost.subtype == "currency"))
            {
                // Allowed number times storage, summed over the structures: four that store 1,000
                // and one that stores 500 make room for 4,500. The cast comes before the product
                // so that it is worked out in long and not in int.
                long room = structures.Sum(one => (long)(stages[stage].structure_allowances.GetByTargetSubtype(one.subtype)?.quantity ?? 0)
                    * (one.levels.At(stage)?.storage.GetMold(cost.target_subtype!)?.quantity ?? 0));
                faults.AddUnless(room >= cost.quantity, owner,
                    $"level {level} costs {cost.quantity:N0} {cost.target_subtype}, and its city stores {room:N0}");
            }
        }
    }
}
