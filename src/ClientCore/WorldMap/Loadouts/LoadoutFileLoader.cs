namespace Solvane.ClientCore.WorldMap;

/// <summary>Reads and writes the loadouts of this device.</summary>
public sealed class LoadoutFileLoader(LoadoutManager loadoutManager)
{
    public const string FileName = "loadouts.json";

    private const string Loadouts = "loadouts";
    private const string SubtypeKey = "subtype";

    /// <summary>Fills the lists from a file. One that makes no sense is set aside, and the lists stay empty.</summary>
    public void LoadLoadouts(LoadoutFile? file, string? path)
    {
        if (file == null)
        {
            LogUtils.LogError("Loadout file was missing in LoadLoadouts()");
            return;
        }

        if (path != null && new PlayerListsFile(path, Loadouts).Read() is { } lists)
            Read(file, lists);
        file.SetLoadingState(LoadoutLoadingState.Loaded);
        loadoutManager.FireLoadoutFileLoadedEvent();
    }

    public void SaveLoadouts(LoadoutFile? file, string? path)
    {
        if (file?.IsLoaded() != true || path == null)
            return;
        if (file.GetLoadoutLists() is { } lists)
            new PlayerListsFile(path, Loadouts).Save(lists.Select(static one => (one.GetPlayerUid(), (one.GetLoadouts() ?? []).Select(Write))));
        else
            LogUtils.LogError("Loadout file was supposed to be loaded, but is null.");
    }

    private static void Read(LoadoutFile file, JsonData lists)
    {
        file.Clear();
        foreach (var (player, entries) in PlayerListsFile.Each(lists))
        {
            LoadoutList list = file.GetLoadoutList(player, create: true)!;
            foreach (JsonData entry in entries)
            {
                if (Create(entry) is not { } loadout)
                    continue;
                JsonParserUtils.ParseObject(null, loadout, entry);
                if (loadout.IsValid())
                    list.AddLoadout(loadout);
            }
        }
    }

    /// <summary>Null for an entry of no known kind.</summary>
    private static Loadout? Create(JsonData entry)
    {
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
