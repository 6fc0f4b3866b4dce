/*
 * Reports changes of VIP points, time and level, and research or structures that VIP completed.
 * The last two have classes that fix the type and carry what was completed.
 */
namespace Solvane.GameModel.Events;

public enum VipEventType
{
    VipPointsChanged = 0,
    VipTimeChanged = 1,
    VipLevelUp = 2,
    VipCompleteResearch = 3,
    VipCompleteStructure = 4,
}

public class VipEventArgs(VipEventType eventType) : OrderEventArgs
{
    public readonly VipEventType eventType = eventType;
}

public sealed class VipCompleteResearchEventArgs(Research research) : VipEventArgs(VipEventType.VipCompleteResearch)
{
    public readonly Research research = research;
}

public sealed class VipCompleteStructureEventArgs(Structure structure) : VipEventArgs(VipEventType.VipCompleteStructure)
{
    public readonly Structure structure = structure;
}
