/*
 * Runs the builders over one shared Design and then turns the finished design into the contents of
 * the game's files. Each builder adds its documents to the design and may clone those added before
 * it, so the order of calls in Build matters. Write expects a design that has been through Build,
 * and returns bytes by file name without touching the disk.
 */
using System.Text;

namespace Solvane.DesignData.Building;

/// <summary>Makes all documents from the tables of a folder.</summary>
public static class DesignBuilder
{
    public static Design Build(string tables) => Build(DesignTables.ReadFolder(tables));

    /// <summary>What others hold comes first.</summary>
    public static Design Build(DesignTables tables)
    {
        // The constructor reads the tables and sets the schemas, so the builders find both ready.
        var design = new Design(tables);
        CityBuilder.AddSlots(design);
        EconomyBuilder.Build(design);
        TroopBuilder.Build(design);
        GearBuilder.Build(design);
        AllianceBuilder.Build(design);
        // Kept apart from EconomyBuilder.Build because Part throws on an item that is not there
        // yet, and a chest may hold one from a later row.
        EconomyBuilder.FillChests(design);
        HeroBuilder.Build(design);
        ResearchBuilder.Build(design);
        DroneBuilder.Build(design);
        new CityBuilder(design).Build();
        new WorldBuilder(design).Build();
        GoalBuilder.Build(design);
        ObjectiveBuilder.Build(design);
        ShopBuilder.Build(design);
        new ChallengeBuilder(design).Build();
        BattlePassBuilder.Build(design);
        PlayerBuilder.Build(design);
        ClientBuilder.Build(design);
        ClientTutorialBuilder.Build(design);
        return design;
    }

    /// <summary>The files that the game reads, by name.</summary>
    public static IReadOnlyDictionary<string, byte[]> Write(Design design) => new Dictionary<string, byte[]>
    {
        ["molds.json"] = Text(MoldWriter.Write(design.Molds)),
        ["client_molds.json"] = Text(MoldWriter.Write(design.ClientMolds)),
        ["schema.json"] = Text(design.SchemaText),
        ["client_schema.json"] = Text(design.ClientSchemaText),
        ["server_config.json"] = Text(ConfigurationBuilder.Build(design).ToJson(indented: true)),
        ["objectives.json"] = Text(ObjectiveBuilder.WriteOrder(design)),
        [RealmMold.DefaultRealmMold + ".bytes"] = TerrainBuilder.Write(design),
        [RealmMold.DefaultRealmMold + "_tiles.json"] = Text(TerrainBuilder.WriteObjects(design).ToJson(indented: true)),
        ["new_player.json"] = Text(NewPlayerBuilder.Settled(design).ToJson(indented: true)),
        ["new_world.json"] = Text(NewWorldBuilder.Write(design).ToJson(indented: true)),
        ["guided_player.json"] = Text(NewPlayerBuilder.Guided(design).ToJson(indented: true)),
    };

    /// <summary>
    /// Ends each text with exactly one line feed, whether it had none or several, and writes UTF-8
    /// without a byte order mark.
    /// </summary>
    private static byte[] Text(string text) => Encoding.UTF8.GetBytes(text.TrimEnd('\n') + "\n");
}
