namespace Solvane.GameModel.Data;

/// <summary>The game's special structures of a city and its shown name.</summary>
public interface ICityService
{
    Structure? GetHQStructure(City city);

    Structure? GetPrisonStructure(City city);

    Structure? GetRallyStructure(City city);

    Structure? GetShelterStructure(City city);

    Structure? GetStationStructure(City city);

    IReadOnlyList<Structure> GetHospitalStructure(City city);

    string GetDisplayName(City city);
}
