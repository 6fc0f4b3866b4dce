namespace Solvane.DesignData.Building;

/// <summary>Makes all documents from the tables of a folder.</summary>
public static class DesignBuilder
{
    public static Design Build(string tables)
    {
        var design = new Design(DesignTables.ReadFolder(tables));
        EconomyBuilder.Build(design);
        TroopBuilder.Build(design);
        ResearchBuilder.Build(design);
        HeroBuilder.Build(design);
        new CityBuilder(design).Build();
        WorldBuilder.Build(design);
        PlayerBuilder.Build(design);
        return design;
    }

    /// <summary>The files that the game reads, by name.</summary>
    public static IReadOnlyDictionary<string, string> Write(Design design) => new Dictionary<string, string>
    {
        ["molds.json"] = MoldWriter.Write(design.Molds),
        ["client_molds.json"] = MoldWriter.Write(design.ClientMolds),
        ["schema.json"] = design.SchemaText,
        ["client_schema.json"] = design.ClientSchemaText,
        ["server_config.json"] = ConfigurationBuilder.Build(design).ToJson(indented: true) + "\n",
        ["new_player.json"] = PlayerBuilder.NewPlayer(design).ToJson(indented: true) + "\n",
    };
}
