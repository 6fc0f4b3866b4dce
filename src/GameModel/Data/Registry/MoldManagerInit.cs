/*
 * Fills a table of creators from the keys in TypeKeys and builds a registry on it. The server's
 * table is the shared StaticMoldManager.Instance, filled once, while each client registry gets a
 * new table.
 */
namespace Solvane.GameModel.Data;

/// <summary>Sets up the two registries and their creators.</summary>
public static class MoldManagerInit
{
    private static readonly Lock gate = new();

    /// <summary>The registry of the server's documents.</summary>
    public static MoldManager Init()
    {
        // Must come first, because the constructor sizes the array of templates by the table's
        // Count.
        InitMoldCreators();
        return new MoldManager(StaticMoldManager.Instance);
    }

    /// <summary>The registry of the documents that only the client knows.</summary>
    public static MoldManager ClientInit() => new(InitClientMoldCreators(), "client_molds.json");

    public static void InitMoldCreators()
    {
        // Check and fill share the lock, or two threads could both add the creators.
        lock (gate)
        {
            if (StaticMoldManager.Instance.IsInitialized())
                return;
            AddMoldCreators(StaticMoldManager.Instance);
            // Comes after the filling, since AddMoldCreator throws once the table is marked.
            StaticMoldManager.Instance.MarkInitialized();
        }
    }

    public static StaticMoldManager InitClientMoldCreators()
    {
        var table = new StaticMoldManager();
        AddClientMoldCreators(table);
        table.MarkInitialized();
        return table;
    }

    public static void AddMoldCreators(StaticMoldManager table) => Add(table, TypeKeys.Server, MoldCreators.Server());

    public static void AddClientMoldCreators(StaticMoldManager table) => Add(table, TypeKeys.Client, MoldCreators.Client());

    private static void Add(StaticMoldManager table, IReadOnlyList<string> keys, Dictionary<string, IMoldCreator> creators)
    {
        foreach (string key in keys)
            table.AddMoldCreator(creators[key]);
    }
}
