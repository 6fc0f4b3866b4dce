/*
 * Ties the roles that the rules ask about, such as hospital, prison or rally point, to the
 * structure subtypes that fill them. The Get methods hand out the subtype and the Is methods
 * compare a structure with it, both from the same constants, so a changed constant moves both
 * together. Outposts are the exception: their two subtypes and their tests come from Structure.
 */
namespace Solvane.GameModel.Rules;

/// <summary>What the structures of this game are for.</summary>
public class StructureService : IStructureService
{
    private const string CommandPost = "commandpost";
    private const string Containment = "hostilecontainment";
    private const string MedicalBay = "medicalbay";
    private const string SatelliteUplink = "satelliteuplink";
    private const string SecurityStation = "securitystation";
    private const string Shelter = "shelter";
    /// <summary>
    /// The value is what structures are compared with, and it differs from the constant's name.
    /// </summary>
    private const string SituationRoom = "war_room";
    private const string Wall = "walls";

    /// <summary>The currency that only outposts make.</summary>
    private const string Neutronium = "currency7";

    public string GetScanningStructureSubtype() => SatelliteUplink;

    public string GetHospitalSubtype() => MedicalBay;

    public string GetDefenceProducerSubtype() => Wall;

    public string GetOutpostHarvestSubtype() => Structure.HarvestOutpost;

    public string GetOutpostStrategicSubtype() => Structure.StrategicOutpost;

    public string GetPrisonSubtype() => Containment;

    public string GetRallyStructureSubtype() => SituationRoom;

    public string GetShelterSubtype() => Shelter;

    public bool IsHospital(Structure structure) => structure.subtype == MedicalBay;

    /// <summary>
    /// Covers both kinds of outpost. IsPrimaryHeroStructure and IsUnitStation build on it, so a
    /// kind added here also becomes a hero structure and a unit station.
    /// </summary>
    public bool IsOutpost(Structure structure) => structure.IsHarvestOutpost() || structure.IsStrategicOutpost();

    public bool IsOutpostOnlyGeneratedCurrency(string currencySubtype) => currencySubtype == Neutronium;

    public bool IsPrimaryHeroStructure(Structure structure) => structure.subtype == CommandPost || IsOutpost(structure);

    public bool IsPrison(Structure structure) => structure.subtype == Containment;

    public bool IsShelter(Structure structure) => structure.subtype == Shelter;

    public bool IsRallyStructure(Structure structure) => structure.subtype == SituationRoom;

    public bool IsUnitStation(Structure structure) => structure.subtype == SecurityStation || IsOutpost(structure);

    /// <summary>Clears the plot in the city's scene, where there is one.</summary>
    public virtual void SetSlotToEmpty(Structure structure)
    {
    }

    public bool ValidateDemolish(City city, Structure structure) => SharedStructureUtils.ValidateDemolish(city, structure);
}
