namespace Solvane.GameModel.Rules;

/// <summary>What the configuration says about carriers.</summary>
public static class SharedCarrierDefines
{
    /// <summary>Whether a march may leave without a carrier.</summary>
    public static bool CarriersOptional => ServerConfigKeys.CarriersOptional.Value;

    /// <summary>Whether the qualities of a march's carriers count.</summary>
    public static bool CarriersAttributes => ServerConfigKeys.CarriersAttributes.Value;

    public static bool CarriersDynamic => ServerConfigKeys.CarriersDynamic.Value;

    public static bool CarrierCityAssignment => ServerConfigKeys.CarriersCityAssignment.Value;

    public static bool UpgradeCarrierInUse => ServerConfigKeys.CarriersUpgradeInUse.Value;

    public static bool UniqueCarriers => ServerConfigKeys.CarriersUnique.Value;
}
