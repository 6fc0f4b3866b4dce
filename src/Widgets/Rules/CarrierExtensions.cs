/*
 * Derives a carrier's type from its subtype alone, through EnumUtils.
 */
namespace Solvane.Widgets;

public static class CarrierExtensions
{
    public static CarrierType GetCarrierType(this Carrier carrier) => EnumUtils.GetCarrierType(carrier.subtype);
}
