/*
 * Invites a player without an alliance to join a recommended one, 150 and 900 seconds after Start.
 * Ask fetches the recommendations with a task, and Offer picks one and shows the popup when the
 * screen is free. MayOffer is asked again at each stage, because the player may join an alliance
 * or enter the tutorial while the code waits.
 */
namespace Solvane.Game.Events;

/// <summary>Offers an alliance to players without one, twice in the first quarter of an hour.</summary>
[LanguageKeys]
public sealed class AllianceOfferListener(Component owner) : SystemEventListener(owner)
{
    private const int LeastLevel = 4;
    private const float FirstOffer = 150;
    private const float SecondOffer = 900;

    private static readonly string[] greetings =
    [
        "join_alliance_message_one", "join_alliance_message_two_", "join_alliance_message_three_", "join_alliance_message_nine_",
        "join_alliance_message_ten_",
    ];

    private bool isFirst = true;

    private static bool MayOffer =>
        Player.GetCurrentPlayer() is { } player && !player.HasAlliance() && !UIController.IsTutorialInProgress();

    public override void Start()
    {
        // A missing player or home also ends here, as null is neither false nor at least 4. The
        // level is read only now, so reaching 4 later starts no timers until Start runs again.
        if (Player.GetCurrentPlayer()?.HasAlliance() != false || !(Player.GetCurrentHome()?.GetLevel() >= LeastLevel))
            return;
        Owner.Schedule(nameof(FirstOffer), FirstOffer, Ask);
        Owner.Schedule(nameof(SecondOffer), SecondOffer, Ask);
    }

    public override void End()
    {
        Owner.Cancel(nameof(FirstOffer));
        Owner.Cancel(nameof(SecondOffer));
    }

    private void Ask()
    {
        if (!MayOffer || Player.GetCurrentPlayer()?.realmUID.HasUniqueId() != true)
            return;
        var task = new AllianceRetrieveRecommendedTask();
        task.RecommendRetrieveEvent.Add((_, found) => Offer(found ?? []));
        task.Execute();
    }

    private void Offer(List<Alliance> recommended)
    {
        if (!MayOffer)
            return;
        Alliance? offered = AllianceOffer.Pick(recommended, Player.GetCurrentPlayer()!.Language ?? "", isFirst);
        if (offered == null)
        {
            LogUtils.LogWarning("No Open Alliances with space for new players");
            return;
        }

        // Changes only once an alliance was found, so after an empty first answer the second try
        // still counts as the first for Pick.
        isFirst = false;
        // Whoever has moved meanwhile cannot join an alliance of the region they left.
        long region = Player.GetCurrentPlayer()!.GetRealmUid();
        UIController.ShowWhenFree<AllianceInviteFakePopupPanel>(
            window => window.Init(offered, greetings[Chance.Int(0, greetings.Length)]),
            isNeeded: _ => MayOffer && Player.GetCurrentPlayer()!.GetRealmUid() == region, type: PanelType.Popup);
    }
}
