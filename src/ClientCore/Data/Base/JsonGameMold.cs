namespace Solvane.ClientCore.Data;

/// <summary>
/// A document: a design template from a molds file, or live data that the server sent over the template of its subtype.
/// A document whose subtype equals its type is the base of its type.
/// </summary>
public abstract class JsonGameMold : IJsonDocument
{
    public bool isMold;
    public string type;
    public string subtype;

    protected JsonGameMold(string type) => this.type = subtype = type;

    public void SetMold() => isMold = true;

    /// <summary>A live copy that shares nested documents and lists with this one.</summary>
    public JsonGameMold Clone() => DoClone();

    public string GetDocumentType() => type;

    public string GetDocumentSubtype() => subtype;

    public override string ToString() => subtype;

    protected abstract JsonGameMold DoClone();

    /// <summary>The client document that tells how to show this one; null when there is none.</summary>
    protected T? GetClientMold<T>()
        where T : ClientGameMold => null;
}
