/*
 * Derives the enum value of a carrier from its subtype.
 */
namespace Solvane.Widgets.Localization;

public static class CarrierExtensions
{
    public static CarrierType GetCarrierType(this Carrier carrier) => EnumUtils.GetCarrierType(carrier.subtype);
}
