namespace Solvane.Widgets;

/// <summary>Lets the window be filled between the end of its loading and the moment when it is shown.</summary>
public sealed class FollowedContentLoader(IContentLoader loader, Action then) : ContentLoader
{
    public override bool RequiresLoading() => loader.RequiresLoading();

    public override void ResetLoader()
    {
        base.ResetLoader();
        loader.ResetLoader();
    }

    protected override void Begin() => loader.Load(this, _ =>
    {
        then();
        Complete();
    });
}
