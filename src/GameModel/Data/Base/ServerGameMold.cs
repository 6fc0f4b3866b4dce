/*
 * Hands the type to the base constructor, so subtype starts equal to it.
 */
namespace Solvane.GameModel.Data;

public abstract class ServerGameMold(string type) : JsonGameMold(type);
