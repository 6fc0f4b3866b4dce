namespace Solvane.GameModel.Rules;

/// <summary>Base for what offers a sale to whoever signs in. It knows which one the player has seen last.</summary>
public abstract class AbstractLogInSaleController : IController<Player>
{
    protected Player? Player { get; private set; }

    /// <summary>Null where the documents know of no such sales.</summary>
    protected SharedLogInSalePreferences? Preferences { get; private set; }

    public virtual void Attach(Player target)
    {
        Player = target;
        PreInit();
    }

    public virtual void Detach() => (Player, Preferences) = (null, null);

    protected virtual void PreInit()
    {
        if (!SharedLogInSalePreferences.IsSupported())
            return;
        Preferences = new SharedLogInSalePreferences();
        Preferences.Load(Player);
    }
}
