/*
 * Turns the entries of the loadout file into loadouts and back. For reading, Create picks the
 * class, the parser fills the object, and only valid ones enter the player's list. For writing,
 * each entry gets its subtype beside the loadout's own content, so that Create can pick a class
 * for it next time.
 */
namespace Solvane.ClientCore.WorldMap;

/// <summary>Reads and writes the loadouts of this device.</summary>
public sealed class LoadoutFileLoader(LoadoutManager loadoutManager) : PlayerListsLoader<LoadoutList>("loadouts")
{
    public const string FileName = "loadouts.json";

    private const string SubtypeKey = "subtype";

    public void LoadLoadouts(LoadoutFile file, string? path)
    {
        Load(file, path);
        loadoutManager.FireLoadoutFileLoadedEvent();
    }

    public void SaveLoadouts(LoadoutFile? file, string? path) => Save(file, path);

    protected override void Read(LoadoutList list, IEnumerable<JsonData> entries)
    {
        foreach (JsonData entry in entries)
        {
            if (Create(entry) is not { } loadout)
                continue;
            // Has to come before IsValid: a new loadout has index -1 until its keys are parsed.
            JsonParserUtils.ParseObject(null, loadout, entry);
            if (loadout.IsValid())
                list.AddLoadout(loadout);
        }
    }

    /// <summary>
    /// A player who never had a loadout has a null list, which is written as no entries.
    /// </summary>
    protected override IEnumerable<JsonData?> Write(LoadoutList list) => (list.GetLoadouts() ?? []).Select(Write);

    /// <summary>Null for an entry of no known kind.</summary>
    private static Loadout? Create(JsonData entry)
    {
        // Content keys outrank the subtype: an entry with "items" becomes an EquipmentLoadout even
        // if its subtype names a march. The subtype "carrier_battle" is also read, but such a
        // loadout is saved again as "human_carrier_battle".
        string? subtype = entry.GetPropertyString(SubtypeKey);
        return entry.Contains(EquipmentLoadout.Items) ? new EquipmentLoadout()
            : entry.Contains("marchUnits") ? new MarchLoadout()
            : subtype switch
            {
                EquipmentLoadout.Subtype => new EquipmentLoadout(),
                MarchLoadout.Subtype => new MarchLoadout(),
                RallyLoadout.Subtype => new RallyLoadout(),
                HumanCarrierBattleLoadout.Subtype or "carrier_battle" => new HumanCarrierBattleLoadout(),
                MonsterCarrierBattleLoadout.Subtype => new MonsterCarrierBattleLoadout(),
                _ => null,
            };
    }

    private static JsonData? Write(Loadout loadout)
    {
        var entry = new JsonData { [SubtypeKey] = loadout.GetSubtype() };
        loadout.WriteLoadoutObject(entry);
        return entry;
    }
}
