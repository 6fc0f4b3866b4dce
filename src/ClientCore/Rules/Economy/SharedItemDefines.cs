/*
 * Ties the item that creates an outpost to the mobile outpost vehicle of the marches, so that the
 * two names cannot drift apart.
 */
namespace Solvane.ClientCore.Rules;

public static class SharedItemDefines
{
    /// <summary>
    /// As a constant it is copied into the assemblies that use it, which must be rebuilt when it
    /// changes.
    /// </summary>
    public const string OutpostCreationItem = SharedMarchDefines.MobileOutpostVehicleItem;
}
