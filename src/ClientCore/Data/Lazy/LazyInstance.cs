namespace Solvane.ClientCore.Data;

/// <summary>A runtime record that is built from its document when it is first used.</summary>
public sealed class LazyInstance<TInstance, TMold>
    where TInstance : GameData
    where TMold : JsonGameMold
{
    public LazyInstance(TMold mold)
    {
    }

    public LazyInstance(LazyMold<TMold> mold)
    {
    }

    public TInstance? GetInstance() => null;
}
