namespace Solvane.GameModel.Tasks;

/// <summary>
/// Pays for the next level of another player's outpost, which it reaches at once. Others may be faster, so nothing is
/// paid before the server agrees.
/// </summary>
/// <param name="structure">The outpost's structure.</param>
/// <param name="targetPlayerUid">Whose outpost it is.</param>
/// <param name="location">Where the player ordered it.</param>
public sealed class UpgradeAllyStructureTask(Structure structure, long targetPlayerUid, ActionLocation location)
    : UpgradeTask(instantUpgrade: true)
{
    private static readonly string command = CommandInterface.Alliance + "instant_structure";

    private readonly City? city = structure.City;
    private long premiumCost;
    private int currentLevel;

    protected override bool CountsAtOnce => false;

    public override bool Validate() =>
        !Orders.IsUnderWay(command)
        && SharedStructureUtils.ValidateUpgrade(city, structure, instantUpgrade, playSounds: true)
            == StructureValidationResult.Success;

    protected override string GetInterface() => CommandInterface.Alliance;

    protected override bool StartUpgradeTask()
    {
        currentLevel = structure.Level;
        premiumCost = SharedUpgradeUtils.GetPremiumCurrencyUpgradeCost(structure);
        return true;
    }

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        CountOutpostUpgrade(structure);
        SharedUpgradeUtils.AllyUpgrade(structure, location);
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Of(command)
        .Add(WireWords.TargetUid, targetPlayerUid)
        .Uid(WireWords.StructureUid, structure.uniqueId)
        .Optional(WireWords.CurrentLevel, currentLevel, SharedUpgradeDefines.SyncUpgradeLevels)
        .Optional(WireWords.PremiumCost, premiumCost, SendsAgreedPrice)
        .Recoverable()
        .Build();
}
