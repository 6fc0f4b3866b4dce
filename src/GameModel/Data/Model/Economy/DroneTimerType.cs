/*
 * Tells a drone's cooldown from its mission, as DroneTimer carries it.
 */
namespace Solvane.GameModel.Data;

public enum DroneTimerType
{
    Cooldown = 0,
    Mission = 1,
}
