/*
 * Reports the stages of a march, from its start through arrival and recall to its return. The
 * player may be null, so listeners must check it.
 */
namespace Solvane.GameModel.Events;

public enum MarchEventType
{
    MarchStart = 0,
    MarchResume = 1,
    MarchArrival = 2,
    MarchInteract = 3,
    MarchComplete = 4,
    MarchRecall = 5,
    MarchReturning = 6,
    MarchBoosted = 7,
    MarchDeployConfirmed = 8,
}

public class MarchEventArgs(IPlayer? player, March march, MarchEventType eventType, bool silent) : EventArgs
{
    public readonly IPlayer? player = player;
    public readonly March march = march;
    public readonly MarchEventType eventType = eventType;
    public readonly bool silent = silent;
}

/// <summary>
/// Fixes the type to MarchDeployConfirmed and adds the staging march, which may be null.
/// </summary>
public sealed class MarchDeployConfirmedEventArgs(
    IPlayer? player,
    March march,
    bool silent,
    StagingMarch? stagingMarch) : MarchEventArgs(player, march, MarchEventType.MarchDeployConfirmed, silent)
{
    public readonly StagingMarch? stagingMarch = stagingMarch;
}
