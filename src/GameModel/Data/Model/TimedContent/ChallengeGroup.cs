/*
 * Sorts challenges into groups with explicit numbers, so reordering the names changes no value.
 */
namespace Solvane.GameModel.Data;

public enum ChallengeGroup
{
    Regular = 0,
    Enduring = 1,
    Flash = 2,
    Warlord = 3,
    Map = 4,
    Chaotic = 5,
    Legion = 6,
    TwelveHour = 7,
    Legion24h = 8,
    Special24h = 9,
    Orvane60h = 10,
    Swarm = 11,
    Limited = 12,
    Surge = 13,
}
