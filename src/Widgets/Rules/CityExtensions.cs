/*
 * Answers questions about a city in terms of StructureType and SlotType, by translating them
 * through StructureTypeConverter into the subtypes that City itself works with. Calling guards the
 * methods against a null city by throwing; GetStructureByBuildingType answers null instead.
 * GetAllowedStructures narrows the allowances to one kind of plot and lets AddStructureToList turn
 * them into distinct types.
 */
namespace Solvane.Widgets;

/// <summary>A city's structures by the kinds that the windows know.</summary>
public static class CityExtensions
{
    public static List<Structure> GetStructureListByBuildingType(this City city, StructureType type) =>
        Calling(city).structures.FindAll(structure => structure.IsStructureType(type));

    /// <summary>A kind that is listed twice gives its structures twice.</summary>
    public static List<Structure> GetStructureListByBuildingTypes(this City city, IReadOnlyList<StructureType> types) =>
        [.. Calling(city).structures.SelectMany(structure => types.Where(structure.IsStructureType).Select(_ => structure))];

    public static Structure? GetStructureByBuildingType(this City? city, StructureType type) => city?.GetStructureByType(type);

    public static Structure? GetStructureByType(this City city, StructureType type) =>
        Calling(city).GetStructureByBuildingSubtype(StructureTypeConverter.Get(type));

    /// <summary>
    /// The converted subtype selects City's own method of the same name; passing the type itself
    /// would call this extension again without end.
    /// </summary>
    public static Structure? GetHighestLevelStructureByBuildingType(this City city, StructureType type) =>
        Calling(city).GetHighestLevelStructureByBuildingType(StructureTypeConverter.Get(type));

    public static Structure? GetStructureBySlot(this City city, ISlotIdentifier slot) =>
        Calling(city).GetStructureBySlot(slot.GetSlotSubtype(), slot.GetSlotPosition());

    /// <summary>The highest level of the kind; 0 when the city has none.</summary>
    public static int GetStructureLevelByType(this City city, StructureType type) =>
        Math.Max(0, city.GetHighestLevelStructureByBuildingType(type)?.Level ?? 0);

    public static bool HasStructure(this City city, StructureType type) => Calling(city).HasStructure(StructureTypeConverter.Get(type));

    public static bool HasOneLevelOneStructure(this City city, StructureType type) =>
        Calling(city).HasOneLevelOneStructure(StructureTypeConverter.Get(type));

    /// <summary>The kinds that the city may build in one kind of plot.</summary>
    public static List<StructureType> GetAllowedStructures(this City city, SlotType slotType)
    {
        var types = new List<StructureType>();
        types.AddStructureToList(Calling(city).structureAllowances.GetAll(slotType));
        return types;
    }

    /// <summary>
    /// Adds to the given list and keeps what it holds. Allowances with no quantity, with a subtype
    /// that the converter does not know, or of a type already listed are skipped, so two allowances
    /// for one type add it once.
    /// </summary>
    public static void AddStructureToList(this List<StructureType> types, IEnumerable<StructureAllowance> allowances)
    {
        foreach (StructureAllowance allowance in allowances)
        {
            if (allowance.Quantity > 0 && StructureTypeConverter.Subtypes.TryGet(allowance.TargetSubtype, out var type)
                && !types.Contains(type))
                types.Add(type);
        }
    }

    /// <summary>
    /// Extension methods can be called on null, so the check has to be made here.
    /// </summary>
    private static City Calling(City? city) => city ?? throw new NullReferenceException("Calling City is null");
}
