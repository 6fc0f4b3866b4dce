namespace Solvane.GameModel.Data;

/// <summary>Where one type and its subtypes stand in a molds file.</summary>
internal sealed class MoldType(string name, int start)
{
    public string Name { get; } = name;

    /// <summary>Where the object begins that holds the base template's keys.</summary>
    public int Start { get; } = start;

    /// <summary>Many types have nothing to say but their subtypes.</summary>
    public bool HasNoBaseKeys { get; set; }

    /// <summary>The subtypes in the file's order, with the places of their names and of their objects, 0 for one without keys.</summary>
    public List<(string Name, int Place, int Start)> Subtypes { get; } = [];
}
