namespace Solvane.GameModel.Data;

/// <summary>A registry of templates, as the loading of the game sees it.</summary>
public interface IMoldManager
{
    JsonSchema? GetSchema();

    void SetSchema(JsonSchema? schema, int version);

    int GetSchemaVersion();

    int GetMoldVersion();

    void SetMoldVersion(int version);

    bool ParseMolds(IGameInformationProvider provider);

    bool HasMoldsLoaded();
}
