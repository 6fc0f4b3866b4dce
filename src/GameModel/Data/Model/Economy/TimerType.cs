/*
 * Lists the kinds of timer with fixed numbers, so reordering the names changes no value.
 */
namespace Solvane.GameModel.Data;

public enum TimerType
{
    Research = 0,
    Healing = 1,
    Upgrade = 2,
    Build = 3,
    Mission = 4,
    Other = 5,
    Drone = 6,
    Training = 7,
    TrainingTroops = 8,
    TrainingVehicle = 9,
    TrainingDefences = 10,
    Crafting = 11,
}
