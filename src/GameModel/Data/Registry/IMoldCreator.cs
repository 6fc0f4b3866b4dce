namespace Solvane.GameModel.Data;

/// <summary>Makes the documents of one type key and converts them into runtime records.</summary>
public interface IMoldCreator
{
    JsonGameMold CreateMold();

    Type GetMoldClassType();

    string GetMoldType();

    /// <summary>The runtime record of a document; null for client documents, which are used as they are.</summary>
    GameData? Convert(JsonGameMold? mold);
}
