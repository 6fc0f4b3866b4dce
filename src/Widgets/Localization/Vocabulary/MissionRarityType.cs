/*
 * Orders mission rarities from 0; EnumUtils builds subtypes and icon numbers from value plus one,
 * so order matters.
 */
namespace Solvane.Widgets.Localization;

public enum MissionRarityType
{
    Easy, Risky, Hazardous, Dangerous, Punishing, Brutal,
}
