namespace Solvane.GameModel.Data;

/// <summary>Turns the text of a molds file into templates.</summary>
public interface IMoldReader
{
    void Parse(MoldManager registry, MoldText text);

    /// <summary>Whether a file is being read.</summary>
    bool HasMolds();

    /// <summary>What the file being read says of one template itself, without the keys of its type's base template.</summary>
    JsonData? GetMold(string? type, string? subtype);
}
