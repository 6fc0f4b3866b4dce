using System.Text;

namespace Solvane.Tests;

/// <summary>Registries with their creators; templates come from texts as they stand in molds files.</summary>
public static class Molds
{
    static Molds() => MoldManagerInit.InitMoldCreators();

    public static MoldManager Server(string json = "{}", string? schema = null) => Load(MoldManagerInit.Init(), json, schema);

    public static MoldManager Client(string json = "{}") => Load(MoldManagerInit.ClientInit(), json, null);

    private static MoldManager Load(MoldManager registry, string json, string? schema)
    {
        if (schema != null)
            registry.SetSchema(SchemaParser.Parse(schema), 1);
        registry.ParseMolds(Encoding.UTF8.GetBytes(json));
        return registry;
    }
}
