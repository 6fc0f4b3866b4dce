/*
 * Numbers the alliance settings explicitly, so reordering the names changes no value.
 */
namespace Solvane.GameModel.Data;

public enum AllianceSetting
{
    Status = 0,
    Icon = 1,
    Description = 2,
    Motd = 3,
    Language = 4,
    Faction = 5,
    Discord = 6,
    MinLevel = 7,
}
