namespace Solvane.GameModel.Data;

/// <summary>
/// A document: a design template from a molds file, or live data that the server sent over the template of its subtype.
/// A document whose subtype equals its type is the base of its type.
/// </summary>
public abstract class JsonGameMold : IJsonDataParser, IJsonDocument
{
    public bool isMold;
    public string type;
    public string subtype;

    /// <summary>Where a template has still to be read from while its file is loaded.</summary>
    internal int place;

    protected JsonGameMold(string type) => this.type = subtype = type;

    public void SetMold() => isMold = true;

    /// <summary>A live copy that shares nested documents and lists with this one.</summary>
    public JsonGameMold Clone() => DoClone();

    public void ParseKey(MoldManager? registry, string key, JsonData? value)
    {
        var single = new DocumentValue(value);
        if (key == "subtype")
            ParseSubtype(ref single);
        else
            OnParseKey(registry!, key, ref single);
    }

    /// <summary>
    /// The document as JSON that gives the same document when it is read over the template of its subtype: only what differs.
    /// </summary>
    /// <param name="registry">The templates that the reader has; without them everything that is set is written.</param>
    public JsonData Write(MoldManager? registry = null) => new KeyWriter(registry, isMold).Write(this);

    public string GetDocumentType() => type;

    public string GetDocumentSubtype() => subtype;

    public override string ToString() => subtype;

    internal void ParseSubtype(ref DocumentValue value) =>
        subtype = string.Intern(value.LenientText() ?? throw new FormatException("A subtype must be a text"));

    /// <summary>Reads one key; an unknown one is ignored.</summary>
    protected internal abstract void OnParseKey(MoldManager registry, string key, ref DocumentValue value);

    /// <summary>Writes the keys whose values differ from a template's.</summary>
    protected internal abstract void WriteKeys(KeyWriter writer, JsonGameMold template);

    protected abstract JsonGameMold DoClone();

    /// <summary>The client document that tells how to show this one; null when there is none.</summary>
    protected T? GetClientMold<T>()
        where T : ClientGameMold => MoldManager.GetClient()?.FindMold(type, subtype) as T;
}
