/*
 * Passes its type to JsonGameMold, where the subtype starts out equal.
 */
namespace Solvane.ClientCore.Data;

public abstract class ServerGameMold(string type) : JsonGameMold(type);
