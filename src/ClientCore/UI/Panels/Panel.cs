namespace Solvane.ClientCore.UI;

/// <summary>A part of the scene that the window stack opens and closes.</summary>
public abstract class Panel : Component, IPanel
{
    private IPanelPresenter? presenter;

    public abstract bool BlockInput { get; }

    public virtual bool IsDestroying => IsDestroyed;

    public virtual bool PreventManualClose => false;

    public virtual bool PreventBackAnimation => true;

    /// <summary>Whether a click beside it closes the window. Not where something waits in it unseen, or is chosen beside it.</summary>
    public virtual bool ClosesFromOutside => true;

    public virtual void Open(bool animate)
    {
        if (presenter != null)
            presenter.Open(animate);
        else
            Object.SetActive(true);
    }

    public virtual void Close(bool animate)
    {
        if (presenter != null)
            presenter.Close(animate);
        else
            Object.SetActive(false);
    }

    public virtual void OnPanelRefresh()
    {
    }

    public virtual void OnPanelActivityAdd()
    {
    }

    public virtual void OnPanelActivityRemove()
    {
    }

    public virtual void SetPresenter(IPanelPresenter? newPresenter) => presenter = newPresenter;

    public virtual IPanelPresenter? GetPresenter() => presenter;

    /// <summary>Gives the panel its presenter before it is shown for the first time.</summary>
    public void EnsurePresenter()
    {
        if (GetPresenter() == null)
            SetPresenter(ActivityManager.GetActivityManager().ActivityPresenter.CreatePresenter(this));
    }

    protected override void HandleDestroyed()
    {
        if (!Application.IsQuitting && ActivityManager.IsCurrentPanelActive(this))
            ActivityManager.Back(false);
    }
}
