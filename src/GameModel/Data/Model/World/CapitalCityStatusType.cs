/*
 * Three states of a capital city, numbered explicitly from 0 to 2.
 */
namespace Solvane.GameModel.Data;

public enum CapitalCityStatusType
{
    Contested = 0,
    Secured = 1,
    Controlled = 2,
}
