/*
 * Names the kind of thing being upgraded, as GetUpgradeType reports it.
 */
namespace Solvane.GameModel.Data;

public enum UpgradeType
{
    Research = 0,
    Structure = 1,
    Carrier = 2,
}
