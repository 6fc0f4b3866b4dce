/*
 * Lists the kinds of objective. The numbers differ from those in the subtypes: Structure is 0 here
 * but category1 in the converter.
 */
namespace Solvane.GameModel.Data;

public enum ObjectiveCategoryType
{
    Structure = 0,
    Research = 1,
    Troops = 2,
    Defences = 3,
    Hero = 4,
    Key = 5,
    Chapter = 6,
    Hidden = 7,
    Crafting = 8,
    Expertise = 9,
    Expeditions = 10,
    Alliance = 11,
    ChapterObjective = 12,
    Assignments = 13,
    ObjectiveRush = 14,
    MapSequential = 15,
    MapSequentialChapters = 16,
}
