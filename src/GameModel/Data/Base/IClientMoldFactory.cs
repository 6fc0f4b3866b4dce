namespace Solvane.GameModel.Data;

/// <summary>Makes the elements of a list whose classes differ by subtype.</summary>
public interface IClientMoldFactory
{
    /// <summary>A new, empty document of the subtype's class; null for an unknown subtype.</summary>
    JsonGameMold? CreateClientMold(string type, string subtype);
}

public delegate JsonGameMold ClientMoldConstructor();
