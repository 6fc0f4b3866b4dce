namespace Solvane.GameModel.Data;

/// <summary>Takes the members of a JSON object one by one.</summary>
public interface IJsonDataParser
{
    void ParseKey(MoldManager? registry, string key, JsonData? value);
}

public delegate void JsonParserDelegate(MoldManager? registry, string key, JsonData? value);
