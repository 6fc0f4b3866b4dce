/*
 * Assembles the listeners that react to events during the game scene. Each one gets this manager
 * as its owner, the component on which listeners such as HomeEventListener and
 * MissionEventListener base their countdowns and delayed calls. DailyGreeting is added as one of
 * them, and others use its static methods to time their work at scene start.
 */
namespace Solvane.Game.Events;

/// <summary>Answers events wherever the player is in the game scene, whichever windows are open.</summary>
public sealed class SceneEventManager : SystemEventManager
{
    protected override void CreateDefaultListeners()
    {
        Add(new AllianceEventListener(this));
        Add(new DroneEventListener(this));
        Add(new RewardToastEventListener(this));
        Add(new HeroEventListener(this));
        Add(new ToastEventHandler(this));
        Add(new HomeEventListener(this));
        Add(new MissionEventListener(this));
        Add(new PurchaseEventListener(this));
        Add(new PremiumOfferRevengePackHandler(this));
        Add(new AllianceOfferListener(this));
        Add(new AccountEventListener(this));
        Add(new SceneEventListener(this));
        Add(new RateGameManager(this));
        Add(new RegionEventListener(this));
        Add(new DailyGreeting(this));
        Add(new NewsManager(this));
        Add(new SteamAuth(this));
        Add(new DesktopMessageListener(this));
    }
}
