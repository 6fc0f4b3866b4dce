namespace Solvane.GameModel.Rules;

/// <summary>The special structures of this game's cities, and what the cities are called.</summary>
public sealed class CityService : ICityService
{
    private const string Headquarters = "headquarters";
    private const int OutpostNames = 6;

    private static readonly StructureService structures = new();

    public Structure? GetHQStructure(City city) => city.GetStructureByBuildingSubtype(Headquarters);

    public Structure? GetPrisonStructure(City city) => city.GetStructureByBuildingSubtype(structures.GetPrisonSubtype());

    public Structure? GetRallyStructure(City city) => city.GetStructureByBuildingSubtype(structures.GetRallyStructureSubtype());

    public Structure? GetShelterStructure(City city) => city.GetStructureByBuildingSubtype(structures.GetShelterSubtype());

    /// <summary>Where allies' troops stand, in an outpost too.</summary>
    public Structure? GetStationStructure(City city) => city.structures.Find(structures.IsUnitStation);

    public IReadOnlyList<Structure> GetHospitalStructure(City city) => city.structures.FindAll(structures.IsHospital);

    /// <summary>Outposts are numbered from 2, their names from 1.</summary>
    public string GetDisplayName(City city)
    {
        string key = city.IsOutpost() ? $"outpost_name_{Math.Clamp(city.Tag - 1, 1, OutpostNames)}" : "main_facility_name";
        return LanguageContext.GetText(key);
    }
}
