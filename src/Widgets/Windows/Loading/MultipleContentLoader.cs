namespace Solvane.Widgets;

/// <summary>Runs several loaders one after the other. Each is asked whether it is needed when its turn comes.</summary>
public sealed class MultipleContentLoader(params IContentLoader[] loaders) : ContentLoader
{
    private int index;

    public override bool RequiresLoading() => Array.Exists(loaders, loader => loader.RequiresLoading());

    public override void ResetLoader()
    {
        base.ResetLoader();
        Array.ForEach(loaders, loader => loader.ResetLoader());
    }

    protected override void Begin()
    {
        index = 0;
        LoadNext();
    }

    private void LoadNext()
    {
        while (index < loaders.Length)
        {
            IContentLoader loader = loaders[index++];
            if (!loader.RequiresLoading())
                continue;
            loader.Load(this, _ => LoadNext());
            return;
        }

        Complete();
    }
}
