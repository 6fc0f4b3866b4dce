/*
 * Checks an alliance's name or tag by the game's own rules and builds the command that asks the
 * server about it. The two tasks differ in the rule, the command and the event type they hand to
 * UniqueStringCheckTask.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Asks whether an alliance's name is still free.</summary>
public sealed class AllianceCheckNameTask(string allianceName) : UniqueStringCheckTask(allianceName)
{
    protected override UniqueNameCheckEventType UniqueNameCheckEventType => UniqueNameCheckEventType.AllianceName;

    /// <summary>
    /// Static, so a text can be tested without creating a task. Without an alliance service the
    /// comparison with true fails, and no name counts as valid.
    /// </summary>
    public static bool Validate(string? name) => SharedPlayerUtils.GetService<IAllianceService>()?.IsValidName(name) == true;

    public override bool Validate() => Validate(targetString);

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Alliance(WireWords.CheckName).Add(WireWords.AllianceName, targetString).Build();
}

/// <summary>Asks whether an alliance's tag is still free.</summary>
public sealed class AllianceCheckTagTask(string allianceTag) : UniqueStringCheckTask(allianceTag)
{
    protected override UniqueNameCheckEventType UniqueNameCheckEventType => UniqueNameCheckEventType.AllianceTag;

    /// <summary>
    /// As with names, a missing service makes every tag invalid.
    /// </summary>
    public static bool Validate(string? tag) => SharedPlayerUtils.GetService<IAllianceService>()?.IsValidTag(tag) == true;

    public override bool Validate() => Validate(targetString);

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Alliance(WireWords.CheckTag).Add(WireWords.AllianceTag, targetString).Build();
}
