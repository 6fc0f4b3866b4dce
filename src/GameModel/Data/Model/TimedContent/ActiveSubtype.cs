namespace Solvane.GameModel.Data;

/// <summary>A target that counts more, or counts at all, during a part of an event.</summary>
public partial class ActiveSubtype : GameData, IDataTarget
{
    [From("target_subtype")] public string TargetSubtype { get; set; } = "";
    [From("start_seconds")] public long StartSeconds { get; set; }
    [From("end_seconds")] public long EndSeconds { get; set; }
    [From("multiplier")] public double Multiplier { get; set; }

    public string? GetTargetSubtype() => TargetSubtype;

    /// <param name="seconds">The time since the event began.</param>
    public bool IsActive(long seconds) => StartSeconds <= seconds && seconds < EndSeconds;
}
