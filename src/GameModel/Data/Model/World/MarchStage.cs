/*
 * Numbers the stages by which a march's speed, capacity and timing are chosen.
 */
namespace Solvane.GameModel.Data;

public enum MarchStage
{
    Staging = 0,
    Marching = 1,
    Interacting = 2,
    Returning = 3,
}
