/*
 * Tells what a drone timer counts down; unset reads as Cooldown.
 */
namespace Solvane.ClientCore.Data;

public enum DroneTimerType
{
    Cooldown = 0,
    Mission = 1,
}
