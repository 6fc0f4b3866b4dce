/*
 * Answers whether an alliance name, alliance tag or player name exists already. The checked text
 * comes along, so a listener can match the answer with its input.
 */
namespace Solvane.GameModel.Events;

public enum UniqueNameCheckEventType
{
    AllianceName = 0,
    AllianceTag = 1,
    PlayerName = 2,
}

public sealed class UniqueNameCheckEventArgs(
    UniqueNameCheckEventType eventType,
    string? text,
    bool exists,
    bool filtered = false) : EventArgs
{
    public UniqueNameCheckEventType EventType { get; } = eventType;

    public readonly string? text = text;

    public bool Exists { get; } = exists;

    public bool Filtered { get; } = filtered;
}
