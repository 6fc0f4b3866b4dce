namespace Solvane.Game.Events;

/// <summary>Tells what marches have found on their way.</summary>
public sealed class ToastEventHandler(Component owner) : SystemEventListener(owner)
{
    public override void Start() => CorePlayerEvents.HandlePlayerEvents(hub => hub.MarchRewardEvent.Add(OnMarchNotificationEvent));

    public override void End() => CorePlayerEvents.HandlePlayerEvents(hub => hub.MarchRewardEvent.Remove(OnMarchNotificationEvent));

    private static void OnMarchNotificationEvent(object? sender, MarchRewardEventArgs args)
    {
        switch (args.type)
        {
            case MarchRewardEventType.GatherReward:
                ToastAreaPanel.Show<GatherRewardFoundToastPanel>(toast => toast.Init(args.reward, args.isHeroReward));
                break;
            case MarchRewardEventType.DestructionReward:
                ToastAreaPanel.Show<OutpostDestructionRewardFoundToastPanel>(toast => toast.Init(args.reward));
                break;
        }
    }
}
