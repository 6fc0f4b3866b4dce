namespace Solvane.GameModel.Data;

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
    private readonly Dictionary<string, Dictionary<string, JsonGameMold?>> fresh = [];

    public RecordJson(MoldManager registry)
    {
        this.registry = registry;
        writer = new KeyWriter(registry, isMold: false) { Implied = Fresh };
    }

    public JsonData Write(GameData record) => Write(record.ToDocument());

    /// <summary>A record's document, perhaps with something taken out.</summary>
    public JsonData Write(JsonGameMold document) => writer.Write(document);

    /// <summary>The document of a record that nothing has happened to; null for a kind without records.</summary>
    private JsonGameMold? Fresh(JsonGameMold document)
    {
        if (!fresh.TryGetValue(document.type, out Dictionary<string, JsonGameMold?>? ofType))
            fresh[document.type] = ofType = [];
        if (!ofType.TryGetValue(document.subtype, out JsonGameMold? known))
        {
            JsonGameMold? template = registry.CloneMold(document.type, document.subtype);
            GameData? record = registry.GetStaticMoldManager().GetMoldCreator(document.type)?.Convert(template);
            ofType[document.subtype] = known = record?.ToDocument();
        }
        return known?.GetType() == document.GetType() ? known : null;
    }
}
