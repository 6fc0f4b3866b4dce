namespace Solvane.ClientCore.Data;

/// <summary>
/// Writes runtime records as a server sends them: only what differs from a fresh record of the same subtype. Prices, levels and the
/// like therefore stay in the design documents, and a stored record follows when those change.
/// </summary>
/// <example><code>
/// JsonData json = new RecordJson(MoldManager.Get()!).Write(player);
/// </code></example>
public sealed class RecordJson
{
    private readonly MoldManager registry;
    private readonly KeyWriter writer;
    private readonly Dictionary<(string Type, string Subtype), JsonData> fresh = [];

    public RecordJson(MoldManager registry)
    {
        this.registry = registry;
        writer = new KeyWriter(registry, isMold: false) { Implied = Fresh };
    }

    public JsonData Write(GameData record) => writer.Write(record.ToDocument());

    private JsonData Fresh(JsonGameMold document)
    {
        if (!fresh.TryGetValue((document.type, document.subtype), out JsonData? json))
            fresh[(document.type, document.subtype)] = json = WriteFresh(document);
        return json;
    }

    private JsonData WriteFresh(JsonGameMold document)
    {
        JsonGameMold? template = registry.CloneMold(document.type, document.subtype);
        GameData? record = registry.GetStaticMoldManager().GetMoldCreator(document.type)?.Convert(template);
        return record == null ? JsonData.NewObject() : writer.WriteWhole(record.ToDocument());
    }
}
