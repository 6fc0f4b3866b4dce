/*
 * Shop row for march boosts with two modes, chosen by the Init overload. For a staged march, using
 * the item only records it and goes back; for one under way, the press is checked here and then
 * sent to the server as a request. Each overload clears the other's field, so OnUseButton can tell
 * the modes apart by stagingMarch alone.
 */
namespace Solvane.Game.Marches;

/// <summary>An item that makes a march larger before it leaves, or faster on its way.</summary>
public sealed class ScrollElementShopDeploymentBoost : ShopItemRow
{
    private StagingMarch? stagingMarch;
    private March? march;

    public void Init(StagingMarch composed, Item item)
    {
        (stagingMarch, march) = (composed, null);
        Init(item);
    }

    public void Init(March underWay, Item item)
    {
        (stagingMarch, march) = (null, underWay);
        Init(item);
    }

    protected override void OnUseButton()
    {
        if (stagingMarch != null)
        {
            // The item is spent when the march leaves.
            stagingMarch.SetBoostItemSubtype(Item.subtype);
            SoundManager.instance?.PlayItemUsePressSFX();
            ActivityManager.Back();
            return;
        }

        Player player = Player.GetCurrentPlayer()!;
        // The player's own rally is treated like any other own march and takes UseMarchItemTask;
        // an ally's rally goes on to a request only while its alliance is the player's.
        bool isOfAlly = march!.Intent == MarchIntent.Rally && march.GetOwnerUid() != player.UniqueId;
        if (isOfAlly && march.AllianceUid != player.GetAllianceUid())
            SoundManager.instance?.PlayErrorSFX();
        else if (!UseMarchItemTask.ValidateMarchBoost(march, Item.subtype))
            TellMinimumTime();
        else
            Use(isOfAlly ? new UseAllianceMarchItemTask(Item.subtype, march.Id, ActionLocation.BoostPanel, march.GetOwnerUid())
                : new UseMarchItemTask(Item, march, ActionLocation.BoostPanel), onFailure: OnBoostFailed);
    }

    /// <summary>While the server was asked, others may have sped the march up.</summary>
    private void OnBoostFailed(Error error)
    {
        // Other errors, and a Sync error whose march still passes the check, get no message from
        // here.
        if (error == Error.Sync && !UseMarchItemTask.ValidateMarchBoost(march!, Item.subtype))
            TellMinimumTime();
    }

    private static void TellMinimumTime()
    {
        Notices.Tell("error_text", "march_below_minimum_time_text", SharedMarchUtils.GetMinimumMarchDuration());
        SoundManager.instance?.PlayErrorSFX();
    }
}
