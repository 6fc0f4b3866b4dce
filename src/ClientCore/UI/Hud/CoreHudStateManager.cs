namespace Solvane.ClientCore.UI;

/// <summary>Knows which of the large views the player sees.</summary>
public abstract class CoreHudStateManager : Component
{
    /// <summary>Null outside the game scene.</summary>
    public static CoreHudStateManager? Instance { get; private set; }

    /// <summary>Another view is shown, since the last frame.</summary>
    public EventSlot<HudState> OnStateChanged { get; } = new();

    public abstract HudState GetState();

    public abstract void SetState(HudState state, bool animate);

    protected override void HandleCreated() => Instance = this;

    protected override void HandleDestroyed()
    {
        OnStateChanged.Clear();
        if (Instance == this)
            Instance = null;
    }

    /// <summary>Tells in the next frame, also those who begin to listen until then.</summary>
    protected void FireStateChangedEvent(HudState state) => MessageQueue.InvokeAction(() => OnStateChanged.RaiseNow(this, state));
}
