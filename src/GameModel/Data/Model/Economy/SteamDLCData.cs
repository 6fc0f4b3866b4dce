namespace Solvane.GameModel.Data;

/// <summary>Content bought in another store that the player can claim in the game.</summary>
public sealed class SteamDLCData(int appID, string purchaseSubtype, bool purchaseAvailable, string? receivedPlayerString)
{
    private bool purchaseAvailable = purchaseAvailable;

    public int GetAppID() => appID;

    public string GetPurchaseSubtype() => purchaseSubtype;

    /// <summary>The name of the player who has received it.</summary>
    public string? GetDLCOwner() => receivedPlayerString;

    public bool IsClaimed() => !purchaseAvailable;

    public void SetClaimed() => purchaseAvailable = false;
}
