/*
 * Names the structure subtypes that have a special role in the game and tests structures for such
 * roles. ProductionQueue asks it where healed troops may be sheltered.
 */
namespace Solvane.GameModel.Data;

/// <summary>The game's own classification of structures; without it nothing is a hospital, shelter, prison or station.</summary>
public interface IStructureService
{
    string GetScanningStructureSubtype();

    string GetHospitalSubtype();

    string GetDefenceProducerSubtype();

    string GetOutpostHarvestSubtype();

    string GetOutpostStrategicSubtype();

    string GetPrisonSubtype();

    string GetRallyStructureSubtype();

    /// <summary>
    /// ProductionQueue looks for the home city's shelter by this subtype; without such a structure,
    /// all healed troops go to the city itself.
    /// </summary>
    string GetShelterSubtype();

    bool IsHospital(Structure structure);

    bool IsOutpost(Structure structure);

    bool IsOutpostOnlyGeneratedCurrency(string currencySubtype);

    bool IsPrimaryHeroStructure(Structure structure);

    bool IsPrison(Structure structure);

    bool IsShelter(Structure structure);

    bool IsRallyStructure(Structure structure);

    bool IsUnitStation(Structure structure);

    void SetSlotToEmpty(Structure structure);

    bool ValidateDemolish(City city, Structure structure);
}
