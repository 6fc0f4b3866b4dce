/*
 * Tells which kind of thing is upgraded; unset reads as Research.
 */
namespace Solvane.ClientCore.Data;

public enum UpgradeType
{
    Research = 0,
    Structure = 1,
    Carrier = 2,
}
