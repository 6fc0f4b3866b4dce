namespace Solvane.GameModel.Tasks;

/// <summary>Helps allies with what they wait for, and pays for it at once.</summary>
public abstract class AllianceBaseHelpTask : BaseTask
{
    private const string MembersHelped = "alliance_members_helped";

    private CurrencyTransaction? pay;
    private TransactionSet counts = new();

    /// <summary>How many timers the player has shortened.</summary>
    public int Helps { get; private set; }

    public override bool Validate() =>
        Player.GetCurrentPlayer() is { } player && player.HasAlliance() && player.RetrieveAlliance()?.HasHelpRequests(player) == true;

    /// <summary>The record of one help by the signed-in player.</summary>
    public static AllianceHelp CreateHelp(int quantity)
    {
        Player player = Player.GetCurrentPlayer()!;
        return new AllianceHelp(player.UniqueId, player.Name, player.PlayerIcon, quantity);
    }

    protected Reward? TakePay(Player player, int helps)
    {
        pay = new CurrencyTransaction(player.CurrencySet);
        Reward? reward = SharedAllianceUtils.GiveHelpRewards(helps);
        pay.StoreChanges();
        Count(player, MembersHelped, helps);
        Helps = helps;
        return reward;
    }

    /// <summary>Pays for as many helps as there were after all.</summary>
    protected void CorrectPay(Player player, int helps)
    {
        if (helps == Helps)
            return;
        SharedAllianceUtils.GiveHelpRewards(helps - Helps);
        counts.Revert();
        counts = new TransactionSet();
        Count(player, MembersHelped, helps);
        Helps = helps;
    }

    /// <summary>Notes the player's help behind that of allies who were quicker.</summary>
    protected static void NoteAgain(AllianceHelpRequest? request, AllianceHelp help)
    {
        request?.helpers.RemoveAll(AllianceHelpRequest.AlreadyHelpedPredicate);
        request?.helpers.Add(help);
    }

    /// <summary>Counts what the player has given, for the day's trials and for good.</summary>
    protected void Count(Player player, string counter, int quantity)
    {
        var trials = new TrialTransaction();
        counts.AddTransaction(trials);
        player.AddTrialProgress(TrialSource.AllianceHelp, quantity, transaction: trials);
        trials.SetCommitted();
        counts.AddTransaction(new CounterTransaction(counter));
        player.AdjustCounter(counter, quantity);
        counts.StoreChanges();
    }

    protected void TakeBack()
    {
        pay?.Revert();
        counts.Revert();
    }

    /// <summary>
    /// Others were quicker, or the player is no ally any more. The helps themselves stay noted: nobody is helped twice.
    /// </summary>
    protected override void OnRequestFailed(NetCommandRequest request)
    {
        if (ErrorUtils.IsClientSafeError((int)request.Error))
            TakeBack();
    }
}
