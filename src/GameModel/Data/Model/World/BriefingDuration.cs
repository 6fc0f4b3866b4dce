/*
 * Three briefing lengths, numbered explicitly from 0 for the shortest upwards.
 */
namespace Solvane.GameModel.Data;

public enum BriefingDuration
{
    BriefingShort = 0,
    BriefingMedium = 1,
    BriefingLong = 2,
}
