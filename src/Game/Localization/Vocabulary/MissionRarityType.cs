/*
 * Lists six grades of missions, numbered by position from Easy as 0 to Brutal as 5.
 */
namespace Solvane.Game.Localization;

public enum MissionRarityType
{
    Easy, Risky, Hazardous, Dangerous, Punishing, Brutal,
}
