namespace Solvane.LocalServer.World;

/// <summary>Takes an event that a player's client does not know of by itself, and returns its data as the client gets it.</summary>
public delegate JsonData TellClient(string type, JsonData data);
