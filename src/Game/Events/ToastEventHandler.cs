namespace Solvane.Game.Events;

/// <summary>Tells what marches have found on their way.</summary>
public sealed class ToastEventHandler(Component owner) : SystemEventListener(owner)
{
    public override void Start() => Listen(hub => hub.MarchRewardEvent, OnMarchNotificationEvent);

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
