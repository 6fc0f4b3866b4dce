namespace Solvane.GameModel.Data;

/// <summary>A document that tells how the client shows what a server document of the same type and subtype describes.</summary>
public abstract class ClientGameMold(string type) : JsonGameMold(type);
