/*
 * Reports points added to the purchase XP or a rise in level, where PurchaseXPLevelUpEventArgs
 * adds the levels before and after.
 */
namespace Solvane.GameModel.Events;

public enum PurchaseXPEventType
{
    AddPoints = 0,
    LevelUp = 1,
}

public class PurchaseXPEventArgs(PurchaseXPEventType eventType) : EventArgs
{
    public PurchaseXPEventType EventType { get; } = eventType;
}

public sealed class PurchaseXPLevelUpEventArgs(PurchaseXPEventType eventType, int oldLevel, int newLevel) : PurchaseXPEventArgs(eventType)
{
    public readonly int oldLevel = oldLevel;
    public readonly int newLevel = newLevel;
}
